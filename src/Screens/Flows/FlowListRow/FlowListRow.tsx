/*
 * Draws one row of a list: title and subtitle on the left, status badge and progress lines on the
 * right, a divider below. The row becomes swipeable when the caller supplies actions and swiping
 * is enabled; otherwise the same element is drawn bare. The button meant for the uncovered area is
 * here too, and the caller renders it from `renderRightActions`.
 */
import type { ReactNode } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { type OpenRowRef, SwipeRow } from '@/Components/SwipeRow/SwipeRow'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'
import { type Status, StatusBadge } from '../StatusBadge/StatusBadge'
import { getProgressLines, type StepProgress } from './progressLines'

interface FlowListRowProps {
  title: string
  /**
   * An empty string counts as none, so no blank line is drawn under the title.
   */
  subtitle?: string
  status?: Status
  /**
   * Left out, no lines appear; an empty array still gives one, "0/0 (0%)". A single step with 3 of
   * 10 filled reads "3/10 (30%)", and with several steps the key goes in front.
   */
  progress?: StepProgress[]
  /**
   * Without it the row is disabled and does not react to touch.
   */
  onPress?: () => void
  hideDivider?: boolean
  /** What a swipe to the left uncovers; `close` snaps the row back. Key such a row by its record. */
  renderRightActions?: (close: () => void) => ReactNode
  /**
   * Counts only together with `renderRightActions`; false draws the row without the swipe wrapper.
   */
  swipeEnabled?: boolean
  openRowRef?: OpenRowRef
  testID?: string
}

/** One order or job of a flow's list. */
export function FlowListRow({
  title,
  subtitle,
  status,
  progress,
  onPress,
  hideDivider,
  renderRightActions,
  swipeEnabled = true,
  openRowRef,
  testID,
}: FlowListRowProps) {
  const colors = useColors()
  // Built once and placed in either branch below. Its background is opaque in both states, so
  // actions lying behind the row do not show through.
  const row = (
    <Pressable
      role="button"
      onPress={onPress}
      disabled={!onPress}
      testID={testID}
      style={({ pressed }) => [styles.row, { backgroundColor: pressed ? colors.MUTED : colors.BACKGROUND }]}
    >
      <View style={styles.names}>
        <StyledText variant="MEDIUM" type="base" color={colors.FOREGROUND} numberOfLines={1}>
          {title}
        </StyledText>
        {!!subtitle && (
          <StyledText type="xs" color={colors.MUTED_FOREGROUND} numberOfLines={1}>
            {subtitle}
          </StyledText>
        )}
      </View>
      <View style={styles.standing}>
        {status && <StatusBadge {...status} />}
        {progress &&
          getProgressLines(progress).map((line, index) => (
            <StyledText key={index} type="xs" color={colors.MUTED_FOREGROUND} textAlign="right" style={styles.progress}>
              {line}
            </StyledText>
          ))}
      </View>
    </Pressable>
  )
  return (
    <View>
      {renderRightActions && swipeEnabled ? (
        <SwipeRow openRowRef={openRowRef} renderActions={({ close }) => renderRightActions(close)}>
          {row}
        </SwipeRow>
      ) : (
        row
      )}
      {!hideDivider && <View style={styles.divider} />}
    </View>
  )
}

interface FlowSwipeActionProps {
  tone: 'success' | 'danger'
  /** glyph name */
  icon: string
  /**
   * Shown under the glyph, and spoken ahead of `rowName`: "Delete" and "A17" are read as "Delete
   * A17", which tells apart buttons that look the same in every row.
   */
  label: string
  /** what its row is known by; a screen reader says it after the label */
  rowName: string
  onPress: () => void
}

/**
 * Meant for the area that a swipe uncovers: it fills the row's height and is at least 80 wide.
 * Closing the row is left to `onPress`, since nothing here does it.
 */
export function FlowSwipeAction({ tone, icon, label, rowName, onPress }: FlowSwipeActionProps) {
  const colors = useColors()
  return (
    <Pressable
      role="button"
      accessibilityLabel={`${label} ${rowName}`}
      onPress={onPress}
      style={[styles.action, { backgroundColor: tone === 'success' ? colors.SUCCESS : colors.DESTRUCTIVE }]}
    >
      <Icon name={icon} size={16} color={colors.PRIMARY_FOREGROUND} />
      <StyledText variant="MEDIUM" type="xs" color={colors.PRIMARY_FOREGROUND}>
        {label}
      </StyledText>
    </Pressable>
  )
}

/**
 * `standing` is capped at 55% so that long step keys cannot squeeze out the title, which takes the
 * remaining width. `capitalize` acts on display alone: the step key "cut" reads "Cut".
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: SPACING[3],
    minHeight: 64,
    paddingHorizontal: SPACING[4],
    paddingVertical: SPACING[3],
  },
  names: { flex: 1, gap: 2 },
  standing: { alignItems: 'flex-end', maxWidth: '55%', gap: SPACING[1] },
  progress: { textTransform: 'capitalize' },
  divider: { height: 1, marginHorizontal: SPACING[4], backgroundColor: 'rgba(71,72,87,0.2)' },
  action: {
    alignItems: 'center',
    justifyContent: 'center',
    minWidth: 80,
    height: '100%',
    gap: SPACING[1],
    paddingHorizontal: SPACING[3],
    borderRadius: 12,
  },
})
