/*
 * Runs useListScreen in a screen that draws nothing, with the browser reader as device and the API
 * mocked. openList connects the reader, renders the screen for a process and starts reading; the
 * tests then feed in tags, press Enter and look at the rows or at the counts that were sent. Most
 * of it is about timing: which list a tag belongs to when it is read while another is being
 * finished.
 */
import { CommonActions } from '@react-navigation/native'
import { act } from '@testing-library/react-native'
import { Alert } from 'react-native'
import { saveStockCheckReadings } from '@/api/stockCheck'
import { getExitWarning } from '@/dialogs'
import { navigationRef } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { askBackListeners } from '@/platform/hardwareBack/backListeners'
import { browserReader } from '@/platform/rfid/browserReader'
import { toast } from '@/platform/toast'
import { connectSaving } from '@/store/saveNow'
import { renderScreen } from '@/testing/renderScreen'
import { pass } from '@/testing/steps'
import { useListScreen } from './useListScreen'

jest.mock('@/platform/rfid', () => jest.requireActual('@/platform/rfid/index.web'))
jest.mock('@/api/stockCheck')
// Each tag is found, with an id made from it: A1 gets item-A1.
jest.mock('@/api/inventory', () => ({
  getItemDetailsByTags: async (all: string[]) => all.map((tag) => ({ _id: `item-${tag}`, tag })),
}))

const { bench, module: reader } = browserReader
const READER = 'Pellumo R1'

/**
 * Written anew by each render, so read it after an act; a copy taken earlier holds old rows and
 * handlers.
 */
let list: ReturnType<typeof useListScreen>
function ListScreen(props: object) {
  const { navigation, route } = props as ScreenProps
  list = useListScreen(navigation, route.params ?? {})
  return null
}

async function openList(name: string, more?: object) {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  await reader.connect(READER, 'epc')
  renderScreen(<ListScreen />, {
    name: 'RFIDScanner',
    params: { title: 'Place', name, ...more },
    state: { rfid: { connectedDevice: READER }, userSettings: { appSettings: { isRfidFastMode: true } as never } },
  })
  await act(async () => list.toggleReader())
}
/**
 * Takes the tag's bytes as hex: 4131 is 0x41 0x31, the text A1. Likewise 4231 gives B1 and 4331
 * gives C1.
 */
const read = (data: string) => bench.readTags([{ data }])
const tags = () => list.inventoryItems.map(({ tag }) => tag)
const findEnter = () => list.buttons.find(({ label }) => label === 'Enter')!
/**
 * Flattens each request to its location followed by its tags, so ['A-01', 'A1'] is one count of A1
 * at A-01.
 */
const counted = () =>
  jest
    .mocked(saveStockCheckReadings)
    .mock.calls.map(([, { locationTag, stockCheckItems }]) => [locationTag, ...stockCheckItems.map(({ tag }) => tag)])

beforeEach(() => jest.mocked(saveStockCheckReadings).mockReset())

test('reads after a finished list start a new one, which keeps all that come before it is drawn', async () => {
  await openList('locationing')
  await act(async () => read('4131'))
  await act(async () => list.addCreatedItem({ _id: 'i1', tag: 'A1' } as never))
  // Both reads share one act, so nothing is drawn between them: the second has to join the list
  // that the first began, not replace it.
  await act(async () => {
    read('4231')
    read('4331')
  })
  expect(tags()).toEqual(['B1', 'C1'])
})

test('a unit whose item was made from the list is counted once, though its tag stays before the reader', async () => {
  await openList('stock-check', { stockCheckId: 'c1', locationName: 'A-01' })
  const enter = () => act(async () => findEnter().onPress!())
  await act(async () => read('4131'))
  await act(async () => list.addCreatedItem({ _id: 'item-A1', tag: 'A1' } as never))
  await enter()
  await act(async () => read('4231'))
  // A1 was counted by the first Enter, so this repeated read must add nothing to the second count.
  await act(async () => read('4131'))
  await enter()
  expect(counted()).toEqual([
    ['A-01', 'A1'],
    ['A-01', 'B1'],
  ])
})

test('what is read until a count is through lies at its location, the next reading at the next', async () => {
  jest.useFakeTimers()
  const tellSuccess = jest.spyOn(toast, 'success').mockReset()
  await openList('stock-check', { stockCheckId: 'c1', locationName: 'A-01' })
  await act(async () => read('4131'))
  // The reader is told to stop, and does not say that it has.
  const stopReading = jest.spyOn(reader, 'stopReading').mockReturnValue(new Promise(() => {}))
  // Holds back the reply to the first count, so that tags can be read while the request is under
  // way.
  let answer = () => {}
  jest.mocked(saveStockCheckReadings).mockReturnValueOnce(new Promise<void>((resolve) => (answer = resolve)))
  // Not awaited, since the handler cannot finish before answer is called further down.
  await act(async () => void findEnter().onPress!())
  await pass(3000)
  expect(stopReading).toHaveBeenCalledTimes(1)
  expect(list.onLocationClear).toBeUndefined()
  // Read without a new pull of the trigger, B1 still belongs to the count under way. Leaving would
  // lose nothing, so there is no warning.
  await act(async () => read('4231'))
  expect(getExitWarning()).toBe('')
  // The pull of the trigger starts a new reading. C1 is part of no count yet, and so the warning
  // appears.
  await act(async () => {
    bench.trigger('down')
    read('4331')
  })
  expect(getExitWarning()).toContain('lost')
  await act(async () => answer())
  // A1 and B1 go out in two requests, yet success is told once, for both.
  expect(tellSuccess.mock.calls).toEqual([['Success', '2 ITEMS']])

  // C1 was read before this change of location but is counted at B-02, since it came after the
  // trigger.
  await act(async () => navigationRef.dispatch(CommonActions.setParams({ locationName: 'B-02' })))
  await act(async () => void findEnter().onPress!())
  await pass(3000)
  expect(counted()).toEqual([
    ['A-01', 'A1'],
    ['A-01', 'B1'],
    ['B-02', 'C1'],
  ])
  // The next test needs a reader that does stop.
  stopReading.mockRestore()
  jest.useRealTimers()
})

test('while goods in are being handed over, "back" asks nothing, and tags read stay for the next list', async () => {
  const ask = jest.spyOn(Alert, 'alert')
  await openList('goods-in')
  await act(async () => read('4131'))
  let finishSaving = () => {}
  // Saving stays pending until finishSaving is called, which keeps the hand-over open for the
  // steps in between.
  connectSaving(() => new Promise((resolve) => (finishSaving = () => resolve([]))))
  await act(async () => void findEnter().onPress!())
  await act(async () => read('4231'))
  await act(async () => void askBackListeners())
  expect(ask).not.toHaveBeenCalled()
  await act(async () => finishSaving())
  expect(tags()).toEqual(['B1'])
  // The first list is handed over by now, but B1 is not, so going back has something to ask about.
  await act(async () => void askBackListeners())
  expect(ask).toHaveBeenCalledTimes(1)
})
