import type { RootState } from '@/store'

/** The length of the countdown; the watch for touches ends by as much before the user's auto-logout period. */
export const TIMEOUT_SECONDS = 30

/** The user's auto-logout period; 0 means that nobody is ever signed out for being away. */
export const getPeriodMs = ({ userSettings }: Pick<RootState, 'userSettings'>) =>
  (userSettings.data?.appAutoLogout || 0) * 60_000

/** The app went to the background at least a whole period ago. */
export function isAwayTooLong(state: Pick<RootState, 'auth' | 'userSettings'>, now: number) {
  const periodMs = getPeriodMs(state)
  const { lastActiveTimestamp } = state.auth
  return periodMs > 0 && lastActiveTimestamp > 0 && now - lastActiveTimestamp >= periodMs
}
