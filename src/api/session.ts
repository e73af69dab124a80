import { forgetCookies } from '@/platform/http'
import { createListeners } from '@/platform/listeners'
import { secureStore } from '@/platform/secureStore'
import { AppConfig } from './AppConfig'

let sessionNumber = 0
let hasEnded = false
let isWorkGivenUp = false
const changes = createListeners<void>()

/** Calls the listener when the session of this moment is over. Returns the function that removes it. */
export const onSessionChange = changes.add

/** From a sign-out to the next sign-in. */
export const isBetweenSessions = () => hasEnded

/** The user has signed out after reading what that costs: what a screen still holds is not kept for them. */
export const wasWorkGivenUp = () => isWorkGivenUp

/** Tells later whether the session of this moment still goes on. What was asked before a sign-out counts no more. */
export function rememberSession() {
  const remembered = sessionNumber
  return () => remembered === sessionNumber
}

/** Null without a session, and when the token cannot be read. */
export const readToken = () => secureStore.getItem(AppConfig.storeId).catch(() => null)

export const storeToken = (token: string) => secureStore.setItem(AppConfig.storeId, token).catch(() => {})

const TOKEN_OWNER_KEY = '@session_owner'

/** Whose the token is, kept beside it; empty for nobody's. */
export const storeTokenOwner = (owner: string) => secureStore.setItem(TOKEN_OWNER_KEY, owner).catch(() => {})

/** Null when that is not known. */
export const readTokenOwner = () => secureStore.getItem(TOKEN_OWNER_KEY).catch(() => null)

/** From here on, answers to what was asked before the sign-in count no more. */
export function beginSession() {
  sessionNumber++
  hasEnded = false
  changes.tell()
}

let lastEnd: Promise<unknown> = Promise.resolve()

/**
 * Settles once a sign-out that has begun is through, or has failed. Only then can a caller tell that its work has to wait
 * for its owner.
 */
export const whenSignedOut = () => lastEnd

/** Fails when the token cannot be removed; the session then goes on. */
export function clearSession(givesUpWork = false) {
  const end = endSession(givesUpWork)
  lastEnd = end.catch(() => {})
  return end
}

/** Sends nothing: requests wait for it. */
async function endSession(givesUpWork: boolean) {
  sessionNumber++
  await secureStore.removeItem(AppConfig.storeId)
  isWorkGivenUp = givesUpWork
  await storeTokenOwner('')
  forgetCookies()
  hasEnded = true
  changes.tell()
}
