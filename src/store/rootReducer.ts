import { combineReducers, createAction, type UnknownAction } from '@reduxjs/toolkit'
import { applicationReducer } from './application'
import { authReducer, LOGIN, LOGOUT } from './auth'
import { backgroundSyncReducer, isDone, takeTasks } from './backgroundSync'
import { cateringReducer } from './catering'
import { finishedTasksReducer, tasksFinished } from './finishedTasks'
import { halfDoneReducer } from './halfDone'
import { localPrinterReducer } from './localPrinter'
import { offlineModeReducer } from './offlineMode'
import { rfidReducer } from './rfid'
import { stockCheckReducer } from './stockCheck'
import { userSettingsReducer } from './userSettings'

const combined = combineReducers({
  auth: authReducer,
  application: applicationReducer,
  userSettings: userSettingsReducer,
  offlineMode: offlineModeReducer,
  stockCheck: stockCheckReducer,
  rfid: rfidReducer,
  localPrinter: localPrinterReducer,
  catering: cateringReducer,
  halfDone: halfDoneReducer,
  finishedTasks: finishedTasksReducer, // saved before the queue: a task must not be on its way between the two
  backgroundSync: backgroundSyncReducer,
})

type State = ReturnType<typeof combined>

/** The slices as the last run left them. */
export const restoreSlices = createAction<Partial<State>>('store/RESTORE')
/** All slices are restored. */
export const reconcileSlices = createAction('store/RECONCILE')

/** What a restart ends: nothing is being loaded or connected any more. */
const endActivities = (state: State): State => ({
  ...state,
  application: { ...state.application, loading: false, labelsLoading: false, flowsLoading: false },
  userSettings: { ...state.userSettings, loading: false },
  offlineMode: { ...state.offlineMode, loading: false },
  stockCheck: { ...state.stockCheck, loading: false },
  localPrinter: { ...state.localPrinter, isLoading: false },
  rfid: { ...state.rfid, isConnectingDevice: null },
})

/**
 * Slices are saved one after the other, so an app that was killed at a change of user may have left one user signed
 * in beside another's waiting work. The work is told anew who is signed in.
 */
function assignWork(state: State): State {
  const { user, environment } = state.auth
  const session = user ? LOGIN(user, environment) : LOGOUT()
  return {
    ...state,
    offlineMode: offlineModeReducer(state.offlineMode, session),
    backgroundSync: backgroundSyncReducer(state.backgroundSync, session),
  }
}

/** An app that was killed between the two saves has a finished task in its queue too. */
function dropFinished(state: State): State {
  const ids = new Set(state.finishedTasks.data.map(({ id }) => id))
  return { ...state, backgroundSync: takeTasks(state.backgroundSync, ({ id }) => ids.has(id)).queue }
}

function restore(state: State, slices: Partial<State>): State {
  // A field that an update has added to a slice begins with its initial value.
  const restored = Object.entries(slices).map(([name, slice]) => [name, { ...state[name as keyof State], ...slice }])
  const next: State = { ...state, ...Object.fromEntries(restored) }
  return assignWork(endActivities(next))
}

/** Whatever has brought a task through, it leaves the queue at once. */
function setFinishedApart(state: State): State {
  const { queue, taken } = takeTasks(state.backgroundSync, isDone)
  if (!taken.length) return state
  return {
    ...state,
    backgroundSync: queue,
    finishedTasks: finishedTasksReducer(state.finishedTasks, tasksFinished(taken)),
  }
}

function reduce(state: State | undefined, action: UnknownAction): State {
  if (state && restoreSlices.match(action)) return restore(state, action.payload)
  if (state && reconcileSlices.match(action)) return dropFinished(state)
  return combined(state, action)
}

export function rootReducer(state: State | undefined, action: UnknownAction): State {
  const next = reduce(state, action)
  return next.backgroundSync === state?.backgroundSync ? next : setFinishedApart(next)
}
