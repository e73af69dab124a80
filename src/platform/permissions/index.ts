// biome-ignore lint/correctness/useReactNativePlatformComponents: this file is the Android side
import { NativeModules, type Permission, PermissionsAndroid, Platform } from 'react-native'
import { alert } from '../alert'
import { createTurns } from '../turns'
import type { IsPermitted, PermissionName, PermissionResult, Rationale, RequestPermission } from './types'

const FINE = 'android.permission.ACCESS_FINE_LOCATION'
const COARSE = 'android.permission.ACCESS_COARSE_LOCATION'

/** Before its `since` (an API level) a permission does not exist, and asking for it would count as refused. */
const permissions: Record<PermissionName, { id: Permission; since?: number }> = {
  bluetoothConnect: { id: 'android.permission.BLUETOOTH_CONNECT', since: 31 },
  bluetoothScan: { id: 'android.permission.BLUETOOTH_SCAN', since: 31 },
  notifications: { id: 'android.permission.POST_NOTIFICATIONS', since: 33 },
  camera: { id: 'android.permission.CAMERA' },
  location: { id: FINE },
}
const results: Record<string, PermissionResult> = { granted: 'granted', denied: 'denied', never_ask_again: 'blocked' }

/** The toolkit would show the reason itself, past the other alerts, and lose it when the screen goes off. */
async function agreesTo(id: Permission, { title, message, ...buttons }: Rationale) {
  if (!(await NativeModules.PermissionsAndroid.shouldShowRequestPermissionRationale(id))) return true
  return new Promise<boolean>((answer) => {
    const refusals = [buttons.buttonNeutral, buttons.buttonNegative].filter((text) => text !== undefined)
    alert(title, message, [
      ...refusals.map((text) => ({ text, onPress: () => answer(false) })),
      { text: buttons.buttonPositive, onPress: () => answer(true) },
    ])
  })
}

/** Android 12 ignores a request for the fine location alone. */
async function askForLocation(): Promise<PermissionResult> {
  const answers = await PermissionsAndroid.requestMultiple([FINE, COARSE])
  if (answers[FINE] !== 'granted' && answers[COARSE] === 'granted') return 'limited'
  return results[answers[FINE]] ?? 'denied'
}

const ask: RequestPermission = async (name, rationale) => {
  const { id, since = 0 } = permissions[name]
  if (Number(Platform.Version) < since) return 'unavailable'
  if (rationale && !(await agreesTo(id, rationale))) return 'denied'
  return name === 'location' ? askForLocation() : (results[await PermissionsAndroid.request(id)] ?? 'denied')
}

// Even a request that shows nothing takes the app out of the foreground and back. Whoever asks on each return to it, as
// the reader's reconnect does, would ask for ever.
const BLOCKED_FOR_MS = 3000
const justBlocked = new Set<PermissionName>()

const inTurn = createTurns()

/** One at a time: while a question is open, Android refuses a second unasked, and that answer may never arrive. */
export const request: RequestPermission = (name, rationale) =>
  inTurn(async () => {
    if (justBlocked.has(name)) return 'blocked'
    const result = await ask(name, rationale)
    if (result === 'blocked') {
      justBlocked.add(name)
      setTimeout(() => justBlocked.delete(name), BLOCKED_FOR_MS)
    }
    return result
  })

export const isPermitted: IsPermitted = (name) => PermissionsAndroid.check(permissions[name].id)
