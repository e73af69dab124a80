/*
 * Draws the card of one task with its item count, times, failure and status mark, and a countdown
 * while a retry timestamp is set. A press reports the task's id through `onToggle`; the list keeps
 * the expanded ids and passes `isExpanded` back. The card is memoised, while `Countdown` runs its
 * own timer, so a passing second draws that one line again and not the card.
 */
import { memo, useEffect, useReducer } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { alert } from '@/platform/alert'
import { ErrorLine } from './ErrorLine'
import { messages } from './messages'
import { StatusMark } from './StatusMark'
import { createStyles } from './styles'
import { formatTime, getDurationString, getFailure, getRetryText, getSecondsLeft, type SyncTask } from './syncRows'

interface TaskItemProps {
  task: SyncTask
  /**
   * Number of items; 0 hides the line with the count. The `!!` there matters, since React Native
   * does not accept a bare 0 outside a text element.
   */
  total: number
  completedCount: number
  isExpanded: boolean
  /**
   * True for a collapsed task as well: no chunk rows follow, so the card closes its own lower
   * edge.
   */
  isLast: boolean
  /**
   * Has to stay the same function between draws, or `memo` no longer spares the card.
   */
  onToggle: (taskId: string) => void
}

export const TaskItem = memo(function TaskItem(props: TaskItemProps) {
  const { task, total, completedCount, isExpanded, isLast, onToggle } = props
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { processName, timestamp, startTime, endTime, retryTimestamp } = task
  const failure = getFailure(task)
  // Shared by the card and the chevron inside it. A touch goes to the innermost pressable, so a
  // press on the chevron toggles once, not twice.
  const toggle = () => onToggle(task.id)

  const line = (label: string, value: string) => (
    <View style={styles.line}>
      <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
        {label}
      </StyledText>
      <StyledText variant="MEDIUM" type="sm" color={colors.CARD_FOREGROUND} style={styles.value}>
        {value}
      </StyledText>
    </View>
  )
  return (
    // The whole card can be pressed; a screen reader finds the chevron and the lines by themselves.
    <Pressable
      accessible={false}
      tabIndex={-1}
      onPress={toggle}
      style={({ pressed }) => [styles.part, styles.top, isLast && styles.bottom, pressed && styles.pressed]}
    >
      <Pressable
        role="button"
        accessibilityLabel={processName}
        accessibilityState={{ expanded: isExpanded }}
        hitSlop={12}
        onPress={toggle}
        style={styles.chevron}
      >
        <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} color={colors.MUTED_FOREGROUND} />
      </Pressable>
      <View style={styles.lines}>
        {line(formatMessage(messages.processLabel), processName)}
        {!!total &&
          line(
            formatMessage(messages.totalLabel),
            formatMessage(messages.itemsCount, { completed: completedCount, total }),
          )}
        {line(formatMessage(messages.timeLabel), formatTime(timestamp))}
        {!!startTime && !!endTime && line(formatMessage(messages.durationLabel), getDurationString(startTime, endTime))}
        {!!failure && (
          <ErrorLine
            prefix={formatMessage(messages.errorPrefix)}
            message={failure}
            moreLabel={formatMessage(messages.showMore)}
            onMore={() => alert(failure)}
          />
        )}
        {!!retryTimestamp && <Countdown task={task} />}
      </View>
      <StatusMark work={task} size={24} />
    </Pressable>
  )
})

/**
 * Expects a task whose `retryTimestamp` is set, which the card checks before it draws this.
 */
function Countdown({ task }: { task: SyncTask }) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  // The count is not read; changing it just forces a draw. The time left comes from the clock at
  // each draw, so late ticks do not add up to an error.
  const [, drawAgain] = useReducer((count: number) => count + 1, 0)
  const now = Date.now()
  // Seconds are rounded up, so 0 is reached only when the whole wait has passed.
  const isOver = !getSecondsLeft(task, now)
  // Depends on `isOver` alone, so one interval lasts for the whole wait instead of being set up at
  // each tick. It is cleared when the wait ends or the line goes away, and a new wait starts
  // another.
  useEffect(() => {
    if (isOver) return
    const timer = setInterval(drawAgain, 1000)
    return () => clearInterval(timer)
  }, [isOver])
  return (
    <StyledText type="xs" color={colors.MUTED_FOREGROUND}>
      {formatMessage(messages.retryingIn, { seconds: getRetryText(task, now) })}
    </StyledText>
  )
}
