// The rules of the background task queue: what a task is, how it is cut into chunks and what its chunks say about it.

import type { WorkOwner } from './workOwner'

export enum BackgroundSyncStatus {
  /** to be taken up by the next run */
  INIT = 'init',
  LOADING = 'loading',
  /**
   * A task with a `retryTimestamp` is tried again after its wait. A completion waits for "Retry": behind failed scans, or
   * after a failure of its own, which `message` tells. A chunk found no connection, or a conflict; its task tries it again.
   */
  PAUSED = 'paused',
  /** accepted by the service for later; polling tells the end */
  QUEUED = 'queued',
  /** through, or refused for good: see `isRefused` */
  SUCCESS = 'success',
  /** every wait is used up: only "Retry" takes it up again */
  ERROR = 'error',
}

/** What the server says of an operation that it accepted for later. */
export enum IOperationStatus {
  RECEIVED = 'received',
  PROCESSING = 'processing',
  SUCCEEDED = 'succeeded',
  FAILED = 'failed',
}

export enum BackgroundTaskType {
  GOODS_IN = 'goods-in',
  GOODS_OUT = 'goods-out',
  FLOW_ORDERS = 'flow-orders',
  FLOW_ORDERS_COMPLETE = 'flow_orders_complete',
  FLOW_ORDERS_COMPLETE_POD = 'flow_orders_complete_pod',
  STOCK_CHECK = 'stock_check',
  STOCK_CHECK_COMPLETE = 'stock_check_complete',
  STOCK_CHECK_COMPLETE_FOR_USER = 'stock_check_complete_for_user',
}

/** A submission as its process built it. `items` is what gets cut into chunks; the rest goes with every chunk. */
export interface TaskData {
  items?: object[]
  locationTag?: string
  locationId?: string
  flowId?: string
  orderId?: string
  stepKey?: string
  reasonForWriteOff?: string
  podPayload?: object
  [field: string]: unknown
}

export interface BackgroundTask {
  /** Fixed for the life of the task; updates address it by this. */
  id: string
  /** The position in the queue. */
  index: number
  owner: WorkOwner | null
  processName: string
  dataToSend: TaskData
  status: BackgroundSyncStatus
  timestamp: number
  retryCount: number
  startTime?: number
  endTime?: number
  message?: string
  /** When the current wait began, in milliseconds as text; empty while chunks are being sent. */
  retryTimestamp?: string
  operationId?: string
  operationStatus?: string
  /** The server said no for good: the task is over, and `message` says why. */
  isRefused?: boolean
}

export interface BackgroundTaskChunk {
  /** Sent as the idempotency key of every attempt, so that a resend after a lost reply books nothing twice. */
  id: string
  index: number
  status: BackgroundSyncStatus
  /** 0, or 1 more than the failed attempts since the task was last taken up. */
  retries: number
  message: string
  items: object[]
  operationId?: string
  operationStatus?: string
  /** The server took the chunk but refused single scans of it; `message` says why. */
  isRefused?: boolean
}

const completionTypes: string[] = [
  BackgroundTaskType.FLOW_ORDERS_COMPLETE,
  BackgroundTaskType.FLOW_ORDERS_COMPLETE_POD,
  BackgroundTaskType.STOCK_CHECK_COMPLETE,
  BackgroundTaskType.STOCK_CHECK_COMPLETE_FOR_USER,
]
const taskTypes: string[] = Object.values(BackgroundTaskType)

export const isCompletion = ({ processName }: Pick<BackgroundTask, 'processName'>) =>
  completionTypes.includes(processName)

/**
 * A completion that only "Retry" sends again: it failed, or the scans before it did. One that waits for the connection,
 * or for its turn, is "init".
 */
export const hasCompletionFailed = (task: Pick<BackgroundTask, 'processName' | 'status'>) =>
  isCompletion(task) && (task.status === BackgroundSyncStatus.PAUSED || task.status === BackgroundSyncStatus.ERROR)

/** Flows of any type but "order" are stock checks to the queue, whatever their type is called. */
export function getTaskType(processName: string, { flowId }: TaskData) {
  if (!flowId || taskTypes.includes(processName)) return processName
  if (processName.endsWith('_complete_for_user')) return BackgroundTaskType.STOCK_CHECK_COMPLETE_FOR_USER
  if (processName.endsWith('_complete')) return BackgroundTaskType.STOCK_CHECK_COMPLETE
  return BackgroundTaskType.STOCK_CHECK
}

/** Through, or in the server's hands: nothing of it is left to send. */
export const isSent = ({ status }: { status: BackgroundSyncStatus }) =>
  status === BackgroundSyncStatus.SUCCESS || status === BackgroundSyncStatus.QUEUED

export const isDone = ({ status }: { status: BackgroundSyncStatus }) => status === BackgroundSyncStatus.SUCCESS

export function cutIntoChunks(items: object[], size: number, newId: () => string): BackgroundTaskChunk[] {
  return Array.from({ length: Math.ceil(items.length / size) }, (_, index) => ({
    id: newId(),
    index,
    status: BackgroundSyncStatus.INIT,
    retries: 0,
    message: '',
    items: items.slice(index * size, (index + 1) * size),
  }))
}

/**
 * The task that a completion has to wait for: scans of the same job, or of the same order and step, that are not
 * through yet. Completions don't wait for each other, or two of them would wait for ever.
 */
export function findHoldingTask(completion: BackgroundTask, queue: BackgroundTask[]) {
  const { flowId, orderId, stepKey } = completion.dataToSend
  const isForStep = completion.processName.startsWith(BackgroundTaskType.FLOW_ORDERS_COMPLETE)
  return queue.find(
    (task) =>
      task.id !== completion.id &&
      !isSent(task) &&
      !isCompletion(task) &&
      task.dataToSend.flowId === flowId &&
      task.dataToSend.orderId === orderId &&
      (!isForStep || task.dataToSend.stepKey === stepKey),
  )
}
