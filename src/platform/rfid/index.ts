/*
 * Gives the app the native RFID module, its events and the view that reports distances. The
 * answers handed over with the module's name cover questions, settings and calls that stop or
 * clear something. Calls that need a reader, such as `connect` and `startReading`, are left out of
 * them.
 */
import { createElement } from 'react'
import { DeviceEventEmitter, requireNativeComponent, UIManager } from 'react-native'
import { offerNativeModule } from '../nativeModule'
import type { AddReaderListener, Receiver as ReceiverView, RfidModule } from './types'

export { EventName } from './eventName'

const nothing = async () => {}

export const PellumoRFID = offerNativeModule<RfidModule>(
  'PellumoRFID',
  {
    getAvailableDevices: async () => [],
    isRFIDConnected: async () => false,
    isRFIDAlive: async () => false,
    disconnect: nothing,
    setMode: nothing,
    stopReading: nothing,
    clearSessionEpcs: nothing,
    removeEpcFromSessionEpcs: nothing,
    setIsScanAndConfirmTID: nothing,
    setEpcToRead: nothing,
    setTidToRead: nothing,
    setIsLocateTag: nothing,
    setIsLocateTagByTID: nothing,
    stopLocateTag: nothing,
  },
  'This build of the app has no RFID reader support.',
)

export const addReaderListener: AddReaderListener = (event, listener) => {
  const subscription = DeviceEventEmitter.addListener(event, listener)
  return () => subscription.remove()
}

const VIEW_NAME = 'Receiver'
type DistanceEvent = { nativeEvent: { distance: number | string } }
let NativeReceiver: ReturnType<typeof requireNativeComponent<{ onDistanceRead: (event: DistanceEvent) => void }>>

export const Receiver: ReceiverView = ({ onDistanceRead }) => {
  // Asking first lets a build without the view draw nothing, where creating the component would
  // fail.
  if (!UIManager.hasViewManagerConfig(VIEW_NAME)) return null
  // Created at the first render that needs it and then kept, because React Native throws when the
  // same view name is registered twice.
  NativeReceiver ??= requireNativeComponent(VIEW_NAME)
  return createElement(NativeReceiver, { onDistanceRead: ({ nativeEvent }) => onDistanceRead(nativeEvent.distance) })
}
