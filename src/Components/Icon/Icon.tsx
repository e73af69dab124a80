import lineGlyphs from 'lucide-static/font/codepoints.json'
import { memo } from 'react'
import { type StyleProp, Text, type TextStyle } from 'react-native'
import materialGlyphs from '@/assets/fonts/MaterialIcons.json'
import { ICON_FONTS } from '@/theme/fonts'

interface IconProps<Name> {
  /** glyph name, such as "chevron-left" */
  name: Name
  size?: number
  color?: string
  style?: StyleProp<TextStyle>
  testID?: string
}

// An icon is drawn as a letter without a meaning: what it stands for is said by the control around it.
const silent = { 'aria-hidden': true, importantForAccessibility: 'no', selectable: false } as const

function drawGlyph(fontFamily: string, glyphs: Record<string, number>, props: IconProps<string>) {
  const { name, size = 24, color, style, testID } = props
  const codePoint = glyphs[name]
  if (typeof codePoint !== 'number') return null
  const font = { fontFamily, fontWeight: 'normal', fontStyle: 'normal' } as const
  return (
    <Text {...silent} allowFontScaling={false} style={[{ fontSize: size, color }, style, font]} testID={testID}>
      {String.fromCodePoint(codePoint)}
    </Text>
  )
}

/** A glyph of the line-icon font; a name it does not have draws nothing. */
export const Icon = memo(function Icon(props: IconProps<string>) {
  return drawGlyph(ICON_FONTS.line, lineGlyphs, props)
})

/** A glyph of the second icon font, which holds only the names listed in scripts/fonts.mjs. */
export const MaterialIcon = memo(function MaterialIcon(props: IconProps<keyof typeof materialGlyphs>) {
  return drawGlyph(ICON_FONTS.material, materialGlyphs, props)
})
