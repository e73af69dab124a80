/*
 * Tests that useAssociationReader passes on only whole read events, never a neighbour's tag left
 * over from an earlier one. The native module is replaced by stubs, and trigger pulls and reads
 * are sent as device events, so the real hook and scanner code run between them.
 */
import { act } from '@testing-library/react-native'
import { DeviceEventEmitter, NativeModules } from 'react-native'
import { openQuestion } from '@/platform/alert/questions'
import { renderScreen } from '@/testing/renderScreen'
import { settle } from '@/testing/steps'
import { wait } from '@/utils/wait'
import { useAssociationReader } from './useAssociationReader'

const [T1, T2, T3] = ['T1', 'T2', 'T3'].map((tid) => ({ data: `EPC-${tid}`, tid }))

const events: unknown[] = []
function ReaderScreen() {
  useAssociationReader((reads) => events.push(reads))
  return null
}

const pull = () => settle(() => DeviceEventEmitter.emit('onTriggerPressed'))
const read = (...reads: unknown[]) => settle(() => DeviceEventEmitter.emit('onRfidRead', reads))

beforeEach(() => {
  // Emptied in place, because ReaderScreen pushes into this same array.
  events.length = 0
  NativeModules.PellumoRFID = { stopReading: async () => {}, setMode: async () => {}, clearSessionEpcs: async () => {} }
})

test('what arrives right after the answer to a question, while the trigger is held, is no tag read alone', async () => {
  renderScreen(<ReaderScreen />)
  const end = openQuestion()
  await pull()
  await read(T1, T2)
  end()
  await read(T3)
  expect(events).toEqual([])
  await act(() => wait(200))
  await read(T1, T2, T3)
  expect(events).toEqual([[T1, T2, T3]])
})

// The clearing is held back, so T3 comes while the first reading is still ending and is dropped.
// Once the clearing has gone through, T1 alone counts as a whole event again.
test('a trigger pulled again before the reader has forgotten the last tags takes no neighbour alone', async () => {
  const waiting: (() => void)[] = []
  NativeModules.PellumoRFID.clearSessionEpcs = () => new Promise<void>((resolve) => waiting.push(resolve))
  renderScreen(<ReaderScreen />)
  await pull()
  await read(T1, T2)
  await pull()
  await read(T3)
  expect(events).toEqual([[T1, T2]])
  await settle(() => waiting.map((forget) => forget()))
  await pull()
  await read(T1)
  expect(events).toEqual([[T1, T2], [T1]])
})
