/*
 * Opens the LocationRead screen with a scanned name and mocked list and create calls, and checks
 * what is handed back. An exact match is used as it is, any other answer leads to a new location,
 * and a failure leads to neither. The tests also cover both ways to start another try and an
 * answer that arrives after the user has left.
 */
import { act, screen } from '@testing-library/react-native'
import { GenericError } from '@/api/errors'
import { createLocation, getLocationList } from '@/api/inventory'
import type { Location } from '@/constants'
import { navigationRef } from '@/navigation/navigate'
import type { store as appStore } from '@/store'
import { fetchApplicationConnectionSuccess } from '@/store/application'
import { renderScreen } from '@/testing/renderScreen'
import { press } from '@/testing/steps'
import type { LocationReadParams } from './LocationRead'
import { LocationRead } from './LocationRead'

jest.mock('@/api/inventory', () => ({ createLocation: jest.fn(), getLocationList: jest.fn() }))
type Store = typeof appStore
const list = jest.mocked(getLocationList)
const create = jest.mocked(createLocation)

async function open(params: Partial<LocationReadParams>) {
  const view = renderScreen(<LocationRead {...({} as any)} />, {
    name: 'LocationRead',
    params: { locationName: 'A1', ...params },
  })
  // The screen starts its lookup on focus; this lets the lookup and the navigation that follows
  // settle.
  await act(async () => {})
  return view
}

beforeEach(() => {
  // "a1" differs from the scanned "A1" in case only, which is not equal enough: by default the
  // location is created.
  list.mockReset().mockResolvedValue([{ _id: 'a', name: 'a1' }])
  create.mockReset().mockResolvedValue({ _id: 'new', name: 'A1' })
})

test('a location that no other equals to the letter is made and handed to the put-away', async () => {
  const { getRoute } = await open({ name: 'put-away' })
  expect(create).toHaveBeenCalledWith('A1')
  expect(getRoute()).toMatchObject({
    name: 'PutAwayNavigator',
    params: { screen: 'PutAwayScreen', params: { locationName: 'A1', locationId: 'new' } },
  })
})

// The connection case changes the state that the hook's focus effect depends on; the other goes
// through the button. Both end in the same resolve.
test.each([
  ['the connection', (store: Store) => act(async () => void store.dispatch(fetchApplicationConnectionSuccess()))],
  ['"Retry"', () => press('Retry')],
])('a failure is shown and creates nothing; %s brings another try', async (_case, tryAgain) => {
  list.mockRejectedValueOnce(new GenericError(503, 'Down'))
  const onLocationConfirm = jest.fn()
  const { getRoute, store } = await open({ title: 'Kits', onLocationConfirm })
  expect(screen.getByText('Down')).toBeOnTheScreen()
  // A failed list does not mean that the location is absent, so creating one here could make a
  // duplicate.
  expect(create).not.toHaveBeenCalled()
  expect(onLocationConfirm).not.toHaveBeenCalled()
  // Now the list holds the exact name, so the second try finds it and has nothing to create.
  list.mockResolvedValue([{ _id: 'a', name: 'A1' }])
  await tryAgain(store)
  expect(onLocationConfirm.mock.calls).toEqual([[{ id: 'a', name: 'A1' }]])
  // No returnScreen was given, so the default after onLocationConfirm applies.
  expect(getRoute()?.name).toBe('KitsProcessNavigator')
})

test('whoever has left gets no location any more', async () => {
  // Replaced by the promise's resolve once it is constructed, so the test decides when the list
  // arrives.
  let answer = (_locations: Location[]) => {}
  list.mockReturnValue(new Promise((resolve) => (answer = resolve)))
  const onLocationConfirm = jest.fn()
  await open({ onLocationConfirm })
  act(() => navigationRef.goBack())
  // The answer comes after the screen lost the focus, and the check before handing back drops it.
  await act(async () => answer([{ _id: 'a', name: 'A1' }]))
  expect(onLocationConfirm).not.toHaveBeenCalled()
})
