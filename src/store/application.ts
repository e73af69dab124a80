/*
 * Holds what the signed-in user's app is set up with (the application record, its settings, labels
 * and flows) and loads it from the server. Each loading thunk announces its start, awaits its
 * requests and then reports success or failure, but only while the session it began in is still
 * the current one. Label changes never write the label list themselves; they fetch the settings
 * again, which replaces it. The reducer goes back to the initial state on `LOGOUT`, so this slice
 * carries nothing of one user over to the next.
 */
import { createAction, createReducer } from '@reduxjs/toolkit'
import * as applicationApi from '@/api/application'
import { getErrorText } from '@/api/errors'
import { fetchTenantFlows } from '@/api/flows'
import { rememberSession } from '@/api/session'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { getUser } from '@/api/user'
import {
  type Application,
  checkPermission,
  type FieldDefinition,
  type Flow,
  type Label,
  PERMISSION_PROCESS_MAP,
  type Process,
  ProcessName,
  TenantID,
  type User,
} from '@/constants'
import { crashlyticsInitialize } from '@/platform/crashReport/diagnosticLog'
import { getNetworkState } from '@/platform/network'
import { LOGOUT, SET_USER } from './auth'
import type { AppThunk } from './types'

interface Coords {
  latitude: number
  longitude: number
  [more: string]: unknown
}

interface ApplicationState {
  loading: boolean
  labelsLoading: boolean
  /**
   * Shared by the application, settings and label requests: the last failure overwrites it, and
   * starting an application fetch or a label change clears it.
   */
  error: string | null
  data: Application | null
  settings: FieldDefinition[] | null
  labels: Label[] | null
  connectivity: boolean
  /** Each change restarts the inactivity watch. */
  resetAppInactivityTimeout: boolean
  locationCoords?: Coords
  flows: Flow[]
  flowsLoading: boolean
  /** The environment as the server names it. */
  apiEnv?: string
}

export const applicationInitialState: ApplicationState = {
  loading: false,
  labelsLoading: false,
  error: null,
  data: null,
  settings: null,
  labels: null,
  connectivity: false,
  resetAppInactivityTimeout: false,
  flows: [],
  flowsLoading: false,
}

const FETCH_APPLICATION_BEGIN = createAction('application/FETCH_APPLICATION_BEGIN')
const FETCH_APPLICATION_FAILURE = createAction<string>('application/FETCH_APPLICATION_FAILURE')
const FETCH_APPLICATION_SUCCESS = createAction<Application>('application/FETCH_APPLICATION_SUCCESS')
const FETCH_APPLICATION_SETTINGS_BEGIN = createAction('application/FETCH_APPLICATION_SETTINGS_BEGIN')
const FETCH_APPLICATION_SETTINGS_FAILURE = createAction<string>('application/FETCH_APPLICATION_SETTINGS_FAILURE')
const FETCH_APPLICATION_SETTINGS_SUCCESS = createAction<{ applicationSettings: FieldDefinition[]; labels: Label[] }>(
  'application/FETCH_APPLICATION_SETTINGS_SUCCESS',
)
const ADD_LABEL_BEGIN = createAction('application/ADD_LABEL_BEGIN')
const ADD_LABEL_FAILURE = createAction<string>('application/ADD_LABEL_FAILURE')
const ADD_LABEL_SUCCESS = createAction('application/ADD_LABEL_SUCCESS')
const REMOVE_LABEL_BEGIN = createAction('application/REMOVE_LABEL_BEGIN')
const REMOVE_LABEL_FAILURE = createAction<string>('application/REMOVE_LABEL_FAILURE')
const REMOVE_LABEL_SUCCESS = createAction('application/REMOVE_LABEL_SUCCESS')
const FETCH_FLOW_BEGIN = createAction('application/FETCH_FLOW_BEGIN')
const FETCH_FLOW_FAILURE = createAction<string>('application/FETCH_FLOW_FAILURE')
const FETCH_FLOW_SUCCESS = createAction<Flow[]>('application/FETCH_FLOW_SUCCESS')
const TOGGLE_APP_IN_ACTIVITY = createAction<boolean>('application/TOGGLE_APP_IN_ACTIVITY')

export const fetchApplicationConnectionSuccess = createAction('application/FETCH_APPLICATION_CONNECTION_SUCCESS')
export const fetchApplicationConnectionFailure = createAction('application/FETCH_APPLICATION_CONNECTION_FAILURE')
export const setAppLocationCoords = createAction<Coords>('application/SET_APP_LOCATION_COORDS')
export const setAppEnvironmentFromAPI = createAction<string>('application/SET_APP_ENVIRONMENT_FROM_API')

/**
 * `LOGOUT` also clears values that no fetch here brings back, such as `locationCoords` and
 * `apiEnv`, and leaves `connectivity` false until the next connection action.
 */
export const applicationReducer = createReducer(applicationInitialState, (builder) =>
  builder
    .addCase(FETCH_APPLICATION_BEGIN, (state) => ({ ...state, error: null, loading: true }))
    .addCase(FETCH_APPLICATION_FAILURE, (state, { payload }) => ({ ...state, error: payload, loading: false }))
    .addCase(FETCH_APPLICATION_SUCCESS, (state, { payload }) => ({ ...state, data: payload, loading: false }))
    .addCase(FETCH_APPLICATION_SETTINGS_FAILURE, (state, { payload }) => ({ ...state, error: payload, loading: false }))
    .addCase(FETCH_APPLICATION_SETTINGS_SUCCESS, (state, { payload }) => ({
      ...state,
      settings: payload.applicationSettings,
      labels: payload.labels,
    }))
    .addCase(FETCH_FLOW_BEGIN, (state) => ({ ...state, flowsLoading: true }))
    .addCase(FETCH_FLOW_FAILURE, (state) => ({ ...state, flowsLoading: false }))
    .addCase(FETCH_FLOW_SUCCESS, (state, { payload }) => ({ ...state, flows: payload, flowsLoading: false }))
    .addCase(ADD_LABEL_BEGIN, (state) => ({ ...state, labelsLoading: true, error: null }))
    .addCase(REMOVE_LABEL_BEGIN, (state) => ({ ...state, labelsLoading: true, error: null }))
    .addCase(ADD_LABEL_FAILURE, (state, { payload }) => ({ ...state, labelsLoading: false, error: payload }))
    .addCase(REMOVE_LABEL_FAILURE, (state, { payload }) => ({ ...state, labelsLoading: false, error: payload }))
    .addCase(ADD_LABEL_SUCCESS, (state) => ({ ...state, labelsLoading: false }))
    .addCase(REMOVE_LABEL_SUCCESS, (state) => ({ ...state, labelsLoading: false }))
    .addCase(fetchApplicationConnectionSuccess, (state) => ({ ...state, connectivity: true }))
    .addCase(fetchApplicationConnectionFailure, (state) => ({ ...state, connectivity: false }))
    .addCase(setAppLocationCoords, (state, { payload }) => ({ ...state, locationCoords: payload }))
    .addCase(setAppEnvironmentFromAPI, (state, { payload }) => ({ ...state, apiEnv: payload }))
    .addCase(TOGGLE_APP_IN_ACTIVITY, (state, { payload }) => ({ ...state, resetAppInactivityTimeout: payload }))
    .addCase(LOGOUT, () => applicationInitialState),
)

/**
 * Made on the device, with the process name doubling as its `_id`. `associateTag` below copies the
 * other values, so a change to them here reaches it too.
 */
const putAway: Process = {
  _id: ProcessName.PutAway,
  label: 'Put Away',
  name: ProcessName.PutAway,
  steps: [],
  enabled: true,
  scanType: 'barcode',
  captureLocation: false,
}
const associateTag: Process = {
  ...putAway,
  _id: ProcessName.AssociateTag,
  label: 'Associate Tag',
  name: ProcessName.AssociateTag,
}

/** The processes this user may see, with those that exist on the device only. */
export function rebuildProcesses(processes: Process[] | undefined, user: User): Process[] {
  // One process can become none, one or two entries. With a permitted `OrdersIn` that has
  // `usePalletPutaway` and a second process that the user may not write, the result is `OrdersIn`
  // followed by `putAway`.
  const kept = (processes ?? []).flatMap((process) => {
    const permission = PERMISSION_PROCESS_MAP[process.name]
    // A process without an entry in the map needs no permission and is kept.
    if (permission && !checkPermission(user.permissions, permission, 'write')) return []
    return process.name === ProcessName.OrdersIn && process.usePalletPutaway ? [process, putAway] : [process]
  })
  return user.tenantId === TenantID.VESTIKO ? [...kept, associateTag] : kept
}

/**
 * The user is fetched before the application because the permissions decide which processes are
 * kept. A failure of any of the three awaited steps ends in the same `FETCH_APPLICATION_FAILURE`,
 * and no application is stored.
 */
export const fetchApplication = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  // Must come before the first await: taken later, it could remember a session that began in the
  // meantime.
  const isSameSession = rememberSession()
  dispatch(FETCH_APPLICATION_BEGIN())
  try {
    const user = await getUser()
    await crashlyticsInitialize(user)
    const application = await applicationApi.fetchApplication()
    // Nothing is awaited from here on, so this one check covers both dispatches below.
    if (!isSameSession()) return
    dispatch(FETCH_APPLICATION_SUCCESS({ ...application, processes: rebuildProcesses(application.processes, user) }))
    // A user in the auth state means signed in, so writing one while none is there would sign
    // somebody in without `LOGIN`.
    if (getState().auth.user) dispatch(SET_USER(user))
  } catch (error) {
    if (isSameSession()) dispatch(FETCH_APPLICATION_FAILURE(getErrorText(error)))
  }
}

export const fetchApplicationSettings = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isSameSession = rememberSession()
  dispatch(FETCH_APPLICATION_SETTINGS_BEGIN())
  try {
    // Both requests run side by side, and one failure rejects the pair: settings and labels are
    // replaced together or not at all.
    const [applicationSettings, labels] = await Promise.all([
      applicationApi.fetchApplicationSettings(),
      applicationApi.fetchLabels(),
    ])
    if (isSameSession()) dispatch(FETCH_APPLICATION_SETTINGS_SUCCESS({ applicationSettings, labels }))
  } catch (error) {
    if (isSameSession()) dispatch(FETCH_APPLICATION_SETTINGS_FAILURE(getErrorText(error)))
  }
}

/** Creates a label, or changes the one whose `_id` is given. A failure is thrown, for the screen to tell. */
export const addLabel =
  (label: Parameters<typeof applicationApi.addLabel>[0]): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(ADD_LABEL_BEGIN())
    try {
      throwUnsuccessful(await applicationApi.addLabel(label))
      dispatch(ADD_LABEL_SUCCESS())
      // Not awaited: the caller's promise resolves without waiting for the new list. A failure of
      // this fetch ends up in `error`, not with the caller.
      void dispatch(fetchApplicationSettings())
    } catch (error) {
      dispatch(ADD_LABEL_FAILURE(getErrorText(error)))
      throw error
    }
  }

/**
 * Runs like `addLabel`: the promise rejects on failure, so a caller has to catch it. The label
 * leaves `labels` only when the refetch succeeds.
 */
export const removeLabel =
  (labelId: string): AppThunk<Promise<void>> =>
  async (dispatch) => {
    dispatch(REMOVE_LABEL_BEGIN())
    try {
      throwUnsuccessful(await applicationApi.removeLabel(labelId))
      dispatch(REMOVE_LABEL_SUCCESS())
      void dispatch(fetchApplicationSettings())
    } catch (error) {
      dispatch(REMOVE_LABEL_FAILURE(getErrorText(error)))
      throw error
    }
  }

/** The active flows, each with what its menu tile needs; nothing when the answer is not a list. */
export const formatFlows = (flows: unknown): Flow[] | undefined =>
  Array.isArray(flows)
    ? (flows as Flow[])
        .filter(({ status }) => status === 'active')
        .map((flow) => ({
          ...flow,
          screenName: flow.type === 'order' ? 'FlowOrdersScreen' : 'FlowStockCheckScreen',
          title: flow.name,
          flowId: flow._id,
          captureLocation: false,
        }))
    : undefined

export const fetchFlows = (): AppThunk<Promise<void>> => async (dispatch) => {
  const isSameSession = rememberSession()
  dispatch(FETCH_FLOW_BEGIN())
  try {
    const flows = await fetchTenantFlows()
    // `formatFlows` gives undefined for anything but a list; the empty list in its place lets the
    // success action end `flowsLoading` all the same.
    if (isSameSession()) dispatch(FETCH_FLOW_SUCCESS(formatFlows(flows) ?? []))
  } catch (error) {
    if (isSameSession()) dispatch(FETCH_FLOW_FAILURE(getErrorText(error)))
  }
}

/** Counts as activity of the user: the inactivity watch starts anew. */
export const toggleAppInActivity = (): AppThunk => (dispatch) => {
  // The flag goes to false and 300 ms later to true, which makes two changes when it was true
  // before. When it was false already, only the later one is a change. Two calls 100 ms apart give
  // false at 0, nothing new at 100, true at 300 and nothing new at 400.
  dispatch(TOGGLE_APP_IN_ACTIVITY(false))
  setTimeout(() => dispatch(TOGGLE_APP_IN_ACTIVITY(true)), 300)
}

/**
 * Asks the platform at the time of the call; the `connectivity` flag in the state is not read.
 */
export const internetConnected = () => getNetworkState()
