import { createListeners } from '../listeners'
import type { AppState, GetAppState, OnAppStateChange } from './types'

const changes = createListeners<AppState>()
let isSentAway = false
let last: AppState = 'active'

export const getAppState: GetAppState = () => (isSentAway || document.hidden ? 'background' : 'active')
export const onAppStateChange: OnAppStateChange = changes.add

function tellChange() {
  const state = getAppState()
  if (state === last) return
  last = state
  changes.tell(state)
}

// Closing or reloading the page hides it too, so what is saved on the way to the background is saved then.
document.addEventListener('visibilitychange', tellChange)

/** Plays leaving the app and returning to it. */
export function sendAway(isAway: boolean) {
  isSentAway = isAway
  tellChange()
}
