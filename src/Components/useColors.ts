import { useColorScheme } from 'react-native'
import { useAppSelector } from '@/store'
import { getThemeColors, type ThemeColors } from '@/theme'

/** The active colour set: the device's light or dark one, in the tenant's brand colour if it has one. */
export function useColors(): ThemeColors {
  const scheme = useColorScheme()
  const brandColor = useAppSelector((state) => state.application.data?.brandColor)
  return getThemeColors(scheme, brandColor)
}

type CreateStyles<Styles> = (colors: ThemeColors) => Styles
const sheets = new WeakMap<CreateStyles<unknown>, { colors: ThemeColors; styles: unknown }>()

/** The style sheet made from the active colour set: one for all components that pass the same function. */
export function useStyles<Styles>(createStyles: CreateStyles<Styles>): Styles {
  const colors = useColors()
  let sheet = sheets.get(createStyles)
  if (sheet?.colors !== colors) {
    sheet = { colors, styles: createStyles(colors) }
    sheets.set(createStyles, sheet)
  }
  return sheet.styles as Styles
}
