/*
 * Shows a location in a bordered chip whose behaviour follows from the handlers given. With
 * onPress alone the whole chip is one button. With onClear as well, the label and the clear mark
 * become separate buttons inside it; with onClear alone only the mark is one. With neither, the
 * chip is disabled.
 */
import { Pressable, type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

interface ScanLocationChipProps {
  label: string
  icon?: string
  onClear?: () => void
  /**
   * When onClear is given too, the label's button and the frame around it both carry this handler.
   * The innermost one takes the touch, so one tap calls it once.
   */
  onPress?: () => void
  tone?: 'primary' | 'destructive'
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** The location that a scan screen works at. */
export function ScanLocationChip({
  label,
  icon = 'truck',
  onClear,
  onPress,
  tone = 'primary',
  style,
  testID,
}: ScanLocationChipProps) {
  const colors = useColors()
  const nameAction = useActionName()
  // One colour for border, icon, label and clear mark, so the tone changes them together.
  const color = tone === 'destructive' ? colors.DESTRUCTIVE : colors.PRIMARY
  // Role, grouping and tab order all hang on this. When false, the frame steps back with tabIndex
  // -1 and leaves focus to the buttons inside it.
  const isOneButton = !!onPress && !onClear
  const text = (
    <StyledText variant="SEMIBOLD" type="sm" color={color} numberOfLines={1}>
      {label}
    </StyledText>
  )
  return (
    <Pressable
      onPress={onPress}
      // A chip that is off would switch off its clear button too, for a screen reader.
      disabled={!onPress && !onClear}
      role={isOneButton ? 'button' : undefined}
      // As one element it would hide its clear button from screen readers.
      accessible={isOneButton}
      tabIndex={isOneButton ? 0 : -1}
      testID={testID}
      style={[styles.chip, { borderColor: color }, style]}
    >
      <Icon name={icon} size={22} color={color} />
      {onPress && onClear ? (
        <Pressable role="button" onPress={onPress} style={styles.label}>
          {text}
        </Pressable>
      ) : (
        <View style={styles.label}>{text}</View>
      )}
      {onClear && (
        <GlyphButton
          icon="circle-x"
          color={color}
          label={nameAction('clear', label)}
          onPress={onClear}
          testID={testID && `${testID}-clear`}
          style={styles.clear}
        />
      )}
    </Pressable>
  )
}

/**
 * The margin of -10 makes the clear button claim 20 less in width and height, so its touch area
 * adds less to the chip's size.
 */
const styles = StyleSheet.create({
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    paddingHorizontal: SPACING[3],
    paddingVertical: SPACING[1],
    gap: SPACING[2],
    borderWidth: 2,
    borderRadius: 12,
  },
  label: { flex: 1 },
  clear: { margin: -10 },
})
