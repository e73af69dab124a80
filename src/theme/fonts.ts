import { NamedFonts } from './styledTheme'
import { FONTS } from './tokens'

export const ICON_FONTS = { line: 'lucide', material: 'material-community' }

/** `NamedFonts.regular` in italics. For a `fontStyle`, Android would take a font of its own. */
export const ITALIC_FONT = 'Helvetica-Oblique'

/** Every font by its family name. Those in the assets are cut to size by scripts/fonts.mjs. */
export const fontMap = {
  [FONTS.LIGHT]: require('../assets/fonts/Inter_300Light.ttf'),
  [FONTS.REGULAR]: require('../assets/fonts/Inter_400Regular.ttf'),
  [FONTS.MEDIUM]: require('../assets/fonts/Inter_500Medium.ttf'),
  [FONTS.SEMIBOLD]: require('../assets/fonts/Inter_600SemiBold.ttf'),
  [FONTS.BOLD]: require('../assets/fonts/Inter_700Bold.ttf'),
  [NamedFonts.regular]: require('../assets/fonts/Arimo_400Regular.ttf'),
  [ITALIC_FONT]: require('../assets/fonts/Arimo_400Regular_Italic.ttf'),
  [NamedFonts.bold]: require('../assets/fonts/Arimo_700Bold.ttf'),
  [ICON_FONTS.line]: require('lucide-static/font/lucide.ttf'),
  [ICON_FONTS.material]: require('../assets/fonts/MaterialIcons.ttf'),
}
