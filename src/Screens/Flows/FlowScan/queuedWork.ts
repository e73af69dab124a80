import type { FlowScanPayload } from '@/constants'
import type { RootState } from '@/store'
import {
  type BackgroundSyncState,
  type BackgroundTask,
  BackgroundTaskType,
  isDone,
  isSent,
} from '@/store/backgroundSync'
import { selectFinishedTasks } from '@/store/finishedTasks'

/** What names one step of one order, to the service and to the queue. */
export interface StepAddress {
  flowId: string
  orderId: string
  stepKey: string
}

type Queue = Pick<BackgroundSyncState, 'data' | 'chunks'>

const isOfStep =
  ({ flowId, orderId, stepKey }: StepAddress) =>
  ({ dataToSend: work }: Pick<BackgroundTask, 'dataToSend'>) =>
    work.flowId === flowId && work.orderId === orderId && work.stepKey === stepKey

/** A completion must not overtake such a task. */
export const hasUnfinishedTask = (queue: Queue, step: StepAddress) =>
  queue.data.filter(isOfStep(step)).some((task) => !isDone(task) && !task.isRefused)

/** The scans of the step that were handed to the queue and have not reached the service. */
export const getQueuedScans = (queue: Queue, step: StepAddress) =>
  queue.data
    .filter(isOfStep(step))
    .filter((task) => task.processName === BackgroundTaskType.FLOW_ORDERS && !isSent(task))
    .flatMap(
      ({ index, dataToSend }) =>
        queue.chunks[index]?.flatMap((chunk) => (isSent(chunk) || chunk.isRefused ? [] : chunk.items)) ??
        dataToSend.items ??
        [],
    ) as FlowScanPayload[]

/** Changes whenever the service has more of the step's queued work than before. */
export function countDelivered(state: Pick<RootState, 'backgroundSync' | 'finishedTasks'>, step: StepAddress) {
  const { data, chunks } = state.backgroundSync
  const open = data.filter(isOfStep(step)).flatMap((task) => [task, ...(chunks[task.index] ?? [])])
  const finished = selectFinishedTasks(state).filter(isOfStep(step))
  const count = open.reduce((sum, part) => sum + Number(isSent(part)) + Number(isDone(part)), 0)
  return finished.reduce((sum, task) => sum + 2 * (1 + task.chunks.length), count)
}
