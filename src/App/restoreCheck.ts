import { isAwayTooLong } from '@/Components/InactivityDetector/awayTime'
import { crashlyticsLog } from '@/platform/crashReport/diagnosticLog'
import type { store as appStore } from '@/store'
import { logout } from '@/store/auth'

/** Signs out a user whose auto-logout period ran out while the app was closed. */
export async function signOutIfAway(store: Pick<typeof appStore, 'getState' | 'dispatch'>, now = Date.now()) {
  try {
    const state = store.getState()
    crashlyticsLog('[onBeforeLift]')
    if (!state.auth.user || !isAwayTooLong(state, now)) return
    await store.dispatch(logout())
    crashlyticsLog('[onBeforeLift] logout dispatched')
  } catch (error) {
    console.log('[onBeforeLift] error', error)
  }
}
