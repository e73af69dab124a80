/*
 * Offers the native barcode engine module under its name, along with answers that list no engine
 * and let a disconnect pass, and hands on the scans that arrive as device events.
 */
import { DeviceEventEmitter } from 'react-native'
import { offerNativeModule } from '../nativeModule'
import type { OnBarcodeRead, ReaderBarcodeModule } from './types'

export const ReaderBarcodeBridge = offerNativeModule<ReaderBarcodeModule>(
  'ReaderBarcodeBridge',
  { getAvailableDevices: async () => [], disconnect: async () => {} },
  'This build of the app cannot use the barcode engine of a reader.',
)

export const onBarcodeRead: OnBarcodeRead = (listener) => {
  const subscription = DeviceEventEmitter.addListener('onBarcodeRead', listener)
  return () => subscription.remove()
}
