import type { FlowScanPayload } from '@/constants'
import { type BackgroundSyncState, BackgroundTaskType, isDone, isSent } from '@/store/backgroundSync'

/** What names one step of one order, to the service and to the queue. */
export interface StepAddress {
  flowId: string
  orderId: string
  stepKey: string
}

type Queue = Pick<BackgroundSyncState, 'data' | 'chunks'>

const getTasks = ({ data }: Queue, { flowId, orderId, stepKey }: StepAddress) =>
  data.filter(({ dataToSend: work }) => work.flowId === flowId && work.orderId === orderId && work.stepKey === stepKey)

/** A completion must not overtake such a task. */
export const hasUnfinishedTask = (queue: Queue, step: StepAddress) =>
  getTasks(queue, step).some((task) => !isDone(task) && !task.isRefused)

/** The scans of the step that were handed to the queue and have not reached the service. */
export const getQueuedScans = (queue: Queue, step: StepAddress) =>
  getTasks(queue, step)
    .filter((task) => task.processName === BackgroundTaskType.FLOW_ORDERS && !isSent(task))
    .flatMap(
      ({ index, dataToSend }) =>
        queue.chunks[index]?.flatMap((chunk) => (isSent(chunk) || chunk.isRefused ? [] : chunk.items)) ??
        dataToSend.items ??
        [],
    ) as FlowScanPayload[]

/** Changes whenever the service has more of the step's queued work than before. */
export const countDelivered = (queue: Queue, step: StepAddress) =>
  getTasks(queue, step)
    .flatMap((task) => [task, ...(queue.chunks[task.index] ?? [])])
    .reduce((count, part) => count + Number(isSent(part)) + Number(isDone(part)), 0)
