/*
 * Turns a few look props into one memoized text style. The caller's `style` is laid over it and
 * wins where both set the same property; all other props go straight to the text.
 */
import { useMemo } from 'react'
import { Text, type TextProps, type TextStyle } from 'react-native'
import { FONTS } from '@/theme'

const PRESETS = {
  xs: { fontSize: 12, lineHeight: 16 },
  sm: { fontSize: 14, lineHeight: 20 },
  base: { fontSize: 16, lineHeight: 24 },
  xl: { fontSize: 20, lineHeight: 26 },
  '2xl': { fontSize: 24, lineHeight: 32 },
}

export interface StyledTextProps extends TextProps {
  variant?: keyof typeof FONTS
  /** size preset; `size` and `lineHeight` count only without one */
  type?: keyof typeof PRESETS
  size?: number
  lineHeight?: number
  color?: string
  textAlign?: TextStyle['textAlign']
  weight?: TextStyle['fontWeight']
}

/** Every text of the token-themed screens. */
export function StyledText({
  variant = 'REGULAR',
  type,
  size = 16,
  lineHeight,
  color = 'black',
  textAlign = 'left',
  weight,
  style,
  ...rest
}: StyledTextProps) {
  // `type="sm"` with `size={30}` gives 14 on a line of 20, as the preset replaces both. Without a
  // preset and sizes it is 16 with no line height set.
  const own = useMemo(
    () => ({
      fontFamily: FONTS[variant] ?? FONTS.REGULAR,
      color,
      textAlign,
      fontWeight: weight,
      ...((type && PRESETS[type]) ?? { fontSize: size, lineHeight }),
    }),
    [variant, type, size, lineHeight, color, textAlign, weight],
  )
  return <Text {...rest} style={[own, style]} />
}
