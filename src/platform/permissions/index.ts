// biome-ignore lint/correctness/useReactNativePlatformComponents: this file is the Android side
import { Alert, NativeModules, type Permission, PermissionsAndroid, Platform } from 'react-native'
import { createTurns } from '../turns'
import type { PermissionName, PermissionResult, Rationale, RequestPermission } from './types'

const FINE = 'android.permission.ACCESS_FINE_LOCATION'
const COARSE = 'android.permission.ACCESS_COARSE_LOCATION'

/** Before its `since` (an API level) a permission does not exist, and asking for it would count as refused. */
const permissions: Record<Exclude<PermissionName, 'location'>, { id: Permission; since?: number }> = {
  bluetoothConnect: { id: 'android.permission.BLUETOOTH_CONNECT', since: 31 },
  bluetoothScan: { id: 'android.permission.BLUETOOTH_SCAN', since: 31 },
  notifications: { id: 'android.permission.POST_NOTIFICATIONS', since: 33 },
  camera: { id: 'android.permission.CAMERA' },
}
const results: Record<string, PermissionResult> = { granted: 'granted', denied: 'denied', never_ask_again: 'blocked' }

const agreesTo = ({ title, message, buttonPositive, buttonNegative }: Rationale) =>
  new Promise<boolean>((answer) => {
    const no = buttonNegative ? [{ text: buttonNegative, onPress: () => answer(false) }] : []
    Alert.alert(title, message, [...no, { text: buttonPositive, onPress: () => answer(true) }], {
      onDismiss: () => answer(false),
    })
  })

/** Android 12 ignores a request for the fine location alone. A request for two has no rationale of its own. */
async function askForLocation(rationale?: Rationale): Promise<PermissionResult> {
  const isSecondTime = rationale && (await NativeModules.PermissionsAndroid.shouldShowRequestPermissionRationale(FINE))
  if (isSecondTime && !(await agreesTo(rationale))) return 'denied'
  const answers = await PermissionsAndroid.requestMultiple([FINE, COARSE])
  if (answers[FINE] !== 'granted' && answers[COARSE] === 'granted') return 'limited'
  return results[answers[FINE]] ?? 'denied'
}

const ask: RequestPermission = async (name, rationale) => {
  if (name === 'location') return askForLocation(rationale)
  const { id, since = 0 } = permissions[name]
  if (Number(Platform.Version) < since) return 'unavailable'
  return results[await PermissionsAndroid.request(id, rationale)] ?? 'denied'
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
