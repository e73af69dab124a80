import type { FlowScanPayload, FlowStockCheckSubmitItem } from '@/constants'
import type { RootState } from '@/store'
import {
  type BackgroundSyncState,
  BackgroundSyncStatus,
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

/** A stock-check job has no steps. */
type WorkAddress = Omit<StepAddress, 'stepKey'> & Partial<StepAddress>
type Queue = Pick<BackgroundSyncState, 'data' | 'chunks'>

const isOfStep =
  ({ flowId, orderId, stepKey }: WorkAddress) =>
  ({ dataToSend: work }: Pick<BackgroundTask, 'dataToSend'>) =>
    work.flowId === flowId && work.orderId === orderId && work.stepKey === stepKey

/** A completion must not overtake such a task. */
export const hasUnfinishedTask = (queue: Queue, step: StepAddress) =>
  queue.data.filter(isOfStep(step)).some((task) => !isDone(task) && !task.isRefused)

/** Whether a part of such work has left, and its reply is awaited. */
export const isBeingSent = (queue: Queue, address: WorkAddress) =>
  queue.data
    .filter(isOfStep(address))
    .some(({ index }) => queue.chunks[index]?.some(({ status }) => status === BackgroundSyncStatus.LOADING))

/** The items of such tasks that are not there yet. */
const getQueuedItems = (queue: Queue, processName: BackgroundTaskType, address: WorkAddress, isThere: typeof isSent) =>
  queue.data
    .filter(isOfStep(address))
    .filter((task) => task.processName === processName && !isThere(task))
    .flatMap(
      ({ index, dataToSend }) =>
        queue.chunks[index]?.flatMap((chunk) => (isThere(chunk) || chunk.isRefused ? [] : chunk.items)) ??
        dataToSend.items ??
        [],
    )

/** The scans that have not reached the service. */
export const getQueuedScans = (queue: Queue, step: StepAddress) =>
  getQueuedItems(queue, BackgroundTaskType.FLOW_ORDERS, step, isSent) as FlowScanPayload[]

/** The counts that the service has not recorded: one that it accepted for later is not among its entries yet. */
export const getQueuedCounts = (queue: Queue, job: WorkAddress) =>
  getQueuedItems(queue, BackgroundTaskType.STOCK_CHECK, job, isDone) as FlowStockCheckSubmitItem[]

/** Changes whenever the service has more of the step's queued work than before. */
export function countDelivered(state: Pick<RootState, 'backgroundSync' | 'finishedTasks'>, step: WorkAddress) {
  const { data, chunks } = state.backgroundSync
  const open = data.filter(isOfStep(step)).flatMap((task) => [task, ...(chunks[task.index] ?? [])])
  const finished = selectFinishedTasks(state).filter(isOfStep(step))
  const count = open.reduce((sum, part) => sum + Number(isSent(part)) + Number(isDone(part)), 0)
  return finished.reduce((sum, task) => sum + 2 * (1 + task.chunks.length), count)
}
