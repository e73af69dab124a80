/*
 * Frames the task list with a header and a footer that holds the retry and clear buttons and a
 * legend of the badges. The buttons dispatch `retryTasks` and `clearTasks`, and selectors on the
 * same store decide whether each is offered. The rows are left to `TaskList`, which gets the queue
 * by itself, so progress of single chunks need not draw the header and footer again.
 */
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { Icon } from '@/Components/Icon/Icon'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useFooterRef } from '@/Components/ToastHost/footers'
import { useColors, useStyles } from '@/Components/useColors'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useAppDispatch, useAppSelector } from '@/store'
import { BackgroundSyncStatus, retryTasks } from '@/store/backgroundSync'
import { clearTasks, selectCompletedTaskCount } from '@/store/finishedTasks'
import { messages } from './messages'
import { Badge } from './StatusMark'
import { createStyles } from './styles'
import { AMBER } from './syncRows'
import { TaskList } from './TaskList'

/**
 * The two task statuses that bring up the retry button.
 */
const { ERROR, PAUSED } = BackgroundSyncStatus

/** The queue of submissions: how far each has come, and what the user can do about it. */
export function DataSyncScreen({ navigation }: ScreenProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const dispatch = useAppDispatch()
  // One failed or paused task is enough, and the statuses of chunks are not looked at. The
  // selector gives a boolean, so queue changes that leave it the same do not draw the screen
  // again. With nothing to retry the button is left out, and the clear button grows into its
  // place.
  const canRetry = useAppSelector(({ backgroundSync }) =>
    backgroundSync.data.some(({ status }) => status === ERROR || status === PAUSED),
  )
  // With no completed tasks the clear button is dimmed and disabled rather than removed, so the
  // footer has at least one button at any time.
  const canClear = useAppSelector(selectCompletedTaskCount) > 0
  // The legend holds its own copy of icons and colours, which has to match what `getBadge` returns
  // for the same labels. Three entries share the check mark and differ by colour alone, so a
  // colour changed in one place must be changed in the other. The `id` of each label serves as the
  // React key and must stay unique here.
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
      <TaskList />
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
