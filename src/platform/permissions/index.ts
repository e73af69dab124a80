// biome-ignore lint/correctness/useReactNativePlatformComponents: this file is the Android side
import { type Permission, PermissionsAndroid, Platform } from 'react-native'
import type { PermissionName, PermissionResult, RequestPermission } from './types'

const systemNames: Record<PermissionName, Permission> = {
  bluetoothConnect: 'android.permission.BLUETOOTH_CONNECT',
  bluetoothScan: 'android.permission.BLUETOOTH_SCAN',
  location: 'android.permission.ACCESS_FINE_LOCATION',
  camera: 'android.permission.CAMERA',
}
const results: Record<string, PermissionResult> = { granted: 'granted', denied: 'denied', never_ask_again: 'blocked' }

export const request: RequestPermission = async (name, rationale) => {
  // Before Android 12 Bluetooth needs no permission, and asking for one counts as refused.
  if (name.startsWith('bluetooth') && Number(Platform.Version) < 31) return 'unavailable'
  return results[await PermissionsAndroid.request(systemNames[name], rationale)] ?? 'denied'
}
