import { getErrorText } from '@/api/errors'
import { alert } from '@/platform/alert'
import { store } from '.'
import { askForBluetooth } from './runtimePermissions'

export { hasLocationPermission } from './runtimePermissions'

/** False at once for the tenant that uses no Bluetooth readers; otherwise the user is asked. */
export async function hasBluetoothPermission() {
  if (store.getState().application.data?.isQvra) return false
  try {
    return await askForBluetooth()
  } catch (error) {
    alert(`err:hasBluetoothPermission() -- ${getErrorText(error)}`)
    return false
  }
}
