import './browserLook'

export { DARK_COLORS, getThemeColors, LIGHT_COLORS, type ThemeColors } from './colors'
export { NamedColors, NamedFonts, StyledTheme, scale } from './styledTheme'
export { FONTS, RADIUS, SPACING } from './tokens'
