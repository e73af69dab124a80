import { ActivityIndicator, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useColors, useStyles } from '@/Components/useColors'
import { BackgroundSyncStatus, type BackgroundTask, type BackgroundTaskChunk } from '@/store/backgroundSync'
import { createStyles } from './styles'
import { AMBER, getBadge } from './syncRows'

/** How far a task or chunk has come. */
export function StatusMark({ work, size }: { work: BackgroundTask | BackgroundTaskChunk; size: number }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  return (
    <View role="img" accessible accessibilityLabel={work.isRefused ? 'refused' : work.status} style={styles.mark}>
      {work.status === BackgroundSyncStatus.LOADING ? (
        <ActivityIndicator size="small" color={AMBER} />
      ) : (
        <Badge {...getBadge(work, colors)} size={size} />
      )}
    </View>
  )
}

export function Badge({ icon, color, size }: { icon: string; color: string; size: number }) {
  const { BACKGROUND } = useColors()
  const styles = useStyles(createStyles)
  return (
    <View style={[styles.badge, { width: size, height: size, backgroundColor: color }]}>
      <Icon name={icon} size={size * 0.65} color={BACKGROUND} />
    </View>
  )
}
