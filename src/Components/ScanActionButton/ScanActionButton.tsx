import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useIconName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, type ThemeColors } from '@/theme'

export interface ScanActionButtonProps {
  /** glyph name */
  icon: string
  onPress?: () => void
  /** "primary" marks a tool that is switched on; every other value draws the tinted tile */
  variant?: 'primary' | 'tinted' | 'neutral'
  disabled?: boolean
  iconSize?: number
  /** wins over the colour of the tile's state */
  iconColor?: string
  style?: StyleProp<ViewStyle>
  testID?: string
  /** what the tile does, for a screen reader; the glyph's name when absent */
  accessibilityLabel?: string
}

/** One tool tile of the scan screens. */
export function ScanActionButton({
  icon,
  onPress,
  variant = 'tinted',
  disabled = false,
  iconSize = 18,
  iconColor,
  style,
  testID,
  accessibilityLabel,
}: ScanActionButtonProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const iconName = useIconName(icon)
  const isPrimary = variant === 'primary'
  const stateColor = disabled ? `${colors.NEUTRAL}99` : isPrimary ? colors.PRIMARY_FOREGROUND : colors.PRIMARY
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      role="button"
      accessibilityLabel={accessibilityLabel ?? iconName}
      accessibilityState={{ disabled, selected: isPrimary }}
      testID={testID}
      style={[styles.tile, disabled ? styles.disabled : isPrimary && styles.primary, style]}
    >
      <Icon name={icon} size={iconSize} color={iconColor ?? stateColor} />
    </Pressable>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    tile: {
      height: 52,
      alignItems: 'center',
      justifyContent: 'center',
      borderRadius: RADIUS.FIELD,
      backgroundColor: `${colors.PRIMARY}1A`,
    },
    primary: { backgroundColor: colors.PRIMARY },
    disabled: { borderWidth: 1, borderColor: colors.BORDER, backgroundColor: colors.CHART_3 },
  })
