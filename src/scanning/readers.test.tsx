/*
 * Runs the scanning hooks and reader functions against two fake native modules, with the real
 * store in between. What the reader would report is sent as device events, and the outcome is read
 * from the calls on the fakes, the store, the toasts and the arrays that the small screens below
 * fill. The fakes, `toasts`, `tags` and `codes` are shared by the whole file: the first two are
 * cleared before each test, while a test that needs `codes` empty clears it after drawing its
 * screen.
 */
import { act, render, waitFor } from '@testing-library/react-native'
import { DeviceEventEmitter, NativeModules } from 'react-native'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import { openQuestion } from '@/platform/alert/questions'
import * as appState from '@/platform/appState'
import { onToast } from '@/platform/toast'
import { type RootState, store } from '@/store'
import { onConnectDevice, rfidInitialState, updateDevices, updatePowerSettings } from '@/store/rfid'
import { renderScreen, setState } from '@/testing/renderScreen'
import { scan } from '@/testing/steps'
import { wait } from '@/utils/wait'
import { useBarcodeScanner } from './barcodeInput'
import { noteLocation } from './locationLabel'
import { connectReader, getAvailableDevices } from './readerDevices'
import { adjustRFIDPower } from './readerPower'
import { useRfidScanner } from './rfidScanner'
import { useRFIDScanner } from './useRFIDScanner'

jest.mock('@/store/permissions', () => ({ hasBluetoothPermission: async () => true }))

/**
 * Has the address that the fake barcode engine lists as well, so this reader gets the engine mark
 * and "R2" does not.
 */
const READER = { name: 'R1', address: '00:01' }
const reader = {
  getAvailableDevices: jest.fn(async () => [READER, { name: 'R2', address: '00:02' }]),
  isRFIDConnected: jest.fn(async () => true),
  isRFIDAlive: jest.fn(async () => true),
  connect: jest.fn(async () => {}),
  disconnect: jest.fn(async () => {}),
  getReaderConfig: jest.fn(async () => ({ power: { min: 0, max: 270 }, currentPower: [270] })),
  setPower: jest.fn(async () => {}),
  clearSessionEpcs: jest.fn(async () => {}),
  startReading: jest.fn(async () => {}),
  stopReading: jest.fn(async () => {}),
  setMode: jest.fn(async () => {}),
}
const barcodeEngine = {
  getAvailableDevices: jest.fn(async () => [{ address: '00:01' }]),
  connect: jest.fn(async () => {}),
  disconnect: jest.fn(async () => {}),
}
// Imports run before this line, so the fakes are in place once a test calls the reader, but not
// yet while the modules load.
NativeModules.PellumoRFID = reader
NativeModules.ReaderBarcodeBridge = barcodeEngine

const toasts: string[] = []
onToast(({ title }) => toasts.push(title))

beforeEach(() => {
  // Forgets the calls but keeps the default answers given to `jest.fn`, so each test begins with a
  // reader that is connected and alive.
  jest.clearAllMocks()
  // Emptied in place, because the listener above was registered once and goes on pushing into this
  // same array.
  toasts.length = 0
  jest.spyOn(console, 'log').mockImplementation(() => {})
})

function TagScreen({ onScan }: { onScan: () => void }) {
  useRfidScanner({ onItemsScan: onScan })
  return null
}

const tags: unknown[] = []
function TagListScreen() {
  useRFIDScanner({ onRfidScan: (reads) => tags.push(...reads), isList: true, processName: 'search' })
  return null
}

/**
 * Set on each draw, so that a test can press the button from outside the component.
 */
let toggleReader: () => Promise<void>
function ReadingScreen() {
  toggleReader = useRFIDScanner({ onRfidScan: () => {} }).toggleReader
  return null
}

const codes: unknown[] = []
function CodeScreen() {
  useBarcodeScanner((code) => codes.push(code))
  return null
}
function ListScreen() {
  const takeCode = (code: string) => {
    // Stands for a code whose handling fails, to show what becomes of the scans queued behind it.
    if (code === 'UNREADABLE') throw new Error('No such code')
    codes.push(code)
  }
  useBarcodeScanner(takeCode, { isList: true })
  return null
}
function SearchedListScreen() {
  useBarcodeScanner(() => {}) // the search bar's
  return <ListScreen />
}

/**
 * Lays the given values over the initial reader state, so that power settings of an earlier test
 * do not linger.
 */
const withRfid = (rfid: Partial<RootState['rfid']>) => setState({ rfid: { ...rfidInitialState, ...rfid } })

test('readers are listed with a mark for their barcode engine', async () => {
  expect(await getAvailableDevices()).toEqual([
    { ...READER, isBarcodeAvailable: true },
    { name: 'R2', address: '00:02', isBarcodeAvailable: false },
  ])
})

describe('reader power', () => {
  const readerConfig = { power: { min: 0, max: 270 }, currentPower: [] }
  // Power is the percentage of the maximum 270: 50% gives 135 and 5% gives 13.5. Without auto gain
  // the `search` value is ignored and a `main` of 0 is kept, as only a missing one falls back to
  // 100. With auto gain a process at 0 counts as not set and gets 100%, hence 270.
  test.each([
    ['one power for all', { powerSettings: { main: 50, search: 5 } }, 135, 'RFID power updated to 135 dBm'],
    ['a default of 0', { powerSettings: { main: 0 } }, 0, 'RFID power updated to 0 dBm'],
    ['auto gain, unrounded', { autoGain: true, powerSettings: { search: 5 } }, 13.5, 'Auto Gain (5%)'],
    ['auto gain, a process at 0', { autoGain: true, powerSettings: { search: 0 } }, 270, 'Auto Gain (100%)'],
  ])('%s', async (_case, rfid, power, message) => {
    withRfid({ readerConfig, ...rfid })
    await adjustRFIDPower('search')
    expect(reader.setPower).toHaveBeenCalledWith(power)
    expect(toasts).toEqual([message])
    expect(store.getState().rfid.currentPower).toBe(power)
  })

  // `connectReader` does not wait for the range itself. `adjustRFIDPower` has to await it, or it
  // would work with the stale maximum and set 100 instead of 270.
  test('follows the range of the reader that was just connected', async () => {
    withRfid({ readerConfig: { power: { min: 0, max: 100 }, currentPower: [] } })
    await connectReader(READER, 'epc')
    await adjustRFIDPower('search')
    expect(reader.setPower.mock.calls).toEqual([[270]])
  })

  test('is set anew when the reader comes back beneath a screen', async () => {
    const powerSettings = { main: 10 }
    renderScreen(<TagListScreen />, { state: { rfid: { readerConfig, connectedDevice: 'R1', powerSettings } } })
    await waitFor(() => expect(reader.setPower).toHaveBeenCalledTimes(1))
    await act(() => connectReader(READER, 'epc'))
    // 10% of 270, once on the way in and once after the reconnect. The screen is not drawn anew by
    // the test, and the reader's name stays "R1".
    await waitFor(() => expect(reader.setPower.mock.calls).toEqual([[27], [27]]))
  })

  test('stays as it is without a known range, without a reader, and when the reader refuses', async () => {
    withRfid({ readerConfig: undefined })
    await adjustRFIDPower('search')
    // Only auto gain asks whether a reader is connected, so this answer is used up by the second
    // call and not by the first, which returns for want of a range.
    reader.isRFIDConnected.mockResolvedValueOnce(false)
    withRfid({ readerConfig, autoGain: true })
    await adjustRFIDPower('search')
    expect(reader.setPower).not.toHaveBeenCalled()
    reader.setPower.mockRejectedValueOnce(new Error('busy'))
    withRfid({ readerConfig })
    await adjustRFIDPower('search')
    expect(toasts).toEqual([])
  })
})

test('a reset restores the percentages only; a lost reader is still the last one', () => {
  withRfid({ autoGain: true })
  store.dispatch(updatePowerSettings({ search: 50 }))
  store.dispatch(onConnectDevice('R1'))
  // An empty name means that no reader is connected. It must not overwrite the last one, which the
  // automatic reconnect goes by.
  store.dispatch(onConnectDevice(''))
  store.dispatch({ type: 'userSettings/RESET_USER_SETTINGS' })
  expect(store.getState().rfid).toMatchObject({
    autoGain: true,
    powerSettings: rfidInitialState.powerSettings,
    connectedDevice: '',
    lastConnectedDevice: 'R1',
  })
})

test('a reader that appears or goes is added or removed once, by name', () => {
  withRfid({ devices: [READER] })
  const names = () => store.getState().rfid.devices.map(({ name }) => name)
  // "R3" is missing from the names below: of an update that adds readers, only the first is taken.
  store.dispatch(updateDevices({ devices: [{ name: 'R2' }, { name: 'R3' }], isAttached: true }))
  store.dispatch(updateDevices({ devices: [{ name: 'R2' }], isAttached: true }))
  expect(names()).toEqual(['R1', 'R2'])
  store.dispatch(updateDevices({ devices: [{ name: 'R1' }], isAttached: false }))
  // A name that is not listed must remove nothing; a splice at index -1 would take "R2" out.
  store.dispatch(updateDevices({ devices: [{ name: 'R9' }], isAttached: false }))
  expect(names()).toEqual(['R2'])
  store.dispatch(updateDevices({ devices: [], reset: true }))
  expect(names()).toEqual([])
})

test('the reader reaches the latest handlers until the screen goes, which makes its tags new again', () => {
  const first = jest.fn()
  const second = jest.fn()
  const { rerender, unmount } = render(<TagScreen onScan={first} />)
  rerender(<TagScreen onScan={second} />)
  DeviceEventEmitter.emit('onRfidRead', [{ data: '30' }])
  // A redraw must not run the effect's cleanup, or the reader would report tags again in the
  // middle of a screen's work.
  expect(reader.clearSessionEpcs).not.toHaveBeenCalled()
  unmount()
  expect(reader.clearSessionEpcs).toHaveBeenCalledTimes(1)
  DeviceEventEmitter.emit('onRfidRead', [{ data: '31' }])
  expect(first).not.toHaveBeenCalled()
  expect(second.mock.calls).toEqual([[[{ data: '30' }]]])
})

test('tags that waited for an answer by which the user left a list are new to it on the return', async () => {
  renderScreen(<TagListScreen />)
  const end = openQuestion()
  act(() => void DeviceEventEmitter.emit('onRfidRead', [{ data: '30' }]))
  // The question ends and the user leaves without a pause between, so the screen is already behind
  // when the held reads would be handed over.
  end()
  act(() => navigateTo('BatchScan'))
  await act(() => wait(200))
  expect(tags).toEqual([])
  // Drops the calls made so far, so that the one counted below comes from the return alone.
  reader.clearSessionEpcs.mockClear()
  act(() => navigationRef.goBack())
  expect(reader.clearSessionEpcs).toHaveBeenCalledTimes(1)
})

test('a reader that begins only after the user has left is stopped again', async () => {
  renderScreen(<ReadingScreen />)
  let answer = (_isConnected: boolean) => {}
  // Holds the toggle at its connection check until `answer` is called, which leaves time to
  // navigate away in between.
  reader.isRFIDConnected.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const toggled = toggleReader()
  act(() => navigateTo('BatchScan'))
  await act(async () => {
    answer(true)
    await toggled
  })
  expect(reader.startReading).toHaveBeenCalledTimes(1)
  // Call order is counted across all mocks. The latest stop is compared, since one made on
  // leaving, before the start, would not silence the reader.
  expect(Math.max(...reader.stopReading.mock.invocationCallOrder)).toBeGreaterThan(
    reader.startReading.mock.invocationCallOrder[0]!,
  )
})

describe('a screen with both scanners', () => {
  const tellAppState = jest.spyOn(appState, 'onAppStateChange')

  test('takes codes only while it is in front', () => {
    renderScreen(<CodeScreen />)
    // Sends the code by both events that carry barcodes, each followed by a blank one. Line ends
    // and blanks are trimmed and empty codes dropped, so one round in front gives "A" twice.
    const scanAll = (code: string) =>
      act(() => {
        DeviceEventEmitter.emit('onBarcodeRead', { data: `${code}\r\n` })
        DeviceEventEmitter.emit('onBarcodeRead', { data: ' \r' })
        DeviceEventEmitter.emit('onScan', ` ${code} `)
        DeviceEventEmitter.emit('onScan', '  ')
      })
    scanAll('A')
    act(() => navigateTo('BatchScan'))
    scanAll('B')
    expect(codes).toEqual(['A', 'A'])
  })

  test.each([
    ['a step drops what is scanned', CodeScreen, ['B']],
    ['a list takes it after the answer', ListScreen, ['A', 'B']],
  ])('beneath a question %s', async (_case, Screen, expected) => {
    renderScreen(<Screen />)
    codes.length = 0
    const [endFirst, endSecond] = [openQuestion(), openQuestion()]
    await scan('A')
    endFirst()
    // Ending the same question twice must not count for the second one, which is still open:
    // nothing may be handed over yet.
    endFirst()
    await act(() => wait(200))
    expect(codes).toEqual([])
    endSecond()
    await scan('B')
    await waitFor(() => expect(codes).toEqual(expected))
    expect(toasts).toEqual([])
  })

  test('a scan that fails after the answer holds up none behind it', async () => {
    renderScreen(<ListScreen />)
    codes.length = 0
    const end = openQuestion()
    await scan('UNREADABLE', 'A')
    end()
    await waitFor(() => expect(codes).toEqual(['A']))
    await scan('B')
    expect([codes, toasts]).toEqual([['A', 'B'], [expect.stringMatching(/something went wrong/i)]])
  })

  test('a list says what it did not take when the answer leaves it', async () => {
    renderScreen(<ListScreen />)
    codes.length = 0
    const end = openQuestion()
    await scan('A', 'A')
    end()
    act(() => navigateTo('BatchScan'))
    // "A" was scanned twice but is named once.
    await waitFor(() => expect(toasts).toEqual(['Scanned beneath a question, and not taken: A']))
    expect(codes).toEqual([])
  })

  test.each([
    ['the next step takes it once the trigger is at rest', CodeScreen, ['A']],
    ['a list never counts it', ListScreen, []],
    ['nor does one with a search bar, which hears the scan as well', SearchedListScreen, []],
  ])('the label that has just named the location: %s', async (_case, Screen, later) => {
    renderScreen(<Screen />)
    codes.length = 0
    noteLocation('A')
    await scan('A')
    expect(codes).toEqual([])
    // The rest of the trigger has to be measured on the clock that only runs forward:
    // `performance.now` says that five seconds passed, while `Date.now` falls back an hour and
    // would make the pause negative.
    const clocks = [
      jest.spyOn(performance, 'now').mockReturnValue(performance.now() + 5000),
      jest.spyOn(Date, 'now').mockReturnValue(Date.now() - 3600_000), // it was wrong, and is set right
    ]
    // The list still skips the first "A" after the pause, but takes the second, because "B" came
    // between them.
    await scan('A', 'B', 'A')
    // Restored before the check, so that a failing one does not leave later tests with frozen
    // clocks.
    for (const clock of clocks) clock.mockRestore()
    expect(codes).toEqual([...later, 'B', 'A'])
  })

  test('brings the last reader back when it is gone, and after a pause in which it fell silent', async () => {
    reader.isRFIDConnected.mockResolvedValueOnce(false)
    renderScreen(<CodeScreen />, { state: { rfid: { lastConnectedDevice: 'R1' } } })
    await waitFor(() => expect(toasts).toEqual(['RFID Device ready - R1']))
    expect(reader.connect.mock.calls).toEqual([['R1', 'epc']])
    expect(barcodeEngine.connect).toHaveBeenCalledWith('R1')
    expect(store.getState().rfid.connectedDevice).toBe('R1')

    // The spy lets the real function run, and its last call holds the listener that the screen
    // registered.
    const comeBack = tellAppState.mock.lastCall![0]
    await act(async () => comeBack('active'))
    expect(reader.connect).toHaveBeenCalledTimes(1)
    // The reader still counts as connected here, so its silence alone has to bring about the
    // second connect.
    reader.isRFIDAlive.mockResolvedValueOnce(false)
    await act(async () => comeBack('active'))
    await waitFor(() => expect(reader.connect).toHaveBeenCalledTimes(2))
    await waitFor(() => expect(reader.setMode.mock.calls).toEqual([['BARCODE'], ['BARCODE']]))
  })
})
