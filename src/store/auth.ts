import { createAction, createReducer } from '@reduxjs/toolkit'
import { getEnvironmentName } from '@/api/environments'
import { getErrorText } from '@/api/errors'
import { beginSession, clearSession, readTokenOwner, storeTokenOwner } from '@/api/session'
import { getUser } from '@/api/user'
import type { User } from '@/constants'
import { commonMessages, globalIntl, storeMessages } from '@/i18n'
import { alert } from '@/platform/alert'
import { crashlyticsInitialize } from '@/platform/crashReport/diagnosticLog'
import { requestLog } from '@/platform/http'
import { keyValue } from '@/platform/keyValue'
import { selectHasOfflineWork } from './offlineMode'
import { retryOfflineData } from './offlineReplay'
import { saveNow } from './saveNow'
import type { AppThunk } from './types'

export interface AuthState {
  /** Present means signed in. */
  user?: User
  /** The server that the user signed in to; with the user it tells whose waiting work is whose. */
  environment?: string
  /** When the app last went to the background, in milliseconds; 0 means none. */
  lastActiveTimestamp: number
}

const authInitialState: AuthState = { lastActiveTimestamp: 0 }

export const LOGIN = createAction('auth/LOGIN', (user: User, environment = '') => ({
  payload: user,
  meta: { environment },
}))
export const LOGOUT = createAction('auth/LOGOUT')
export const SET_USER = createAction<User>('auth/SET_USER')
export const setLastActiveTimestamp = createAction<number>('auth/SET_LAST_ACTIVE_TIMESTAMP')

export const authReducer = createReducer(authInitialState, (builder) =>
  builder
    .addCase(LOGIN, (state, { payload, meta }) => ({ ...state, user: payload, environment: meta.environment }))
    .addCase(SET_USER, (state, { payload }) => ({ ...state, user: payload }))
    .addCase(setLastActiveTimestamp, (state, { payload }) => ({ ...state, lastActiveTimestamp: payload }))
    .addCase(LOGOUT, () => authInitialState),
)

const nameSession = (user: User, environment = '') => `${user._id} ${environment}`

/** Whose requests the network log holds, once somebody has signed in since the app's start. */
let loggedSession = ''

/** Opens the session whose token the sign-in call left on the device. */
export const login = (): AppThunk<Promise<void>> => async (dispatch) => {
  beginSession()
  const user = await getUser()
  await crashlyticsInitialize(user)
  const environment = await getEnvironmentName()
  const session = nameSession(user, environment)
  await storeTokenOwner(session)
  // Kept for the same user: it may tell why the last session ended.
  if (session !== loggedSession) requestLog.clear()
  loggedSession = session
  dispatch(LOGIN(user, environment))
  void saveNow('auth')
}

/**
 * At the start: a change of user that could not be saved leaves the last user in the state beside the next one's
 * token, under which their work would go out.
 */
export const dropForeignSession = (): AppThunk<Promise<void>> => async (dispatch, getState) => {
  const { user, environment } = getState().auth
  const tokenOwner = await readTokenOwner()
  if (!user) return
  if (tokenOwner === null || tokenOwner === nameSession(user, environment)) return
  await dispatch(forceLogout()).catch(() => dispatch(LOGOUT()))
}

/** Form values that are remembered only until the user signs out. */
export const STICKY_CACHE_KEYS = ['create_variant_screen_last_location', 'print_form']

export async function clearStickyCacheOnLogout() {
  try {
    await keyValue.removeItems(STICKY_CACHE_KEYS)
  } catch {
    for (const key of STICKY_CACHE_KEYS) await keyValue.removeItem(key).catch(() => {})
  }
}

/** Signs out, unless work taken offline still has to be sent. What the service has refused waits for its owner. */
export const logout =
  (givesUpWork = false): AppThunk<Promise<void>> =>
  async (dispatch, getState) => {
    if (!selectHasOfflineWork(getState())) {
      // Whoever puts the device down believing that they are signed out leaves their account to the next one.
      return dispatch(forceLogout(givesUpWork)).catch((error) =>
        alert(globalIntl.formatMessage(commonMessages.somethingWentWrong), getErrorText(error)),
      )
    }
    alert(
      globalIntl.formatMessage(storeMessages.warning),
      globalIntl.formatMessage(storeMessages.offlineDataMustSync),
      [{ text: globalIntl.formatMessage(storeMessages.okay) }],
    )
    void dispatch(retryOfflineData())
  }

/** For a session that the server has ended already: work that waits stays on the device for its owner. */
export const forceLogout =
  (givesUpWork = false): AppThunk<Promise<void>> =>
  async (dispatch) => {
    await clearSession(givesUpWork)
    await keyValue.removeItem('tenant').catch(() => {}) // without its token the session cannot go on
    await clearStickyCacheOnLogout()
    dispatch(LOGOUT())
  }

export const selectUserId = ({ auth }: { auth: { user?: User | null } }) => auth.user?._id
