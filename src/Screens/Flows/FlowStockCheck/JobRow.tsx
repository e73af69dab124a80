import { memo } from 'react'
import { useIntl } from 'react-intl'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import type { FlowStockCheckJob } from '@/constants'
import { useAppSelector } from '@/store'
import { formatCreatedAt } from '../FlowList/formatCreatedAt'
import { FlowListRow, FlowSwipeAction } from '../FlowListRow/FlowListRow'
import { getJobBadge, getJobStatus, getQueuedStatus, isOwnPartComplete } from './jobRules'
import { messages } from './messages'

interface JobRowProps {
  job: FlowStockCheckJob
  isLast: boolean
  /** the swipe completes the job for everybody; else it closes the user's own part */
  canComplete: boolean
  openRowRef: OpenRowRef
  onOpen: (job: FlowStockCheckJob) => void
  onEnd: (job: FlowStockCheckJob, closeRow: () => void) => void
}

const COMPLETE = { tone: 'success', icon: 'check', label: messages.complete } as const
const CLOSE = { tone: 'danger', icon: 'x', label: messages.close } as const

export const JobRow = memo(function JobRow({ job, isLast, canComplete, openRowRef, onOpen, onEnd }: JobRowProps) {
  const intl = useIntl()
  const userId = useAppSelector((state) => state.auth.user?._id)
  const queuedStatus = useAppSelector((state) => getQueuedStatus(state.backgroundSync.data, job._id))
  const status = queuedStatus ?? getJobStatus(job, userId)
  const badge = getJobBadge(status)
  const action = canComplete ? COMPLETE : CLOSE
  return (
    <FlowListRow
      key={job._id}
      title={job.stockCheckName}
      subtitle={formatCreatedAt(intl, messages.dateAtTime, job.createdAt)}
      status={{ tone: badge.tone, label: intl.formatMessage(badge.label) }}
      hideDivider={isLast}
      onPress={status === 'completed' ? undefined : () => onOpen({ ...job, status })}
      swipeEnabled={!queuedStatus && (canComplete || isOwnPartComplete(job, userId) === false)}
      openRowRef={openRowRef}
      renderRightActions={(close) => (
        <FlowSwipeAction
          {...action}
          label={intl.formatMessage(action.label)}
          rowName={job.stockCheckName}
          onPress={() => onEnd(job, close)}
        />
      )}
      testID="flow-stockcheck-row"
    />
  )
})
