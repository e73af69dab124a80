import { createListeners } from '@/platform/listeners'
import { secureStore } from '@/platform/secureStore'
import { AppConfig } from './AppConfig'

let sessionNumber = 0
let hasEnded = false
const changes = createListeners<void>()

/** Calls the listener when the session of this moment is over. Returns the function that removes it. */
export const onSessionChange = changes.add

/** From a sign-out to the next sign-in. */
export const isBetweenSessions = () => hasEnded

/** Tells later whether the session of this moment still goes on. What was asked before a sign-out counts no more. */
export function rememberSession() {
  const remembered = sessionNumber
  return () => remembered === sessionNumber
}

/** Null without a session, and when the token cannot be read. */
export const readToken = () => secureStore.getItem(AppConfig.storeId).catch(() => null)

export const storeToken = (token: string) => secureStore.setItem(AppConfig.storeId, token).catch(() => {})

function changeSession(isEnd: boolean) {
  sessionNumber++
  hasEnded = isEnd
  changes.tell()
}

/** From here on, answers to what was asked before the sign-in count no more. */
export const beginSession = () => changeSession(false)

export async function clearSession() {
  changeSession(true)
  try {
    await secureStore.removeItem(AppConfig.storeId)
  } catch (error) {
    beginSession() // the token is still there, and its user stays signed in
    throw error
  }
}
