/*
 * Passes what the device event `onScan` carries to the listener until the returned function is
 * called.
 */
import { DeviceEventEmitter } from 'react-native'
import type { OnIntentScan } from './types'

export const onIntentScan: OnIntentScan = (listener) => {
  const subscription = DeviceEventEmitter.addListener('onScan', listener)
  return () => subscription.remove()
}
