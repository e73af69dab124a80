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

export const AMBER = '#F59E0B'

/** A line of the list: a task, or a chunk of an expanded one. Chunks are lines of their own since a task may have hundreds. */
export interface SyncRow {
  key: string
  task: BackgroundTask
  chunk?: BackgroundTaskChunk
  /** Items in chunks that are through. */
  completedCount: number
  isExpanded: boolean
  /** The lower edge of its card. */
  isLast: boolean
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
    const row = { task, completedCount: countCompleted(chunks), isExpanded }
    const shown = isExpanded ? chunks : []
    return [
      { ...row, key: task.id, isLast: !shown.length },
      ...shown.map((chunk) => ({ ...row, key: chunk.id, chunk, isLast: chunk.index === shown.length - 1 })),
    ]
  })
}

/** The badge of a task or chunk; a spinner stands in its place while it is being sent. */
export function getBadge(
  { status, operationStatus, isRefused }: BackgroundTask | BackgroundTaskChunk,
  colors: ThemeColors,
) {
  if (isRefused) return { icon: 'exclamation-mark', color: AMBER }
  switch (status) {
    case BackgroundSyncStatus.SUCCESS:
      return { icon: 'check', color: colors.SUCCESS }
    case BackgroundSyncStatus.QUEUED:
      return {
        icon: 'check',
        color: operationStatus === IOperationStatus.PROCESSING ? AMBER : colors.MUTED_FOREGROUND,
      }
    case BackgroundSyncStatus.ERROR:
      return { icon: 'x', color: colors.DESTRUCTIVE }
    case BackgroundSyncStatus.PAUSED:
      return { icon: 'clock', color: AMBER }
    default:
      return { icon: 'clock', color: colors.MUTED_FOREGROUND }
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
