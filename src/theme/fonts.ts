import { Arimo_400Regular } from '@expo-google-fonts/arimo/400Regular'
import { Arimo_700Bold } from '@expo-google-fonts/arimo/700Bold'
import { Inter_300Light } from '@expo-google-fonts/inter/300Light'
import { Inter_400Regular } from '@expo-google-fonts/inter/400Regular'
import { Inter_500Medium } from '@expo-google-fonts/inter/500Medium'
import { Inter_600SemiBold } from '@expo-google-fonts/inter/600SemiBold'
import { Inter_700Bold } from '@expo-google-fonts/inter/700Bold'
import { NamedFonts } from './styledTheme'
import { FONTS } from './tokens'

/** The text fonts by family name, as expo-font takes them. */
export const fontMap = {
  [FONTS.LIGHT]: Inter_300Light,
  [FONTS.REGULAR]: Inter_400Regular,
  [FONTS.MEDIUM]: Inter_500Medium,
  [FONTS.SEMIBOLD]: Inter_600SemiBold,
  [FONTS.BOLD]: Inter_700Bold,
  [NamedFonts.regular]: Arimo_400Regular,
  [NamedFonts.bold]: Arimo_700Bold,
}
