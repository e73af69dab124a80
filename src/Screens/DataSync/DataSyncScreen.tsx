import { FlashList } from '@shopify/flash-list'
import { useCallback, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { Icon } from '@/Components/Icon/Icon'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useFooterRef } from '@/Components/ToastHost/footers'
import { useColors, useStyles } from '@/Components/useColors'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useOperationPollingContext } from '@/services/sync/OperationPollingProvider'
import { useAppDispatch } from '@/store'
import { BackgroundSyncStatus, clearTasks, isDone, retryTasks } from '@/store/backgroundSync'
import { ChunkItem } from './ChunkItem'
import { messages } from './messages'
import { Badge } from './StatusMark'
import { createStyles } from './styles'
import { AMBER, type SyncRow, toRows } from './syncRows'
import { TaskItem } from './TaskItem'
import { useQueue } from './useQueue'

const { ERROR, PAUSED } = BackgroundSyncStatus
const keyOf = ({ key }: SyncRow) => key
const typeOf = ({ chunk }: SyncRow) => (chunk ? 'chunk' : 'task')

/** The queue of submissions: how far each has come, and what the user can do about it. */
export function DataSyncScreen({ navigation }: ScreenProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const dispatch = useAppDispatch()
  const { refreshing, onRefresh } = useOperationPollingContext()
  const { data: tasks, chunks } = useQueue()
  const [expandedIds, setExpandedIds] = useState<ReadonlySet<string>>(new Set())
  const rows = useMemo(() => toRows(tasks, chunks, expandedIds), [tasks, chunks, expandedIds])
  const canRetry = tasks.some(({ status }) => status === ERROR || status === PAUSED)
  const canClear = tasks.some(isDone)

  const toggle = useCallback((taskId: string) => {
    setExpandedIds((ids) => new Set(ids.has(taskId) ? [...ids].filter((id) => id !== taskId) : [...ids, taskId]))
  }, [])
  const renderRow = useCallback(
    ({ item: { task, chunk, completedCount, isExpanded, isLast } }: { item: SyncRow }) => (
      <View style={[styles.row, isLast && styles.lastRow]}>
        {chunk ? (
          <ChunkItem chunk={chunk} isLast={isLast} />
        ) : (
          <TaskItem
            task={task}
            completedCount={completedCount}
            isExpanded={isExpanded}
            isLast={isLast}
            onToggle={toggle}
          />
        )}
      </View>
    ),
    [styles, toggle],
  )
  const legend = [
    { icon: 'check', color: colors.MUTED_FOREGROUND, label: messages.statusReceived },
    { icon: 'check', color: AMBER, label: messages.statusProcessing },
    { icon: 'check', color: colors.SUCCESS, label: messages.statusCompleted },
    { icon: 'x', color: colors.DESTRUCTIVE, label: messages.statusError },
  ]

  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <AppHeader
        showNetworkStatus
        title={formatMessage(messages.title)}
        onBackPress={navigation.goBack}
        actions={[{ icon: 'menu', testID: 'data-sync-menu', onPress: openDrawer }]}
      />
      <View style={styles.list}>
        <FlashList
          data={rows}
          keyExtractor={keyOf}
          getItemType={typeOf}
          renderItem={renderRow}
          drawDistance={800}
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
      <View ref={useFooterRef()} style={styles.footer}>
        <View style={styles.buttons}>
          {canRetry && (
            <Pressable
              role="button"
              testID="data-sync-retry"
              onPress={() => dispatch(retryTasks())}
              style={[styles.button, { backgroundColor: AMBER }]}
            >
              <Icon name="rotate-ccw" size={18} color="#1f1f1f" />
              <StyledText variant="MEDIUM" type="sm" color="#1f1f1f" style={styles.buttonLabel}>
                {formatMessage(messages.retry)}
              </StyledText>
            </Pressable>
          )}
          <Pressable
            role="button"
            testID="data-sync-clear"
            disabled={!canClear}
            accessibilityState={{ disabled: !canClear }}
            onPress={() => dispatch(clearTasks())}
            style={[styles.button, { backgroundColor: colors.PRIMARY }, !canClear && styles.disabled]}
          >
            <Icon name="trash-2" size={18} color={colors.PRIMARY_FOREGROUND} />
            <StyledText variant="MEDIUM" type="sm" color={colors.PRIMARY_FOREGROUND} style={styles.buttonLabel}>
              {formatMessage(messages.clearCompletedTasks)}
            </StyledText>
          </Pressable>
        </View>
        <View style={styles.legend}>
          {legend.map(({ icon, color, label }) => (
            <View key={label.id} style={styles.legendEntry}>
              <Badge icon={icon} color={color} size={16} />
              <StyledText type="xs" color={colors.FOREGROUND}>
                {formatMessage(label)}
              </StyledText>
            </View>
          ))}
        </View>
      </View>
    </ScreenContainer>
  )
}
