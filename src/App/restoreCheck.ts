import { crashlyticsLog } from '@/platform/crashReport/diagnosticLog'
import type { store as appStore } from '@/store'
import { logout } from '@/store/auth'

/** Signs out a user whose auto-logout period ran out while the app was closed. */
export async function signOutIfAway(store: Pick<typeof appStore, 'getState' | 'dispatch'>, now = Date.now()) {
  try {
    const { auth, userSettings } = store.getState()
    const limitMs = (userSettings.data?.appAutoLogout || 0) * 60_000
    const last = auth.lastActiveTimestamp || 0
    crashlyticsLog('[onBeforeLift]')
    if (!auth.user || !limitMs || last <= 0 || now - last < limitMs) return
    await store.dispatch(logout())
    crashlyticsLog('[onBeforeLift] logout dispatched')
  } catch (error) {
    console.log('[onBeforeLift] error', error)
  }
}
