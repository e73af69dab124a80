/*
 * Works out what a server report on accepted operations changes in the sync queue, without
 * touching the store. The pending entries are read from the queue, the reports are matched to them
 * by operation id, and the changes are gathered as separate lists for chunks and tasks. Chunk
 * results then decide whether their task is finished too. The caller passes in the queue and the
 * time, and must dispatch the result itself.
 */
import {
  type BackgroundSyncState,
  BackgroundSyncStatus,
  type BackgroundTask,
  type BackgroundTaskChunk,
  type ChunkUpdate,
  IOperationStatus,
  type TaskUpdate,
} from '@/store/backgroundSync'

/**
 * The two are parallel: chunks[position] belongs to the task at data[position], so a lookup goes
 * by position, not by id.
 */
type Queue = Pick<BackgroundSyncState, 'data' | 'chunks'>

interface OperationReport {
  operationId: string
  status: string
}

const { QUEUED, SUCCESS, ERROR } = BackgroundSyncStatus

const statusOf: Partial<Record<string, BackgroundSyncStatus>> = {
  [IOperationStatus.SUCCEEDED]: SUCCESS,
  [IOperationStatus.FAILED]: ERROR,
}

const isPending = ({ status, operationId }: BackgroundTask | BackgroundTaskChunk) => status === QUEUED && !!operationId

/** The operations that the server still works on: those of chunks first, then those of completions. */
export function getPendingOperations({ data, chunks }: Queue) {
  const ofChunks = data.flatMap((task, position) =>
    (chunks[position] ?? []).filter(isPending).map((chunk) => ({ task, chunk, operationId: chunk.operationId! })),
  )
  const ofTasks = data.filter(isPending).map((task) => ({ task, chunk: undefined, operationId: task.operationId! }))
  return [...ofChunks, ...ofTasks]
}

/** What the server's report changes in the queue: in chunks and tasks, and in tasks whose chunks are all resolved. */
export function getOperationUpdates(queue: Queue, reports: OperationReport[], now: number) {
  const chunkUpdates: ChunkUpdate[] = []
  const taskUpdates: TaskUpdate[] = []
  // A Map keeps the last entry for a key, so the reversed order lets the first one listed win
  // should an id occur twice: a chunk before a completion.
  const pending = new Map(
    getPendingOperations(queue)
      .reverse()
      .map((entry) => [entry.operationId, entry]),
  )
  // Task id, then chunk index, to the new status. The queue passed in still shows the old one.
  const resolved = new Map<string, Map<number, BackgroundSyncStatus>>()

  for (const { operationId, status: operationStatus } of reports) {
    const entry = pending.get(operationId)
    if (!entry) continue
    const { task, chunk } = entry
    const status = statusOf[operationStatus]
    // An ended operation loses its id and so is no longer pending; otherwise only the server's
    // word is noted and the item is asked after again.
    const item = status ? { status, operationId: undefined, operationStatus } : { operationStatus }
    if (!chunk) {
      const endTime = status === SUCCESS ? now : undefined
      taskUpdates.push({ id: task.id, item: status ? { ...item, endTime } : item })
      continue
    }
    chunkUpdates.push({ taskId: task.id, index: chunk.index, item })
    if (status) resolved.set(task.id, (resolved.get(task.id) ?? new Map()).set(chunk.index, status))
  }

  for (const [id, statuses] of resolved) {
    const position = queue.data.findIndex((task) => task.id === id)
    // With chunks [SUCCESS, QUEUED] and a failure reported for the second, this gives [SUCCESS,
    // ERROR] and the task becomes ERROR. A chunk still in any other state leaves the task as it
    // is.
    const all = (queue.chunks[position] ?? []).map((chunk) => statuses.get(chunk.index) ?? chunk.status)
    if (all.every((status) => status === SUCCESS || status === ERROR))
      taskUpdates.push({ id, item: { status: all.includes(ERROR) ? ERROR : SUCCESS } })
  }
  return { chunkUpdates, taskUpdates }
}
