import { DeviceEventEmitter, NativeModules } from 'react-native'
import { renderScreen } from '@/testing/renderScreen'
import { settle } from '@/testing/steps'
import { useAssociationReader } from './useAssociationReader'

const [T1, T2, T3] = ['T1', 'T2', 'T3'].map((tid) => ({ data: `EPC-${tid}`, tid }))

const events: unknown[] = []
function ReaderScreen() {
  useAssociationReader((reads) => events.push(reads))
  return null
}

test('a trigger pulled again before the reader has forgotten the last tags takes no neighbour alone', async () => {
  const waiting: (() => void)[] = []
  NativeModules.PellumoRFID = {
    stopReading: async () => {},
    setMode: async () => {},
    clearSessionEpcs: () => new Promise<void>((resolve) => waiting.push(resolve)),
  }
  renderScreen(<ReaderScreen />)
  const pull = () => settle(() => DeviceEventEmitter.emit('onTriggerPressed'))
  const read = (...reads: unknown[]) => settle(() => DeviceEventEmitter.emit('onRfidRead', reads))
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
