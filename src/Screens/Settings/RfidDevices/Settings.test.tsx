/*
 * Runs the reader screen against a fake native module and follows one story from a stale store to
 * a final disconnect. The steps share the store and the fake's state, so their order matters.
 */
import { act, fireEvent, screen, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter, NativeModules } from 'react-native'
import { onToast } from '@/platform/toast'
import { renderScreen } from '@/testing/renderScreen'
import { Settings } from './Settings'

// Permission is granted throughout, so pressing a row goes straight on to connecting.
jest.mock('@/store/permissions', () => ({ hasBluetoothPermission: async () => true }))

/**
 * Name of the reader the fake holds; empty means none.
 */
let connected = ''
const reader = {
  getAvailableDevices: async () => [{ name: 'R1', address: '00:01' }, { name: 'R2' }],
  isRFIDConnected: async () => !!connected,
  isRFIDAlive: async () => !!connected,
  connect: jest.fn(async (name: string) => {
    connected = name
  }),
  disconnect: jest.fn(async () => {
    connected = ''
  }),
  getReaderConfig: async () => ({ power: { min: 0, max: 270 }, currentPower: [100] }),
  clearSessionEpcs: async () => {},
}
NativeModules.PellumoRFID = reader
const toasts: string[] = []
onToast(({ title }) => toasts.push(title))

test('readers are listed, one is connected at a time, lost and disconnected', async () => {
  // Starts with a reader that is gone and a connection never finished; the refresh on focus must
  // clear both.
  const { store } = renderScreen(<Settings {...({} as any)} />, {
    state: { rfid: { connectedDevice: 'GONE', isConnectingDevice: 'GONE' } },
  })
  const press = (name: string) => fireEvent.press(screen.getByTestId(`zebra-device-${name}`))
  await screen.findByText('Available devices')
  expect(screen.getByText('No device connected')).toBeOnTheScreen()

  // Two presses with no wait between them: the second must be ignored, so just R1 is connected.
  press('R1')
  press('R2')
  await waitFor(() => expect(toasts).toEqual(['RFID Device ready - R1']))
  expect(reader.connect.mock.calls).toEqual([['R1', 'epc']])
  expect(screen.getByText('RFID Connected')).toBeOnTheScreen()
  expect(screen.queryByTestId('zebra-refresh')).toBeNull()

  // The loss is announced by event alone, and the screen must follow it.
  act(() => {
    DeviceEventEmitter.emit('onRfidDisconnected')
  })
  expect(screen.getByText('No device connected')).toBeOnTheScreen()
  press('R2')
  await screen.findByText('RFID Connected')
  press('R2')
  await screen.findByText('No device connected')
  expect(reader.disconnect).toHaveBeenCalledWith('R2')
  await waitFor(() => expect(store.getState().rfid).toMatchObject({ connectedDevice: '', isConnectingDevice: null }))
})
