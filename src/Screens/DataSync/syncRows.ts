// What the data-sync screen shows of the queue, worked out from its records.

import { RETRY_TIMEOUT } from '@/services/sync/syncSettings'
import {
  BackgroundSyncStatus,
  type BackgroundTask,
  type BackgroundTaskChunk,
  IOperationStatus,
  isDone,
} from '@/store/backgroundSync'
import type { ThemeColors } from '@/theme'
import { formatDate } from '@/utils/formatDate'
import { messages } from './messages'

export const AMBER = '#F59E0B'

interface Row {
  key: string
  /** The lower edge of its card. */
  isLast: boolean
}
interface TaskRow extends Row {
  task: BackgroundTask
  /** Items in chunks that are through. */
  completedCount: number
  isExpanded: boolean
}
interface ChunkRow extends Row {
  chunk: BackgroundTaskChunk
}

/** A line of the list: a task, or a chunk of an expanded one. Chunks are lines of their own since a task may have hundreds. */
export type SyncRow = TaskRow | ChunkRow

const chunkRows = new WeakMap<BackgroundTaskChunk, ChunkRow>()

/** The very same row for as long as its chunk is unchanged, so that the list leaves it at rest. */
function toChunkRow(chunk: BackgroundTaskChunk, index: number, chunks: BackgroundTaskChunk[]) {
  const row = chunkRows.get(chunk) ?? { key: chunk.id, chunk, isLast: index === chunks.length - 1 }
  chunkRows.set(chunk, row)
  return row
}

const countCompleted = (chunks: BackgroundTaskChunk[]) =>
  chunks.reduce((count, chunk) => count + (isDone(chunk) ? chunk.items.length : 0), 0)

/** The newest task first, each followed by its chunks when it is expanded. */
export function toRows(
  tasks: BackgroundTask[],
  chunkLists: (BackgroundTaskChunk[] | undefined)[],
  expandedIds: ReadonlySet<string>,
): SyncRow[] {
  return [...tasks].reverse().flatMap((task) => {
    const chunks = chunkLists[task.index] ?? []
    const isExpanded = expandedIds.has(task.id)
    const shown = isExpanded ? chunks.map(toChunkRow) : []
    return [{ key: task.id, task, completedCount: countCompleted(chunks), isExpanded, isLast: !shown.length }, ...shown]
  })
}

/** The badge of a task or chunk; a spinner stands in its place while it is being sent. */
export function getBadge(
  { status, operationStatus, isRefused }: BackgroundTask | BackgroundTaskChunk,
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
export const getFailure = (work: BackgroundTask | BackgroundTaskChunk) =>
  (!isDone(work) || work.isRefused) && work.message

export const formatTime = (timestamp: number) => formatDate(new Date(timestamp), 'YYYY/MM/DD HH:mm:ss')

const formatSeconds = (seconds: number) =>
  seconds < 60 ? `${seconds} sec` : `${Math.floor(seconds / 60)} min ${seconds % 60} sec`

export const getDurationString = (startTime: number, endTime: number) =>
  `~${formatSeconds(Math.floor((endTime - startTime) / 1000))}`

/** What is left of the wait that the service began at `retryTimestamp`. */
export function getSecondsLeft({ retryTimestamp, retryCount }: BackgroundTask, now: number) {
  const waitMs = RETRY_TIMEOUT * 2 ** ((retryCount || 1) - 1) * 1000
  return Math.ceil(Math.max(waitMs - (now - Number(retryTimestamp)), 0) / 1000)
}

export const getRetryText = (task: BackgroundTask, now: number) => formatSeconds(getSecondsLeft(task, now))
