/*
 * Covers the suggestion filter by itself and then the whole manual entry screen, with
 * getAllLocations mocked. The screen tests type, scan or press a suggestion, submit, and look at
 * the resulting route. The settings in open combine a pattern for small letters with the switch to
 * capitals, which shows that a code is checked as entered and converted only for handing on.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { getAllLocations } from '@/api/inventory'
import type { LocationStepParams } from '@/scanning/locationStep'
import { renderScreen } from '@/testing/renderScreen'
import { LocationManualScan } from './LocationManualScan'
import { getSuggestions } from './suggestions'

jest.mock('@/api/inventory', () => ({ getAllLocations: jest.fn() }))

// The blank before "a-" is trimmed, and the search ignores case, so HALL-A-1 matches too. Of the
// twenty B names, the first eight are kept in source order.
test.each([
  ['matches anywhere, in any case, in order', ' a-', ['HALL-A-1', 'a-2']],
  ['leaves out the one typed in full', 'A-2', []],
  ['finds none for blanks', '  ', []],
  ['stops at eight', 'b', ['B0', 'B1', 'B2', 'B3', 'B4', 'B5', 'B6', 'B7']],
])('a suggestion list %s', (_case, text, expected) => {
  const names = ['HALL-A-1', 'a-2', ...Array.from({ length: 20 }, (_, index) => `B${index}`)]
  const source = names.map((name) => ({ label: name, value: name }))
  expect(getSuggestions(source, text).map(({ label }) => label)).toEqual(expected)
})

async function open(params: Partial<LocationStepParams>) {
  // The pattern accepts a first letter of a to c in lower case only, so "a1" passes where "A1" is
  // refused.
  const data = { islocationCaseSensitive: true, scanSettings: { enabled: true, locationPattern: '^[a-c]' } }
  const view = renderScreen(<LocationManualScan {...({} as any)} />, {
    name: 'LocationManualScan',
    params: { isBatch: true, ...params },
    state: { application: { data: data as never } },
  })
  // Lets the request for known locations settle inside act, so suggestions are ready before the
  // test types.
  await act(async () => {})
  return view
}
const field = () => screen.getByLabelText('Barcode')
const submit = () => act(async () => void fireEvent(field(), 'submitEditing'))

beforeEach(() =>
  jest
    .mocked(getAllLocations)
    .mockReset()
    .mockResolvedValue([{ label: 'a-01', value: 'l1' }]),
)

test('a scan waits for the user; it is checked as scanned and goes on in capitals', async () => {
  const { getRoute } = await open({ name: 'goods-in', processId: 'p1' })
  // The scan only fills the field; the refusal comes with the submit.
  act(() => void DeviceEventEmitter.emit('onScan', 'A1'))
  await submit()
  expect(screen.getByText('Please enter or scan a valid location')).toBeOnTheScreen()
  fireEvent.changeText(field(), 'a1')
  // The helper text is back because the field no longer equals the refused text.
  expect(screen.getByText('e.g. LOC-123')).toBeOnTheScreen()
  expect(getRoute()?.name).toBe('LocationManualScan')
  await submit()
  expect(getRoute()).toMatchObject({ name: 'BatchScan', params: { locationName: 'A1', processId: 'p1' } })
})

test('a suggestion is taken with one press', async () => {
  const { getRoute } = await open({ name: 'goods-in' })
  // Suggestions are shown only while the field has the focus, or shortly after.
  fireEvent(field(), 'focus')
  fireEvent.changeText(field(), '01')
  await act(async () => void fireEvent.press(screen.getByText('a-01')))
  expect(getRoute()).toMatchObject({ name: 'BatchScan', params: { locationName: 'A-01' } })
})

test('the places that goods can leave are suggested without a request', async () => {
  const onLocationNotFound = jest.fn()
  const presentLocations = [{ _id: 'l2', name: 'c-7' }]
  const { getRoute } = await open({ name: 'move-a-to-b', presentLocations, onLocationNotFound })
  expect(getAllLocations).not.toHaveBeenCalled()
  fireEvent(field(), 'focus')
  fireEvent.changeText(field(), 'C-')
  expect(screen.getByText('c-7')).toBeOnTheScreen()
  // Submits the unfinished "C-", not the suggestion. It names no present place, so the callback is
  // told and the screen is left.
  await submit()
  expect(onLocationNotFound).toHaveBeenCalledWith(true)
  expect(getRoute()?.name).toBe('Home')
})
