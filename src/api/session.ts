import { secureStore } from '@/platform/secureStore'
import { AppConfig } from './AppConfig'

let sessionNumber = 0

/** Tells later whether the session of this moment still goes on. What was asked before a sign-out counts no more. */
export function rememberSession() {
  const remembered = sessionNumber
  return () => remembered === sessionNumber
}

/** Null without a session, and when the token cannot be read. */
export const readToken = () => secureStore.getItem(AppConfig.storeId).catch(() => null)

export const storeToken = (token: string) => secureStore.setItem(AppConfig.storeId, token).catch(() => {})

/** From here on, answers to what was asked before the sign-in count no more. */
export const beginSession = () => {
  sessionNumber++
}

export function clearSession() {
  sessionNumber++
  return secureStore.removeItem(AppConfig.storeId)
}
