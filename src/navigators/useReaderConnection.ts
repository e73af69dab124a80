/*
 * Runs two effects while a user is signed in. The first looks for a working reader and, if there
 * is none, refreshes the device list and reconnects the last one used; the second listens for a
 * reader that disappears. Both write to the `rfid` part of the store, and changes there of the
 * last device start the first effect again.
 */
import { useEffect } from 'react'
import { useIntl } from 'react-intl'
import type { RfidDevice } from '@/constants'
import { toast } from '@/platform/toast'
import {
  getAvailableDevices,
  isReaderWorking,
  reconnectOnce,
  reconnectReader,
  useRFIDScannerMode,
} from '@/scanning/readerDevices'
import { addReaderListener, EventName, PellumoRFID } from '@/scanning/rfidScanner'
import { useAppDispatch, useAppSelector } from '@/store'
import { onConnectDevice, onDisconnectDevice, updateDevices } from '@/store/rfid'
import { readerMessages } from './messages'

/** Keeps the handheld reader connected for as long as a user is signed in, and tells when it comes and goes. */
export function useReaderConnection() {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  // Reduced to a boolean, so a changed user record does not restart the effects.
  const isSignedIn = useAppSelector((state) => !!state.auth.user)
  const application = useAppSelector((state) => state.application.data)
  const lastConnectedDevice = useAppSelector((state) => state.rfid.lastConnectedDevice)
  const mode = useRFIDScannerMode()

  // Home fetches the application record whenever it comes into view, so this looks after the reader each time.
  useEffect(() => {
    if (!isSignedIn || !application) return
    const checkForRfidDevices = async () => {
      if (await isReaderWorking()) return
      // The stored name is stale once the reader has stopped working. It stays empty unless a
      // reconnection succeeds.
      dispatch(onConnectDevice(''))
      const devices = await getAvailableDevices()
      dispatch(updateDevices({ devices, reset: true }))
      // The name comes from the render that started this effect, so the dispatches above don't
      // change it. If R3 was last and only R1 and R2 are there, nothing is connected and no toast
      // appears.
      const last = devices.find(({ name }) => name === lastConnectedDevice)
      if (!last) return
      try {
        await reconnectReader(last, mode)
        toast.success(formatMessage(readerMessages.deviceReady, { deviceName: last.name }))
      } catch (error) {
        console.log('[checkForRfidDevices]-Auto Connect', error)
      }
    }
    // A failed connection is caught inside; what arrives here is a failure of the steps before it.
    reconnectOnce(checkForRfidDevices).catch((error) => console.log('Routes [checkForRfidDevices]', error))
  }, [isSignedIn, application, mode, lastConnectedDevice, dispatch, formatMessage])

  useEffect(() => {
    if (!isSignedIn) return
    // The returned function is the effect's cleanup, so the listener goes at sign-out.
    return addReaderListener(EventName.onDisappeared, (device) => {
      const { name } = device
      console.log('onDisappeared')
      toast.error(formatMessage(readerMessages.deviceDetached, { deviceName: name }))
      dispatch(updateDevices({ devices: [device as RfidDevice], reset: false, isAttached: false }))
      dispatch(onDisconnectDevice(name))
      PellumoRFID.disconnect(name).catch(() => {}) // it is gone already
    })
  }, [isSignedIn, dispatch, formatMessage])
}
