import { isAction, type Middleware } from '@reduxjs/toolkit'
import { NO_SESSION_TEXT } from '@/api/errors'
import { clearSession } from '@/api/session'
import { alert } from '@/platform/alert'
import { createListeners } from '@/platform/listeners'
import { LOGIN, LOGOUT } from './auth'

/** When a failure says that the server knows the session no more, the user is signed out and told so. */
export const failureMiddleware: Middleware = () => {
  // All that the menu asks for fails by the same cause, some of it while the token is being removed.
  let ending: Promise<unknown> | undefined
  return (next) => (action) => {
    if (!isAction(action)) return next(action)
    const payload = (action as { payload?: unknown }).payload
    if (typeof payload === 'string' && payload.includes(NO_SESSION_TEXT)) {
      ending ??= clearSession()
        .catch(() => {})
        .then(() => {
          ending = undefined
          alert(payload)
          return next(LOGOUT())
        })
      return ending
    }
    if (/._FAILURE/.test(action.type)) console.log(payload)
    return next(action)
  }
}

type SessionAction = 'auth/LOGIN' | 'auth/LOGOUT'
const sessionActions = createListeners<SessionAction>()

/** Calls the listener once for each sign-in and sign-out, whoever sent it. Returns the function that removes it. */
export const onSessionAction = sessionActions.add

export const sessionMiddleware: Middleware = () => (next) => (action) => {
  const result = next(action)
  if (LOGIN.match(action) || LOGOUT.match(action)) sessionActions.tell(action.type)
  return result
}
