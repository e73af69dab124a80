import { BlinkingDot } from '@/Components/BlinkingDot/BlinkingDot'
import { useAppSelector } from '@/store'
import { selectIsSyncBusy, selectIsSyncUnfinished } from '@/store/backgroundSync'

/** On the menu button: blinks while a task is being sent, stays while any has not gone through. */
export function SyncDot({ busyColor, waitingColor }: { busyColor: string; waitingColor: string }) {
  const isBusy = useAppSelector(selectIsSyncBusy)
  const isUnfinished = useAppSelector(selectIsSyncUnfinished)
  if (!isUnfinished) return null
  return <BlinkingDot testID="sync-dot" loading={isBusy} color={isBusy ? busyColor : waitingColor} />
}
