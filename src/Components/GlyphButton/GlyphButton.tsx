import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'

interface GlyphButtonProps {
  /** glyph name of the line-icon font */
  icon: string
  size?: number
  color?: string
  /** what it does, for a screen reader */
  label: string
  onPress?: () => void
  disabled?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** A bare icon to press. However small the icon, a thumb finds it: a negative margin in `style` draws others near. */
export const GlyphButton = ({ icon, size = 24, color, label, disabled = false, style, ...rest }: GlyphButtonProps) => (
  <Pressable
    {...rest}
    disabled={disabled}
    role="button"
    accessibilityLabel={label}
    accessibilityState={{ disabled }}
    style={[styles.button, style]}
  >
    <Icon name={icon} size={size} color={color} />
  </Pressable>
)

const styles = StyleSheet.create({
  button: { minWidth: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
})
