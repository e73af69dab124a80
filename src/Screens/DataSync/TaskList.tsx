/*
 * Joins the queue and the finished tasks with the set of expanded ids into flat rows and hands
 * them to a recycling list. A press on a card comes back through `toggle`, which changes the set,
 * and the rows are then worked out anew. Pulling down runs the refresh of the polling context.
 */
import { FlashList } from '@shopify/flash-list'
import { useCallback, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { useOperationPollingContext } from '@/services/sync/OperationPollingProvider'
import { ChunkItem } from './ChunkItem'
import { messages } from './messages'
import { createStyles } from './styles'
import { type SyncRow, toRows } from './syncRows'
import { TaskItem } from './TaskItem'
import { useQueue } from './useQueue'

const keyOf = ({ key }: SyncRow) => key
/**
 * Tells the list not to reuse the view of a chunk for a task, whose layout differs. Only chunk
 * rows have a `chunk` property, and `renderRow` tells them apart the same way.
 */
const typeOf = (row: SyncRow) => ('chunk' in row ? 'chunk' : 'task')

/** The one part of the screen that is drawn again while chunks go out. */
export function TaskList() {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { refreshing, onRefresh } = useOperationPollingContext()
  const { queue, finished } = useQueue()
  const [expandedIds, setExpandedIds] = useState<ReadonlySet<string>>(new Set())
  // A draw caused by `refreshing` alone gets the same array back.
  const rows = useMemo(() => toRows(queue, finished, expandedIds), [queue, finished, expandedIds])

  const toggle = useCallback((taskId: string) => {
    // Builds a new set each time, because React ignores an update that returns the same object and
    // `rows` is memoised on it. Reading the ids from the updater lets `toggle` go without
    // dependencies, so it stays the same function for the memoised cards.
    setExpandedIds((ids) => new Set(ids.has(taskId) ? [...ids].filter((id) => id !== taskId) : [...ids, taskId]))
  }, [])
  // Changes only with the styles, so expanding a task does not give the list a new render
  // function.
  const renderRow = useCallback(
    ({ item: row }: { item: SyncRow }) => (
      <View style={[styles.row, row.isLast && styles.lastRow]}>
        {'chunk' in row ? (
          <ChunkItem chunk={row.chunk} size={row.size} isLast={row.isLast} />
        ) : (
          <TaskItem
            task={row.task}
            total={row.total}
            completedCount={row.completedCount}
            isExpanded={row.isExpanded}
            isLast={row.isLast}
            onToggle={toggle}
          />
        )}
      </View>
    ),
    [styles, toggle],
  )

  return (
    <View style={styles.list}>
      <FlashList
        data={rows}
        keyExtractor={keyOf}
        getItemType={typeOf}
        renderItem={renderRow}
        drawDistance={250}
        maintainVisibleContentPosition={{ disabled: true }}
        contentContainerStyle={styles.content}
        refreshControl={<RefreshControl refreshing={refreshing} onRefresh={onRefresh} />}
        ListEmptyComponent={
          <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.empty}>
            {formatMessage(messages.noTasksToShow)}
          </StyledText>
        }
      />
    </View>
  )
}
