import { getErrorText, isErrorNamed, NO_SESSION_TEXT } from '@/api/errors'
import { isBetweenSessions } from '@/api/session'
import { isRefusal, throwUnsuccessful } from '@/api/throwRefusal'
import { CHUNK_VALUES } from '@/constants'
import { globalIntl, storeMessages } from '@/i18n'
import { crashlyticsLog, crashlyticsRecordError } from '@/platform/crashReport/diagnosticLog'
import { ForegroundTaskService } from '@/platform/foregroundService'
import { getNetworkState, onNetworkChange } from '@/platform/network'
import { store } from '@/store'
import {
  BackgroundSyncStatus,
  type BackgroundTask,
  type BackgroundTaskChunk,
  cutIntoChunks,
  findHoldingTask,
  isCompletion,
  isSent,
  setChunksForBackgroundTask,
  setShouldRetry,
  updateBackgroundTask,
  updateBackgroundTaskChunk,
} from '@/store/backgroundSync'
import { guardRequest } from '@/store/guardRequest'
import { newId } from '@/store/newId'
import { getOperationId } from '@/store/operations'
import { saveNow, waitUntilSaved } from '@/store/saveNow'
import { startStopwatch } from '@/utils/startStopwatch'
import { wait } from '@/utils/wait'
import { getScanRefusals, sendChunk, sendCompletion } from './sendTask'
import { RETRY_MAX_TIMEOUT, RETRY_TIMEOUT } from './syncSettings'

const OFFLINE_RECHECK_MS = 10_000
const WAIT_CHECK_MS = 1000

const { INIT, LOADING, PAUSED, QUEUED, SUCCESS, ERROR } = BackgroundSyncStatus

/** Tasks whose chunks were cut in this process and are not known to be on the device yet. */
const unsavedKeys = new Set<string>()

/** A sign-out cuts off requests a moment before it stops the run; what fails by that has not failed. */
const isStopped = (run: AbortSignal) => run.aborted || isBetweenSessions()

/** Thrown at the next step of a run that sign-in or sign-out has ended, so that it sends and stores nothing more. */
class RunStopped extends Error {}
const checkRunning = (run: AbortSignal) => {
  if (isStopped(run)) throw new RunStopped()
}

export async function updateBackgroundServiceNotification(change: { taskDesc: string }) {
  try {
    await ForegroundTaskService.updateNotification(change)
  } catch (error) {
    console.log('[updateBackgroundServiceNotification]', error)
  }
}

// The queue may be cleared, retried or resolved by polling while a run waits: it is read afresh at every step.
const getQueue = () => store.getState().backgroundSync
const findTask = (id: string) => getQueue().data.find((task) => task.id === id)
const getChunks = (id: string) => {
  const { data, chunks } = getQueue()
  return chunks[data.findIndex((task) => task.id === id)] ?? []
}
const updateTask = (id: string, item: Partial<BackgroundTask>) => store.dispatch(updateBackgroundTask({ id, item }))
const updateChunk = (taskId: string, index: number, item: Partial<BackgroundTaskChunk>) =>
  store.dispatch(updateBackgroundTaskChunk({ taskId, index, item }))

/** Asks after the network, and leaves the answer in the trail with the step that asked. */
async function isConnected(step: string) {
  const { isConnected, isInternetReachable } = await getNetworkState()
  crashlyticsLog(`sync ${step} - connected ${isConnected}, internet ${isInternetReachable}`)
  return !!isConnected
}

/** Tasks that the service has refused, and whether the wait before their next try is over. The rest goes on meanwhile. */
type SetAside = Map<string, () => boolean>

/**
 * Whether the task has to wait for one of its order or job. What one step books, the next may need; and a completion
 * comes after all scans that are still to be tried.
 */
function isBehind(task: BackgroundTask, setAside: SetAside) {
  const { flowId, orderId } = task.dataToSend
  const holding = isCompletion(task) && findHoldingTask(task, getQueue().data)
  if (holding && (holding.status === INIT || setAside.has(holding.id))) return true
  const isEarlierStep = (other?: BackgroundTask) =>
    !!other && other.index < task.index && other.dataToSend.flowId === flowId && other.dataToSend.orderId === orderId
  return !!orderId && [...setAside.keys()].some((id) => isEarlierStep(findTask(id)))
}

/** What the run can send now. */
function getReadyTasks(setAside: SetAside) {
  for (const [id, isWaitOver] of setAside) {
    if (!isWaitOver()) continue
    setAside.delete(id)
    // Whatever its status: polling calls a task failed when its other chunks are resolved during the wait.
    updateTask(id, { status: INIT })
  }
  return getQueue().data.filter((task) => task.status === INIT && !isBehind(task, setAside))
}

/** Sends the queue until no task waits to be taken up. */
export async function veryIntensiveTask(run: AbortSignal) {
  const setAside: SetAside = new Map()
  while (!isStopped(run)) {
    const isOnline = await isConnected('sweep')
    if (isStopped(run)) return
    if (!isOnline) {
      void updateBackgroundServiceNotification({ taskDesc: 'Waiting for network' })
      await wait(OFFLINE_RECHECK_MS)
      continue
    }
    let sweep = getReadyTasks(setAside)
    while (!sweep.length) {
      if (!setAside.size) return
      await wait(WAIT_CHECK_MS)
      if (isStopped(run)) return
      sweep = getReadyTasks(setAside)
    }
    for (const [position, { id }] of sweep.entries()) {
      if (isStopped(run)) return
      const task = findTask(id)
      if (!task || isBehind(task, setAside)) continue
      setAside.delete(id)
      try {
        const waitMs = await runTask(id, `Task ${position + 1} of ${sweep.length}`, run)
        if (waitMs === 0) break
        if (waitMs) setAside.set(id, startWait(waitMs))
      } catch (error) {
        if (isStopped(run)) return
        updateTask(id, { status: ERROR, message: getErrorText(error), endTime: Date.now() })
      }
    }
  }
}

/** Returns how long the task wants to wait aside, if it does. */
async function runTask(id: string, label: string, run: AbortSignal) {
  const task = findTask(id)
  if (task?.status !== INIT) return undefined
  const title = `${label} - Syncing ${task.dataToSend.items ? `${task.dataToSend.items.length} items` : ''}`
  void updateBackgroundServiceNotification({ taskDesc: title })
  updateTask(id, { status: LOADING, startTime: Date.now() })
  const waitMs = await createAndProcessChunks(task, title, run)
  if (waitMs !== undefined) return waitMs
  const isForCompletion = isCompletion(task) && !getChunks(id).length
  const completion = isForCompletion ? await complete(task, run) : undefined
  checkRunning(run)
  // No pause from here on: polling may resolve a chunk at any moment, and would not find the task "queued" yet.
  const result = completion ?? getResult(getChunks(id))
  const endTime = result.status === SUCCESS ? Date.now() : undefined
  updateTask(id, { operationId: undefined, ...result, endTime })
  return undefined
}

/** What the chunks say about their task. */
function getResult(chunks: BackgroundTaskChunk[]): Partial<BackgroundTask> {
  if (!chunks.every(isSent)) throw new Error('Failed to sync chunks')
  const refusals = chunks.flatMap(({ isRefused, message }) => (isRefused ? [message] : []))
  return {
    status: chunks.some(({ status }) => status === QUEUED) ? QUEUED : SUCCESS,
    ...(refusals.length && { isRefused: true, message: [...new Set(refusals)].join('\n') }),
  }
}

async function createAndProcessChunks({ id, dataToSend }: BackgroundTask, title: string, run: AbortSignal) {
  if (!getChunks(id).length) {
    const size = store.getState().userSettings.appSettings?.chunkSize || CHUNK_VALUES.DEFAULT
    const chunks = cutIntoChunks(dataToSend.items ?? [], size, newId)
    store.dispatch(setChunksForBackgroundTask({ taskId: id, chunks }))
    if (chunks.length) unsavedKeys.add(id)
  }
  if (unsavedKeys.has(id)) await saveKeys(id, run)
  return sendUntilThrough(id, title, run)
}

/** The keys must outlive the app, or what it sends now would be sent again under others after a restart. */
async function saveKeys(id: string, run: AbortSignal) {
  if (!(await saveNow('backgroundSync'))) {
    updateTask(id, { message: globalIntl.formatMessage(storeMessages.workNotStored) })
    await waitUntilSaved('backgroundSync', () => isStopped(run))
    updateTask(id, { message: '' })
  }
  checkRunning(run)
  unsavedKeys.delete(id)
}

/**
 * Passes over the unfinished chunks, with a longer wait before each, until all are through or the waits used up. When the
 * service has refused them, or there is no connection (0), the wait is left to the run and returned.
 */
async function sendUntilThrough(id: string, title: string, run: AbortSignal) {
  for (;;) {
    const first = getChunks(id).findIndex((chunk) => !isSent(chunk))
    if (first < 0) return undefined
    const failures = new Set<Failure | undefined>()
    for (let index = first; index < getChunks(id).length; index++) failures.add(await visitChunk(id, index, title, run))
    // Retry was pressed during the pass and has set back chunks that it had behind it.
    if (getChunks(id).some(({ status }) => status === INIT)) continue
    if (getChunks(id).every(isSent)) return undefined
    if (failures.has('offline')) {
      updateTask(id, { status: INIT })
      return 0
    }

    const retryCount = findTask(id)?.retryCount ?? 0
    const waitSeconds = RETRY_TIMEOUT * 2 ** retryCount
    if (waitSeconds > RETRY_MAX_TIMEOUT) return undefined
    updateTask(id, { status: PAUSED, retryTimestamp: String(Date.now()), retryCount: retryCount + 1 })
    if (!failures.has('unanswered')) return waitSeconds * 1000
    // A connection that comes and goes must not use up the waits.
    if (await sleepWhile(waitSeconds * 1000, run)) updateTask(id, { retryCount })
  }
}

/** Why a chunk is not through: the service has said no, has given no clear answer, or could not be asked. */
type Failure = 'refused' | 'unanswered' | 'offline'

async function visitChunk(
  taskId: string,
  index: number,
  title: string,
  run: AbortSignal,
): Promise<Failure | undefined> {
  const task = findTask(taskId)
  const chunks = getChunks(taskId)
  const chunk = chunks[index]
  if (!task || !chunk) return undefined
  void updateBackgroundServiceNotification({ taskDesc: `${title} -- Chunk: ${index + 1}/${chunks.length}` })
  if (isSent(chunk)) return undefined
  if (task.status !== LOADING || task.retryTimestamp !== '') updateTask(taskId, { status: LOADING, retryTimestamp: '' })
  updateChunk(taskId, index, { status: LOADING })
  const isOnline = await isConnected(`chunk ${index + 1}/${chunks.length} ${chunk.id}`)
  checkRunning(run)
  if (!isOnline) {
    updateChunk(taskId, index, { status: PAUSED })
    return 'offline'
  }
  try {
    const reply = await guardRequest((signal) => sendChunk(task, chunk, signal), run)
    checkRunning(run)
    throwUnsuccessful(reply)
    const operationId = getOperationId(reply)
    const refusal = getScanRefusals(reply)
    updateChunk(taskId, index, {
      status: operationId ? QUEUED : SUCCESS,
      retries: 0,
      operationId,
      ...(refusal && { isRefused: true, message: refusal }),
    })
    return undefined
  } catch (error) {
    checkRunning(run)
    crashlyticsRecordError(error, 'Chunk Sync Error')
    const isConflict = isErrorNamed(error, 'GenericError') && error.status === 409
    updateChunk(taskId, index, {
      status: isConflict ? PAUSED : ERROR,
      retries: (getChunks(taskId)[index]?.retries || 1) + 1,
      message: getErrorText(error),
    })
    return isRefusal(error) ? 'refused' : 'unanswered'
  }
}

async function complete(task: BackgroundTask, run: AbortSignal): Promise<Partial<BackgroundTask>> {
  const holding = findHoldingTask(task, getQueue().data)
  crashlyticsLog(`sync ${task.processName} - ${holding ? 'held back' : 'sent'}`)
  if (holding) return { status: PAUSED }
  try {
    const reply = await guardRequest((signal) => sendCompletion(task, signal), run)
    throwUnsuccessful(reply)
    const operationId = getOperationId(reply)
    return { status: operationId ? QUEUED : SUCCESS, operationId }
  } catch (error) {
    checkRunning(run)
    crashlyticsRecordError(error, 'Chunk Sync Error-Complete')
    const message = getErrorText(error)
    // Sending a refused completion again would change nothing, but the user must learn that the server said no.
    const isFinal = !isErrorNamed(error, 'NotFoundError') && !message.includes(NO_SESSION_TEXT)
    return isRefusal(error) && isFinal ? { status: SUCCESS, isRefused: true, message } : { status: PAUSED, message }
  }
}

function startWait(ms: number) {
  const getElapsedMs = startStopwatch()
  return () => getElapsedMs() >= ms
}

/** Ends after the time given, when the user presses Retry, or with the run; and when the connection is back: then true. */
async function sleepWhile(ms: number, run: AbortSignal) {
  store.dispatch(setShouldRetry(false))
  crashlyticsLog(`sync waits ${ms / 1000} s`)
  const isOver = startWait(ms)
  let wasOffline = false
  let isBack = false
  const stopListening = onNetworkChange(({ isConnected, isInternetReachable }) => {
    const isOffline = !isConnected || isInternetReachable === false
    isBack ||= wasOffline && !isOffline
    wasOffline = isOffline
  })
  try {
    // Looked at every second, since one long timer would stand still while the device sleeps.
    for (; !isOver() && !isBack && !getQueue().shouldRetry; checkRunning(run)) await wait(WAIT_CHECK_MS)
  } finally {
    stopListening()
  }
  const isRetry = getQueue().shouldRetry
  crashlyticsLog(`sync wait ended${isRetry ? ' by Retry' : isBack ? ' by the connection' : ''}`)
  return isBack && !isRetry
}
