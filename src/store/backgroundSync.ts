import { createSlice, type PayloadAction, type UnknownAction } from '@reduxjs/toolkit'
import { NO_SESSION_TEXT } from '@/api/errors'
import { crashlyticsLog, crashlyticsRecordError } from '@/platform/crashReport/diagnosticLog'
import { newId } from './newId'
import {
  BackgroundSyncStatus,
  type BackgroundTask,
  type BackgroundTaskChunk,
  getTaskType,
  hasCompletionFailed,
  isDone,
  isSent,
  type TaskData,
} from './taskQueue'
import type { AppThunk } from './types'
import { getLoginOwner, isLogin, isLogout, isSameOwner, type WorkOwner } from './workOwner'

export * from './taskQueue'

export type NewTask = { processName: string; dataToSend: TaskData }

export type TaskUpdate = { id: string; item: Partial<BackgroundTask> }
export type ChunkUpdate = { taskId: string; index: number; item: Partial<BackgroundTaskChunk> }

export interface QueuedTask {
  task: BackgroundTask
  chunks?: BackgroundTaskChunk[]
}

export interface BackgroundSyncState {
  /** The signed-in user's queue, oldest first. What is through goes on to `finishedTasks` at once. */
  data: BackgroundTask[]
  /** The chunk list of the task at the same position; absent until the service has cut the task. */
  chunks: (BackgroundTaskChunk[] | undefined)[]
  /** Retry was pressed; ends a wait of the service. */
  shouldRetry: boolean
  /** Who is signed in. */
  owner: WorkOwner | null
  /** Work of those who are not signed in now: it stays on the device until its owner signs in again. */
  parked: QueuedTask[]
}

export const backgroundSyncInitialState: BackgroundSyncState = {
  data: [],
  chunks: [],
  shouldRetry: false,
  owner: null,
  parked: [],
}

/** The queue made of these tasks, numbered anew. */
const toQueue = (tasks: QueuedTask[]) => ({
  data: tasks.map(({ task }, index) => (task.index === index ? task : { ...task, index })),
  chunks: tasks.map(({ chunks }) => chunks),
})

const toTasks = ({ data, chunks }: Pick<BackgroundSyncState, 'data' | 'chunks'>): QueuedTask[] =>
  data.map((task, index) => ({ task, chunks: chunks[index] }))

/** What a run that ended in the middle left behind is taken up again; a resent chunk keeps its key. */
function resume({ task, chunks }: QueuedTask, owner: WorkOwner | null): QueuedTask {
  const wasInterrupted =
    task.status === BackgroundSyncStatus.LOADING || !!task.retryTimestamp || !!task.message?.includes(NO_SESSION_TEXT)
  return {
    task: {
      ...task,
      owner,
      ...(wasInterrupted && !isSent(task) && { status: BackgroundSyncStatus.INIT, retryTimestamp: '', message: '' }),
    },
    chunks: chunks?.map((chunk) =>
      chunk.status === BackgroundSyncStatus.LOADING ? { ...chunk, status: BackgroundSyncStatus.INIT } : chunk,
    ),
  }
}

/** The state in which this owner's tasks make up the queue and everybody else's are parked. */
function setQueueOwner(state: BackgroundSyncState, owner: WorkOwner | null): BackgroundSyncState {
  const tasks = [...state.parked, ...toTasks(state)]
  const isMine = ({ task }: QueuedTask) => !task.owner || isSameOwner(task.owner, owner)
  return {
    ...toQueue(tasks.filter(isMine).map((entry) => resume(entry, owner))),
    shouldRetry: false,
    owner,
    parked: tasks.filter((task) => !isMine(task)),
  }
}

/** Takes tasks out of the queue, whoever's they are. */
export function takeTasks(state: BackgroundSyncState, isTaken: (task: BackgroundTask) => boolean) {
  const isOut = ({ task }: QueuedTask) => isTaken(task)
  if (!state.data.some(isTaken) && !state.parked.some(isOut)) return { queue: state, taken: [] }
  const tasks = toTasks(state)
  const isLeft = (entry: QueuedTask) => !isOut(entry)
  return {
    queue: { ...state, ...toQueue(tasks.filter(isLeft)), parked: state.parked.filter(isLeft) },
    taken: [...state.parked, ...tasks].filter(isOut),
  }
}

type HandedOver = NewTask & Pick<BackgroundTask, 'id' | 'timestamp' | 'owner'>

/** A completion takes the place of the failed one before it, which would end a job once more that is open again. */
function dropReplaced(state: BackgroundSyncState, { processName, dataToSend, owner }: HandedOver) {
  const type = getTaskType(processName, dataToSend)
  return takeTasks(
    state,
    (task) =>
      hasCompletionFailed(task) &&
      task.processName === type &&
      isSameOwner(task.owner, owner ?? state.owner) &&
      (['flowId', 'orderId', 'stepKey'] as const).every((part) => task.dataToSend[part] === dataToSend[part]),
  ).queue
}

function updateTask(state: BackgroundSyncState, { id, item }: TaskUpdate) {
  const task = state.data.find((other) => other.id === id)
  if (task) Object.assign(task, item)
}

function updateChunk(state: BackgroundSyncState, { taskId, index, item }: ChunkUpdate) {
  const chunks = state.chunks[state.data.findIndex(({ id }) => id === taskId)]
  if (chunks) chunks[index] = Object.assign(chunks[index] ?? {}, item) as BackgroundTaskChunk
}

const backgroundSync = createSlice({
  name: 'backgroundSync',
  initialState: backgroundSyncInitialState,
  reducers: {
    addBackgroundTask: {
      prepare: (owner: WorkOwner | null, task: NewTask) => ({
        payload: { ...task, owner, id: newId(), timestamp: Date.now() },
      }),
      reducer(state, { payload }: PayloadAction<HandedOver>) {
        const task = {
          ...payload,
          processName: getTaskType(payload.processName, payload.dataToSend),
          index: state.data.length,
          owner: payload.owner ?? state.owner,
          status: BackgroundSyncStatus.INIT,
          retryCount: 0,
        }
        if (!task.owner || isSameOwner(task.owner, state.owner)) state.data.push(task)
        else state.parked.push({ task })
      },
    },
    updateBackgroundTask: (state, { payload }: PayloadAction<TaskUpdate>) => updateTask(state, payload),
    updateBackgroundTaskChunk: (state, { payload }: PayloadAction<ChunkUpdate>) => updateChunk(state, payload),
    /** One answer of the server may resolve hundreds of chunks: whoever watches the store hears of it once. */
    updateTasksAndChunks(
      state,
      { payload }: PayloadAction<{ chunkUpdates: ChunkUpdate[]; taskUpdates: TaskUpdate[] }>,
    ) {
      for (const update of payload.chunkUpdates) updateChunk(state, update)
      for (const update of payload.taskUpdates) updateTask(state, update)
    },
    setChunksForBackgroundTask(state, { payload }: PayloadAction<{ taskId: string; chunks: BackgroundTaskChunk[] }>) {
      const position = state.data.findIndex(({ id }) => id === payload.taskId)
      if (position >= 0) state.chunks[position] = payload.chunks
    },
    resetTask(state, { payload: id }: PayloadAction<string>) {
      const position = state.data.findIndex((task) => task.id === id)
      const task = state.data[position]
      if (!task) return
      Object.assign(task, { status: BackgroundSyncStatus.INIT, message: '', retryCount: 0 })
      delete task.startTime
      delete task.endTime
      delete task.isRefused
      for (const chunk of state.chunks[position] ?? []) {
        if (!isDone(chunk)) Object.assign(chunk, { status: BackgroundSyncStatus.INIT, message: '', retries: 0 })
      }
    },
    setShouldRetry(state, { payload }: PayloadAction<boolean>) {
      state.shouldRetry = payload
    },
  },
})

export function backgroundSyncReducer(state = backgroundSyncInitialState, action: UnknownAction): BackgroundSyncState {
  if (isLogin(action)) return setQueueOwner(state, getLoginOwner(action))
  if (isLogout(action)) return setQueueOwner(state, null)
  const isNewTask = backgroundSync.actions.addBackgroundTask.match(action)
  return backgroundSync.reducer(isNewTask ? dropReplaced(state, action.payload) : state, action)
}

export const {
  /** Screens use `addBackgroundTask` of `useHandOver`, which knows the owner. */
  addBackgroundTask: taskHandedOver,
  updateBackgroundTask,
  updateBackgroundTaskChunk,
  updateTasksAndChunks,
  setChunksForBackgroundTask,
  setShouldRetry,
} = backgroundSync.actions

/** Sends everything anew that is not through, at once; what the server has already, it knows by the chunk's key. */
export const retryTasks = (): AppThunk => (dispatch, getState) => {
  crashlyticsLog('retry-tasks')
  const { data, chunks } = getState().backgroundSync
  for (const { id, index } of data) {
    crashlyticsLog(`retry-tasks chunks - ${chunks[index]?.length ?? 0}`)
    try {
      dispatch(backgroundSync.actions.resetTask(id))
    } catch (error) {
      crashlyticsRecordError(error, '[retryChunks Error]')
    }
  }
  dispatch(setShouldRetry(true))
}

type State = { backgroundSync: BackgroundSyncState }

/** Some task is being sent. */
export const selectIsSyncBusy = ({ backgroundSync: { data } }: State) =>
  data.some(({ status }) => status === BackgroundSyncStatus.LOADING)
/** Some task has not gone through yet. */
export const selectIsSyncUnfinished = ({ backgroundSync: { data } }: State) => data.length > 0
