import { type FlowStockCheckJob } from '@/constants'
import { type BackgroundTask, BackgroundTaskType, hasCompletionFailed } from '@/store/taskQueue'
import { formatDate } from '@/utils/formatDate'
import { messages } from './messages'

/** Whether the user has finished their own part of a job; undefined when they take no part in it. */
export function isOwnPartComplete(job: FlowStockCheckJob, userId?: string) {
  const own = job.users?.find((user) => user._id === userId)
  return own?.isComplete ?? own?.isCompleted
}

/** A job that the user has finished is completed for them, whatever the others still do. */
export const getJobStatus = (job: FlowStockCheckJob, userId?: string) =>
  isOwnPartComplete(job, userId) ? 'completed' : job.status

const BADGES = {
  pending: { tone: 'info', label: messages.pending },
  processing: { tone: 'warning', label: messages.processing },
  completing: { tone: 'warning', label: messages.completing },
  completed: { tone: 'success', label: messages.completed },
} as const

export const getJobBadge = (status: FlowStockCheckJob['status']) =>
  BADGES[status] ?? ({ tone: 'neutral', label: messages.completed } as const)

/** Whether counts of the job were queued on this device: its completion must then not overtake them. */
export const hasQueuedCounts = (
  tasks: Pick<BackgroundTask, 'processName' | 'dataToSend'>[],
  flowId: string,
  jobId: string,
) =>
  tasks.some(
    ({ processName, dataToSend }) =>
      processName === BackgroundTaskType.STOCK_CHECK && dataToSend.flowId === flowId && dataToSend.orderId === jobId,
  )

type QueuedTask = Pick<BackgroundTask, 'processName' | 'dataToSend' | 'isRefused' | 'status'>

/** The end of a job that waits in the queue, or that the service is working on. After a failure the job is open. */
const isEnding = (task: QueuedTask) =>
  !task.isRefused &&
  !hasCompletionFailed(task) &&
  (task.processName === BackgroundTaskType.STOCK_CHECK_COMPLETE ||
    task.processName === BackgroundTaskType.STOCK_CHECK_COMPLETE_FOR_USER)

/** Whether an end of the job waits for "Retry". Only a later one in the queue takes its place. */
export const hasFailedEnd = (queue: QueuedTask[], flowId: string, jobId: string) =>
  queue.some(
    (task) => hasCompletionFailed(task) && task.dataToSend.flowId === flowId && task.dataToSend.orderId === jobId,
  )

/** What a job is to its user until the service has heard of its end. */
export function getQueuedStatus(queue: QueuedTask[], jobId: string) {
  const ending = queue.find((task) => isEnding(task) && task.dataToSend.orderId === jobId)
  if (!ending) return undefined
  return ending.processName === BackgroundTaskType.STOCK_CHECK_COMPLETE ? 'completing' : 'completed'
}

export const countQueuedEnds = (queue: QueuedTask[], flowId?: string) =>
  queue.filter((task) => isEnding(task) && task.dataToSend.flowId === flowId).length

export const getDefaultJobName = (email: string | undefined, now: Date) =>
  `${email || 'User'}, ${formatDate(now, 'YYYY-MM-DD HH:mm')}`
