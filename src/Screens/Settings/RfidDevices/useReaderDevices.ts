/*
 * Keeps the reader list and connection in the app store and offers a refresh and a
 * connect-or-disconnect toggle. Focusing the screen starts a refresh, and the native disconnect
 * event clears the connected name. The busy name in the store works as a lock, so one toggle runs
 * at a time.
 */
import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useState } from 'react'
import { useIntl } from 'react-intl'
import { getErrorText } from '@/api/errors'
import type { RfidDevice } from '@/constants'
import { alert } from '@/platform/alert'
import { ReaderBarcodeBridge } from '@/platform/readerBarcode'
import { toast } from '@/platform/toast'
import { connectReader, getAvailableDevices, isReaderWorking, useRFIDScannerMode } from '@/scanning/readerDevices'
import { PellumoRFID, useRfidScanner } from '@/scanning/rfidScanner'
import { store, useAppDispatch, useAppSelector } from '@/store'
import { hasBluetoothPermission } from '@/store/permissions'
import { onConnectDevice, onDisconnectDevice, setIsConnectingDevice, updateDevices } from '@/store/rfid'
import { messages } from './messages'

/** The readers within reach, and the ways to connect and disconnect one. */
export function useReaderDevices() {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  const mode = useRFIDScannerMode()
  const devices = useAppSelector((state) => state.rfid.devices)
  const connectedDevice = useAppSelector((state) => state.rfid.connectedDevice)
  const isConnectingDevice = useAppSelector((state) => state.rfid.isConnectingDevice)
  const [isLoading, setIsLoading] = useState(false)

  useRfidScanner({ onRfidDisconnected: () => dispatch(onConnectDevice('')) })

  // Keeps its identity while dispatch does; otherwise the focus effect would start a new scan on
  // each render.
  const refresh = useCallback(async () => {
    setIsLoading(true)
    // A name left by an attempt that never ended would keep the rows disabled and make
    // toggleConnection return at once.
    dispatch(setIsConnectingDevice(null))
    try {
      // A working reader is left alone, along with the list; a scan is made only when none
      // answers.
      if (!(await isReaderWorking())) {
        dispatch(onConnectDevice(''))
        dispatch(updateDevices({ devices: await getAvailableDevices({ showPermissionError: true }), reset: true }))
      }
    } catch (error) {
      alert(getErrorText(error))
    } finally {
      dispatch(setIsConnectingDevice(null))
      setIsLoading(false)
    }
  }, [dispatch])

  useFocusEffect(
    useCallback(() => {
      // Deferred by a timer so that leaving the screen at once cancels the refresh before it
      // starts. One already running is not stopped.
      const start = setTimeout(refresh)
      return () => clearTimeout(start)
    }, [refresh]),
  )

  async function handleConnectToDevice(device: RfidDevice) {
    if (!(await hasBluetoothPermission())) return toast.error(formatMessage(messages.bluetoothPermissionRequired))
    try {
      await connectReader(device, mode)
      toast.success(formatMessage(messages.rfidDeviceReady, { deviceName: device.name }))
    } catch (error) {
      console.log('[handleConnectToDevice]', error)
      const text = getErrorText(error)
      // An error that yields no text is logged but not shown.
      if (text) alert(`[handleConnectToDevice]-${text}`)
    }
  }

  async function handleDisconnect({ name, isBarcodeAvailable }: RfidDevice) {
    try {
      await PellumoRFID.disconnect(name)
      // Skipped when the first disconnect throws.
      if (isBarcodeAvailable) await ReaderBarcodeBridge.disconnect(name)
    } catch (error) {
      console.log('[handleDisconnect]', error)
    } finally {
      // In the finally block, so the store is updated even when a native call fails.
      dispatch(onDisconnectDevice(name))
    }
  }

  async function toggleConnection(device: RfidDevice) {
    // Asked of the store itself: a second press can come before the buttons are drawn disabled.
    const state = store.getState().rfid
    if (state.isConnectingDevice) return
    // Taken before the first await, which leaves no gap for a second press.
    dispatch(setIsConnectingDevice(device.name))
    try {
      await (device.name === state.connectedDevice ? handleDisconnect(device) : handleConnectToDevice(device))
    } finally {
      // Frees the lock on each way out, including a permission check that rejects outside the
      // inner try.
      dispatch(setIsConnectingDevice(null))
    }
  }

  return { devices, connectedDevice, isConnectingDevice, isLoading, refresh, toggleConnection }
}
