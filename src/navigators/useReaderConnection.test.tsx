/*
 * Runs the hook in an empty component against a fake native reader module, and watches the store
 * and the toasts. The fake says it is connected but not alive, so the hook finds no working reader
 * and goes looking for the last one among R1 and R2.
 */
import { act, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter, NativeModules } from 'react-native'
import type { Application, User } from '@/constants'
import { onToast } from '@/platform/toast'
import { rfidInitialState } from '@/store/rfid'
import { renderScreen } from '@/testing/renderScreen'
import { useReaderConnection } from './useReaderConnection'

const reader = {
  getAvailableDevices: jest.fn(async () => [
    { name: 'R1', address: '00:01' },
    { name: 'R2', address: '00:02' },
  ]),
  isRFIDConnected: jest.fn(async () => true),
  isRFIDAlive: jest.fn(async () => false),
  connect: jest.fn(async () => {}),
  disconnect: jest.fn(async () => {}),
  getReaderConfig: jest.fn(async () => ({ power: { min: 0, max: 270 }, currentPower: [270] })),
}
NativeModules.PellumoRFID = reader

beforeEach(() => jest.spyOn(console, 'log').mockImplementation(() => {}))
/**
 * One list serves both tests, since the listener is added once for the module; `start` empties it.
 */
const toasts: string[] = []
onToast(({ title }) => toasts.push(title))

function Watched() {
  useReaderConnection()
  return null
}

/**
 * The store begins with the reader still marked as connected, as if it had fallen silent
 * unnoticed.
 */
const start = (lastConnectedDevice: string) => {
  toasts.length = 0
  reader.connect.mockClear()
  return renderScreen(<Watched />, {
    state: {
      auth: { user: { _id: 'u1' } as User },
      application: { data: {} as Application },
      rfid: { ...rfidInitialState, connectedDevice: lastConnectedDevice, lastConnectedDevice },
    },
  }).store
}

test('a reader that stopped answering is connected again, and its leaving is told', async () => {
  const store = start('R2')
  await waitFor(() => expect(toasts).toEqual(['RFID Device ready - R2']))
  expect(reader.connect).toHaveBeenCalledWith('R2', 'epc')
  expect(store.getState().rfid.connectedDevice).toBe('R2')

  // Only R2 leaves the list; R1 stays available.
  act(() => DeviceEventEmitter.emit('onDisappeared', { name: 'R2' }))
  expect(toasts.at(-1)).toBe('RFID Device dettached - R2')
  expect(store.getState().rfid).toMatchObject({ connectedDevice: '', devices: [{ name: 'R1' }] })
})

test('a reader that is gone stays away without a word', async () => {
  const store = start('R3')
  // The list is stored after the connected name was cleared, so once it has two entries the checks
  // below see the outcome.
  await waitFor(() => expect(store.getState().rfid.devices).toHaveLength(2))
  expect(store.getState().rfid.connectedDevice).toBe('')
  expect(reader.connect).not.toHaveBeenCalled()
  expect(toasts).toEqual([])
})
