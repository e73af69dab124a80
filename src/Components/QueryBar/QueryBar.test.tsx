/*
 * Renders the query bar, presses and types into it, emits scanner events, and checks what reaches
 * its callbacks. Tag parsing and the native RFID module are mocked, so a pull of the trigger is
 * played as events: pressed, then batches of reads, then released. The callbacks are spies that
 * `show` hands back, and the tests compare their calls in order.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { DeviceEventEmitter, NativeModules } from 'react-native'
import type { RfidRead } from '@/constants'
import { EventName } from '@/scanning/rfidScanner'
import { renderScreen } from '@/testing/renderScreen'
import { QueryBar, type QueryBarProps } from './QueryBar'

// The tag data 'A' becomes the id 'item A', while 'unreadable' throws, which exercises the path
// where a tag is dropped.
jest.mock('@/scanning/codes/parseEpc', () => ({
  parseEpc: ({ data }: RfidRead) => {
    if (data === 'unreadable') throw new Error('no such code')
    return { inventoryId: `item ${data}`, gs1Fields: {} }
  },
}))
NativeModules.PellumoRFID = { clearSessionEpcs: jest.fn(async () => {}) }

const sortOptions = [{ name: 'name', label: 'Name' }]

/**
 * Props given here are spread last and win over the spies, so a test that passes its own handler
 * must not look at the returned one.
 */
function show(props: Partial<QueryBarProps> = {}) {
  const handlers = { onSearchSubmit: jest.fn(), mirrorOpenQuery: jest.fn(), handleSubmitSort: jest.fn() }
  renderScreen(<QueryBar sortQuery="" sortOptions={sortOptions} {...handlers} {...props} />)
  return handlers
}

/**
 * The async `act` lets state updates and effects settle before the next event is emitted.
 */
const emit = (event: string, payload?: unknown) => act(async () => void DeviceEventEmitter.emit(event, payload))
/**
 * Each array is one batch of reads within the same pull, so `pull(['A'], ['B'])` emits four
 * events: pressed, two reads, released.
 */
const pull = async (...batches: string[][]) => {
  await emit(EventName.onTriggerPressed)
  for (const batch of batches)
    await emit(
      EventName.onRfidRead,
      batch.map((data) => ({ data })),
    )
  await emit(EventName.onTriggerReleased)
}
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }))

test('one panel is open at a time, and the screen is told which', () => {
  const { mirrorOpenQuery, handleSubmitSort } = show()
  press('Search')
  press('Sort')
  fireEvent.press(screen.getByRole('radio', { name: 'Name' }))
  expect(handleSubmitSort).toHaveBeenCalledWith('name')
  // The first null comes from the effect on mount. Search gives way to sort with no null between
  // them, because one state holds the open panel, and choosing a name closes the sheet.
  expect(mirrorOpenQuery.mock.calls).toEqual([[null], ['search'], ['sort'], [null]])
})

test('tags read during one pull become one search, in order', async () => {
  // The dropped tag is logged, which would clutter the test output.
  jest.spyOn(console, 'log').mockImplementation(() => {})
  const { onSearchSubmit } = show({ enableSensorSearch: true })
  await pull(['A'], ['unreadable', 'B'])
  await pull(['C'])
  // The unreadable tag costs only itself, not the rest of its pull. The second search holds just C
  // because pressing the trigger empties the collected reads.
  expect(onSearchSubmit.mock.calls).toEqual([['item A,item B'], ['item C']])
  // Nobody pressed Search here: the scan opened the panel and filled in the text.
  expect(screen.getByDisplayValue('item C')).toBeTruthy()
})

test('a code that comes at once is searched for, a typed letter is not', () => {
  const { onSearchSubmit } = show({ enableSensorSearch: true })
  press('Search')
  const input = screen.getByDisplayValue('')
  fireEvent.changeText(input, 'B')
  fireEvent.changeText(input, 'BO')
  // One letter more each time stays below the jump of two that counts as a whole code.
  expect(onSearchSubmit).not.toHaveBeenCalled()
  // From 'BO' to 'BOX-1' the length goes from 2 to 5, and 5 reaches 2 + 2, so it is submitted
  // without the submit key.
  fireEvent.changeText(input, 'BOX-1')
  expect(onSearchSubmit).toHaveBeenCalledWith('BOX-1')
  press('clear')
  expect(onSearchSubmit).toHaveBeenLastCalledWith('')
})

test('scans change nothing on a bar that does not search by them', async () => {
  const { onSearchSubmit } = show()
  await pull(['A'])
  expect(onSearchSubmit).not.toHaveBeenCalled()
  // The session is cleared at the release even though no search follows, as the hook does so
  // before it looks at whether searching is enabled.
  expect(NativeModules.PellumoRFID.clearSessionEpcs).toHaveBeenCalled()
})
