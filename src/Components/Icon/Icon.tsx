import createIconSet from '@expo/vector-icons/createIconSet'
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons'
import glyphs from 'lucide-static/font/codepoints.json'
import lucide from 'lucide-static/font/lucide.ttf'
import { memo } from 'react'
import type { StyleProp, TextStyle } from 'react-native'

const LineIcons = createIconSet(glyphs as Record<string, number>, 'lucide', lucide)

/** The icon fonts by family name, as expo-font takes them. */
export const iconFontMap = { ...LineIcons.font, ...MaterialCommunityIcons.font }

interface IconProps {
  /** glyph name, such as "chevron-left" */
  name: string
  size?: number
  color?: string
  style?: StyleProp<TextStyle>
  testID?: string
}

// An icon is drawn as a letter without a meaning: what it stands for is said by the control around it.
const silent = { 'aria-hidden': true, importantForAccessibility: 'no', selectable: false } as const

/** A glyph of the line-icon font; a name it does not have draws nothing. */
export const Icon = memo(function Icon({ name, size = 24, color, style, testID }: IconProps) {
  return name in glyphs ? (
    <LineIcons {...silent} name={name} size={size} color={color} style={style} testID={testID} />
  ) : null
})

/** A glyph of the second icon font, for names such as "radiobox-marked". */
export const MaterialIcon = memo(function MaterialIcon({ name, size = 24, color, style, testID }: IconProps) {
  return name in MaterialCommunityIcons.glyphMap ? (
    <MaterialCommunityIcons
      {...silent}
      name={name as keyof typeof MaterialCommunityIcons.glyphMap}
      size={size}
      color={color}
      style={style}
      testID={testID}
    />
  ) : null
})
