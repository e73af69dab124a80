// Tasks that are through lie apart from the queue, which is packed and written at every booking.

import { createSelector, createSlice, type PayloadAction } from '@reduxjs/toolkit'
import type { BackgroundSyncState, QueuedTask } from './backgroundSync'
import type { BackgroundTask, BackgroundTaskChunk } from './taskQueue'
import type { AppThunk } from './types'
import { isSameOwner, type WorkOwner } from './workOwner'

/** The figures of a task that is through, without its goods. */
export interface FinishedTask extends Omit<BackgroundTask, 'index' | 'dataToSend'> {
  dataToSend: Pick<BackgroundTask['dataToSend'], 'flowId' | 'orderId' | 'stepKey'>
  chunks: FinishedChunk[]
}
export interface FinishedChunk extends Pick<BackgroundTaskChunk, 'isRefused'> {
  size: number
  message?: string
}

/** The oldest beyond these go by themselves. */
const MAX_FINISHED = 500

function toFinished({ task, chunks = [] }: QueuedTask): FinishedTask {
  const { index, dataToSend, retryTimestamp, ...figures } = task
  const { flowId, orderId, stepKey } = dataToSend
  return {
    ...figures,
    dataToSend: { flowId, orderId, stepKey },
    chunks: chunks.map(({ items, isRefused, message }) => ({
      size: items.length,
      ...(isRefused && { isRefused, message }),
    })),
  }
}

const isOwn = (task: FinishedTask, owner: WorkOwner | null) => !task.owner || isSameOwner(task.owner, owner)

const finishedTasks = createSlice({
  name: 'finishedTasks',
  /** Of all users, in the order in which they ended. */
  initialState: { data: [] as FinishedTask[] },
  reducers: {
    tasksFinished(state, { payload }: PayloadAction<QueuedTask[]>) {
      state.data = [...state.data, ...payload.slice(-MAX_FINISHED).map(toFinished)].slice(-MAX_FINISHED)
    },
    ownTasksCleared(state, { payload: owner }: PayloadAction<WorkOwner | null>) {
      state.data = state.data.filter((task) => !isOwn(task, owner))
    },
  },
})

export const finishedTasksReducer = finishedTasks.reducer
export const { tasksFinished } = finishedTasks.actions

type State = { backgroundSync: BackgroundSyncState; finishedTasks: { data: FinishedTask[] } }

/** What the signed-in user's queue has sent, in the order in which it ended. */
export const selectFinishedTasks = createSelector(
  [(state: State) => state.finishedTasks.data, (state: State) => state.backgroundSync.owner],
  (tasks, owner) => tasks.filter((task) => isOwn(task, owner)),
)
export const selectCompletedTaskCount = (state: State) => selectFinishedTasks(state).length
export const selectTaskCount = (state: State) => state.backgroundSync.data.length + selectCompletedTaskCount(state)

export const clearTasks = (): AppThunk => (dispatch, getState) =>
  dispatch(finishedTasks.actions.ownTasksCleared(getState().backgroundSync.owner))
