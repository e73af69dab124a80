/*
 * Turns the state of a task or chunk into a mark with a label for screen readers: a spinner while
 * it is being sent, otherwise the badge that `getBadge` picks. `Badge` takes no work, only an
 * icon, colour and size, so the legend of the screen can draw it too.
 */
import { useIntl } from 'react-intl'
import { ActivityIndicator, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useColors, useStyles } from '@/Components/useColors'
import { actionMessages } from '@/i18n'
import { BackgroundSyncStatus } from '@/store/backgroundSync'
import { createStyles } from './styles'
import { AMBER, getBadge, type SyncChunk, type SyncTask } from './syncRows'

/** How far a task or chunk has come. */
export function StatusMark({ work, size }: { work: SyncTask | SyncChunk; size: number }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  // `getBadge` has no case for work that is being sent, so `isSending` overrides both its badge
  // and its label below.
  const { icon, color, label } = getBadge(work, colors)
  const isSending = work.status === BackgroundSyncStatus.LOADING
  return (
    <View
      role="img"
      accessible
      accessibilityLabel={formatMessage(isSending ? actionMessages.busy : label)}
      style={styles.mark}
    >
      {isSending ? <ActivityIndicator size="small" color={AMBER} /> : <Badge icon={icon} color={color} size={size} />}
    </View>
  )
}

/**
 * The icon takes 65% of the size, 15.6 of 24 for a task, and is drawn in the background colour, as
 * if cut out of the badge.
 */
export function Badge({ icon, color, size }: { icon: string; color: string; size: number }) {
  const { BACKGROUND } = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.badge, { width: size, height: size, backgroundColor: color }]}>
      <Icon name={icon} size={size * 0.65} color={BACKGROUND} />
    </View>
  )
}
