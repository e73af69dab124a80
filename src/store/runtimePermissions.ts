import { request } from '@/platform/permissions'
import type { Rationale } from '@/platform/permissions/types'

/** Devices before Android 12 have no Bluetooth permissions; "unavailable" then means allowed. */
export async function askForBluetooth() {
  const results = [await request('bluetoothConnect'), await request('bluetoothScan')]
  return results.every((result) => result === 'granted' || result === 'unavailable')
}

export const hasLocationPermission = async (rationale?: Rationale) =>
  (await request('location', rationale)) === 'granted'
