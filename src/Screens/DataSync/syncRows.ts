// What the data-sync screen shows of the queue, worked out from its records.

import { RETRY_TIMEOUT } from '@/services/sync/syncSettings'
import {
  type BackgroundSyncState,
  BackgroundSyncStatus,
  type BackgroundTask,
  type BackgroundTaskChunk,
  IOperationStatus,
  isDone,
} from '@/store/backgroundSync'
import type { FinishedChunk, FinishedTask } from '@/store/finishedTasks'
import type { ThemeColors } from '@/theme'
import { formatDate } from '@/utils/formatDate'
import { messages } from './messages'

export const AMBER = '#F59E0B'

/** A task that waits or is being sent, or one that is through. */
export type SyncTask = Omit<BackgroundTask, 'index' | 'dataToSend'>
export type SyncChunk = Omit<BackgroundTaskChunk, 'items'>

interface Row {
  key: string
  /** The lower edge of its card. */
  isLast: boolean
}
interface TaskRow extends Row {
  task: SyncTask
  total: number
  /** Items in chunks that are through. */
  completedCount: number
  isExpanded: boolean
}
interface ChunkRow extends Row {
  chunk: SyncChunk
  size: number
}

/** A line of the list: a task, or a chunk of an expanded one. Chunks are lines of their own since a task may have hundreds. */
export type SyncRow = TaskRow | ChunkRow

const chunkRows = new WeakMap<object, ChunkRow>()

/** The very same row for as long as its chunk is unchanged, so that the list leaves it at rest. */
function keepRow(source: object, toRow: () => ChunkRow) {
  const row = chunkRows.get(source) ?? toRow()
  chunkRows.set(source, row)
  return row
}

const sum = (sizes: number[]) => sizes.reduce((total, size) => total + size, 0)

const toOpenEntry = (task: BackgroundTask, chunks: BackgroundTaskChunk[] = []) => ({
  task,
  total: task.dataToSend.items?.length ?? 0,
  completedCount: sum(chunks.map((chunk) => (isDone(chunk) ? chunk.items.length : 0))),
  getChunkRows: () =>
    chunks.map((chunk, index) =>
      keepRow(chunk, () => ({ key: chunk.id, chunk, size: chunk.items.length, isLast: index === chunks.length - 1 })),
    ),
})

function toFinishedEntry(task: FinishedTask) {
  const { id, status, chunks } = task
  const total = sum(chunks.map(({ size }) => size))
  const toRow = ({ size, message = '', isRefused }: FinishedChunk, index: number): ChunkRow => {
    const key = `${id} ${index}`
    const chunk = { id: key, index, status, retries: 0, message, isRefused }
    return { key, chunk, size, isLast: index === chunks.length - 1 }
  }
  const getChunkRows = () => chunks.map((chunk, index) => keepRow(chunk, () => toRow(chunk, index)))
  return { task, total, completedCount: total, getChunkRows }
}

/** The newest task first, each followed by its chunks when it is expanded. */
export function toRows(
  { data, chunks }: Pick<BackgroundSyncState, 'data' | 'chunks'>,
  finished: FinishedTask[],
  expandedIds: ReadonlySet<string>,
): SyncRow[] {
  const entries = [...finished.map(toFinishedEntry), ...data.map((task, index) => toOpenEntry(task, chunks[index]))]
  // Turned round first: of those queued in the same moment, the last one is the newest.
  const newestFirst = entries.reverse().sort((one, other) => other.task.timestamp - one.task.timestamp)
  return newestFirst.flatMap(({ task, total, completedCount, getChunkRows }) => {
    const isExpanded = expandedIds.has(task.id)
    const shown = isExpanded ? getChunkRows() : []
    return [{ key: task.id, task, total, completedCount, isExpanded, isLast: !shown.length }, ...shown]
  })
}

/** The badge of a task or chunk; a spinner stands in its place while it is being sent. */
export function getBadge(
  { status, operationStatus, isRefused }: Pick<SyncTask, 'status' | 'operationStatus' | 'isRefused'>,
  colors: ThemeColors,
) {
  if (isRefused) return { icon: 'exclamation-mark', color: AMBER, label: messages.statusRefused }
  switch (status) {
    case BackgroundSyncStatus.SUCCESS:
      return { icon: 'check', color: colors.SUCCESS, label: messages.statusCompleted }
    case BackgroundSyncStatus.QUEUED:
      return operationStatus === IOperationStatus.PROCESSING
        ? { icon: 'check', color: AMBER, label: messages.statusProcessing }
        : { icon: 'check', color: colors.MUTED_FOREGROUND, label: messages.statusReceived }
    case BackgroundSyncStatus.ERROR:
      return { icon: 'x', color: colors.DESTRUCTIVE, label: messages.statusError }
    case BackgroundSyncStatus.PAUSED:
      return { icon: 'clock', color: AMBER, label: messages.statusWaiting }
    default:
      return { icon: 'clock', color: colors.MUTED_FOREGROUND, label: messages.statusWaiting }
  }
}

/** The text of a failure, or of a refusal that ended the work. */
export const getFailure = (work: SyncTask | SyncChunk) => (!isDone(work) || work.isRefused) && work.message

export const formatTime = (timestamp: number) => formatDate(new Date(timestamp), 'YYYY/MM/DD HH:mm:ss')

const formatSeconds = (seconds: number) =>
  seconds < 60 ? `${seconds} sec` : `${Math.floor(seconds / 60)} min ${seconds % 60} sec`

export const getDurationString = (startTime: number, endTime: number) =>
  `~${formatSeconds(Math.max(Math.floor((endTime - startTime) / 1000), 0))}`

/** What is left of the wait that the service began at `retryTimestamp`. */
export function getSecondsLeft({ retryTimestamp, retryCount }: SyncTask, now: number) {
  const waitMs = RETRY_TIMEOUT * 2 ** ((retryCount || 1) - 1) * 1000
  // A clock that was set back since lets the wait begin later than now.
  const passedMs = Math.max(now - Number(retryTimestamp), 0)
  return Math.ceil(Math.max(waitMs - passedMs, 0) / 1000)
}

export const getRetryText = (task: SyncTask, now: number) => formatSeconds(getSecondsLeft(task, now))
