import { useMemo } from 'react'
import { useColorScheme } from 'react-native'
import { useAppSelector } from '@/store'
import { getThemeColors, type ThemeColors } from '@/theme'

/** The active colour set: the device's light or dark one, in the tenant's brand colour if it has one. */
export function useColors(): ThemeColors {
  const scheme = useColorScheme()
  const brandColor = useAppSelector((state) => state.application.data?.brandColor)
  return useMemo(() => getThemeColors(scheme, brandColor), [scheme, brandColor])
}

/** The style sheet made from the active colour set. */
export function useStyles<Styles>(createStyles: (colors: ThemeColors) => Styles): Styles {
  const colors = useColors()
  return useMemo(() => createStyles(colors), [colors, createStyles])
}
