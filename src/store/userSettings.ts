/*
 * Holds two kinds of settings: those the server keeps for the user, fetched here, and those of the
 * app on this device, which are changed by plain actions. A sign-out ends a running load but
 * leaves the values in place, so the device settings outlast the session. A fetch reports its
 * result only if the session that asked is still the current one.
 */
import { createAction, createReducer } from '@reduxjs/toolkit'
import { getErrorText } from '@/api/errors'
import { rememberSession } from '@/api/session'
import * as userApi from '@/api/user'
import { type AppSettingsState, CHUNK_VALUES, type UserServiceSettings } from '@/constants'
import { LOGOUT } from './auth'
import type { AppThunk } from './types'

interface UserSettingsState {
  loading: boolean
  error: string | null
  /**
   * Null until a fetch has succeeded; a failed one leaves the earlier value.
   */
  data: UserServiceSettings | null
  /** The last value entered per remembered field of the new-item form. */
  lastSavedFieldValues: Record<string, unknown>
  appSettings: AppSettingsState
}

const userSettingsInitialState: UserSettingsState = {
  loading: false,
  error: null,
  data: null,
  lastSavedFieldValues: {},
  appSettings: { isPrinterBLE: false, isRfidFastMode: false, chunkSize: CHUNK_VALUES.DEFAULT },
}

const FETCH_USER_SETTINGS_INIT = createAction('userSettings/FETCH_USER_SETTINGS_INIT')
const FETCH_USER_SETTINGS_SUCCESS = createAction<UserServiceSettings>('userSettings/FETCH_USER_SETTINGS_SUCCESS')
const FETCH_USER_SETTINGS_ERROR = createAction<string>('userSettings/FETCH_USER_SETTINGS_ERROR')

/**
 * Merged into the current settings: `{ chunkSize: 100 }` leaves `isPrinterBLE` as it was.
 */
export const updateAppSettings = createAction<Partial<AppSettingsState>>('userSettings/UPDATE_USER_SETTINGS')
/**
 * Merged by field name, so fields that are not named keep their last value.
 */
export const saveLastFieldValues = createAction<Record<string, unknown>>('userSettings/SAVE_LAST_FIELD_VALUES')
export const resetAppSettings = createAction('userSettings/RESET_USER_SETTINGS')

export const userSettingsReducer = createReducer(userSettingsInitialState, (builder) =>
  builder
    .addCase(FETCH_USER_SETTINGS_INIT, (state) => ({ ...state, error: null, loading: true }))
    .addCase(FETCH_USER_SETTINGS_ERROR, (state, { payload }) => ({ ...state, error: payload, loading: false }))
    .addCase(FETCH_USER_SETTINGS_SUCCESS, (state, { payload }) => ({ ...state, data: payload, loading: false }))
    .addCase(updateAppSettings, (state, { payload }) => ({
      ...state,
      appSettings: { ...state.appSettings, ...payload },
    }))
    .addCase(saveLastFieldValues, (state, { payload }) => ({
      ...state,
      lastSavedFieldValues: { ...state.lastSavedFieldValues, ...payload },
    }))
    .addCase(resetAppSettings, (state) => ({ ...state, appSettings: userSettingsInitialState.appSettings }))
    // The settings stay, but the answer to a fetch of the ended session is not awaited any more.
    .addCase(LOGOUT, (state) => ({ ...state, loading: false })),
)

export const fetchUserSettings = (): AppThunk<Promise<void>> => async (dispatch) => {
  // Remembered before the request goes out. Checked only afterwards, a reply for the last user
  // could pass for one of the next.
  const isSameSession = rememberSession()
  dispatch(FETCH_USER_SETTINGS_INIT())
  try {
    const settings = await userApi.fetchUserSettings()
    if (isSameSession()) dispatch(FETCH_USER_SETTINGS_SUCCESS(settings))
  } catch (error) {
    // A late failure is held back too, or the next user would see an error of a request they never
    // made.
    if (isSameSession()) dispatch(FETCH_USER_SETTINGS_ERROR(getErrorText(error)))
  }
}
