/*
 * Draws a square button around one icon and works out its colours from the flags active and
 * disabled. It keeps no state: the caller owns both flags and changes them in answer to onPress.
 * Where both are set, disabled decides the look of the icon and of the frame.
 */
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useIconName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, type ThemeColors } from '@/theme'

interface AppIconButtonProps {
  /** glyph name of the line-icon font */
  icon: string
  onPress?: () => void
  active?: boolean
  disabled?: boolean
  iconSize?: number
  iconColor?: string
  shadow?: boolean
  style?: StyleProp<ViewStyle>
  testID?: string
  /** what the button does, for a screen reader; the icon's name when absent */
  accessibilityLabel?: string
}

/** The square bordered icon button of headers and toolbars. */
export function AppIconButton({
  icon,
  onPress,
  active = false,
  disabled = false,
  iconSize = 20,
  iconColor,
  shadow,
  style,
  testID,
  accessibilityLabel,
}: AppIconButtonProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Called even when accessibilityLabel is given, since a hook has to run on each render.
  const iconName = useIconName(icon)
  // Disabled comes first, then the caller's colour, then the active one. With iconColor "red", an
  // active button is red and not PRIMARY, and a disabled one is still muted.
  const color = disabled ? colors.MUTED_FOREGROUND : (iconColor ?? (active ? colors.PRIMARY : colors.FOREGROUND))
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      hitSlop={6}
      role="button"
      accessibilityLabel={accessibilityLabel ?? iconName}
      accessibilityState={{ disabled, selected: active }}
      testID={testID}
      style={[
        styles.button,
        shadow && styles.shadow,
        active && !disabled && styles.active,
        disabled && styles.disabled,
        style,
      ]}
    >
      <Icon name={icon} size={iconSize} color={color} />
    </Pressable>
  )
}

/**
 * With a hitSlop of 6 on each side, the 44 square takes touches over 56. The shadow style comes
 * after the button style, so its larger corner radius replaces the first one. The caller's own
 * style comes last and overrides them all.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    button: {
      width: 44,
      height: 44,
      borderRadius: RADIUS.MD + 2,
      borderWidth: 1,
      borderColor: colors.INPUT,
      backgroundColor: colors.BACKGROUND,
      alignItems: 'center',
      justifyContent: 'center',
    },
    shadow: { borderRadius: RADIUS.MD + 4, boxShadow: '0 5px 10px rgba(0, 0, 0, 0.05)' },
    active: { borderColor: colors.PRIMARY },
    disabled: { backgroundColor: colors.MUTED, borderColor: colors.MUTED },
  })
