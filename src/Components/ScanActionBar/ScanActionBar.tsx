/*
 * Lays out icon buttons in one row, each described by a plain action object. The row spreads every
 * action into a button, which picks its colours by variant and lays the active and disabled looks
 * over them. Row and buttons take their styles from the same factory, which is fed with the
 * theme's colours.
 */
import type { ReactNode } from 'react'
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useIconName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'

export interface ScanBarAction {
  /** glyph name */
  icon?: string
  /** stands in place of the glyph */
  iconElement?: ReactNode
  /**
   * Tinted when absent.
   */
  variant?: 'primary' | 'tinted' | 'neutral'
  /** as wide as its content; the others share the rest of the row */
  compact?: boolean
  /**
   * Blocks presses, fades the whole button and greys the glyph. An iconElement keeps its own
   * colour and only fades.
   */
  disabled?: boolean
  /** glows */
  active?: boolean
  onPress?: () => void
  /**
   * Serves as the React key too, so it must not repeat within a row. Without it the position is
   * the key.
   */
  testID?: string
  /** what the button does, for a screen reader; the glyph's name when absent */
  accessibilityLabel?: string
}

interface ScanActionBarProps {
  actions: ScanBarAction[]
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** A row of icon buttons. */
export function ScanActionBar({ actions, style, testID }: ScanActionBarProps) {
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.row, style]} testID={testID}>
      {actions.map((action, index) => (
        <ActionButton key={action.testID ?? index} {...action} />
      ))}
    </View>
  )
}

function ActionButton({
  icon = '',
  iconElement,
  variant = 'tinted',
  compact,
  disabled = false,
  active = false,
  onPress,
  testID,
  accessibilityLabel,
}: ScanBarAction) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const iconName = useIconName(icon)
  // Glyph colour of each variant. The keys double as the list of known variants for the check that
  // follows.
  const iconColors = { primary: colors.PRIMARY_FOREGROUND, tinted: colors.PRIMARY, neutral: colors.FOREGROUND }
  // A variant that is not a key above, say from untyped data, would find neither a glyph colour
  // nor a style, so it is drawn as tinted.
  const look = variant in iconColors ? variant : 'tinted'
  return (
    <Pressable
      onPress={onPress}
      disabled={disabled}
      hitSlop={TOUCH_MARGIN}
      role="button"
      accessibilityLabel={accessibilityLabel ?? iconName}
      accessibilityState={{ disabled, selected: active }}
      testID={testID}
      style={[
        styles.button,
        !compact && styles.wide,
        styles[look],
        active && styles.active,
        disabled && styles.disabled,
      ]}
    >
      {iconElement ?? <Icon name={icon} size={16} color={disabled ? `${colors.NEUTRAL}99` : iconColors[look]} />}
    </Pressable>
  )
}

/**
 * A button is at least 40 high; 2 more above and 2 below bring the touch height to 44, the same as
 * its minimum width.
 */
const TOUCH_MARGIN = { top: 2, bottom: 2 }

/**
 * Two hex digits after a colour set its opacity: 1A is 26/255, about 10%, 4D about 30% and 99 is
 * 60%. This works only while PRIMARY and NEUTRAL are six-digit hex colours.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    row: { flexDirection: 'row', gap: SPACING[2] },
    button: {
      minHeight: 40,
      minWidth: 44,
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: SPACING[3],
      borderWidth: 1.5,
      borderRadius: RADIUS.FIELD,
    },
    wide: { flex: 1 },
    primary: { backgroundColor: colors.PRIMARY, borderColor: colors.PRIMARY },
    tinted: { backgroundColor: `${colors.PRIMARY}1A`, borderColor: colors.PRIMARY },
    neutral: { backgroundColor: colors.CHART_3, borderColor: `${colors.NEUTRAL}99` },
    active: { boxShadow: `0 0 6px ${colors.PRIMARY}4D` },
    disabled: { opacity: 0.5 },
  })
