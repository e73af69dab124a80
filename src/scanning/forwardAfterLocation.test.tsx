/*
 * Runs the hand-off of a location on a rendered navigator and reads back the route or the stack
 * that it leaves. Each test goes through `handOn`, which renders the screen, lays out the stack
 * and only then forwards. Timers are faked, so the delayed removal of routes runs when a test
 * advances the clock.
 */
import { act } from '@testing-library/react-native'
import { navigationRef } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { renderScreen } from '@/testing/renderScreen'
import { forwardAfterLocation, type LocationHandOff } from './forwardAfterLocation'

/**
 * Filled when `LocationScreen` renders, so the stack cannot be reset, nor a location forwarded,
 * before that.
 */
let navigation: ScreenProps['navigation']
const LocationScreen = (props: object) => {
  navigation = (props as ScreenProps).navigation
  return null
}

/** The stack's routes after the location was handed on from the last of the given ones. */
function handOn(handOff: Partial<LocationHandOff>, beneath: string[] = []) {
  const view = renderScreen(<LocationScreen />, { name: 'Location' })
  // Home and Location frame the given routes, so the last index is one more than their number:
  // with one beneath, three routes and index 2.
  act(() =>
    navigation.reset({ index: beneath.length + 1, routes: ['Home', ...beneath, 'Location'].map((name) => ({ name })) }),
  )
  act(() => forwardAfterLocation({ navigation, locationName: 'A1', ...handOff }))
  return view
}
const routes = () => navigationRef.getRootState()!.routes.map(({ name }) => name)

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('a list asks for its location and is left with Home beneath it and what the user has opened on it', () => {
  const { getRoute } = handOn({ isBatch: true, name: 'goods-in', processId: 'p1' }, ['ScanProduct'])
  expect(getRoute()).toMatchObject({
    name: 'BatchScan',
    params: { locationName: 'A1', locationId: '', captureLocation: true, processId: 'p1' },
  })
  act(() => navigation.push('CameraScan'))
  // This reaches the delay of the removal. ScanProduct and Location were there before the hand-off
  // and go, while CameraScan has a key that is new since then.
  act(() => jest.advanceTimersByTime(1000))
  expect(routes()).toEqual(['Home', 'BatchScan', 'CameraScan'])
})

test('a user who signs out meanwhile is left alone', () => {
  const { unmount } = handOn({ isRFID: true })
  unmount()
  // The timer outlives the screen and still fires here, with no navigator left to take its action.
  expect(() => jest.advanceTimersByTime(1000)).not.toThrow()
})

test('a waiting caller gets the name, and every location screen goes', () => {
  const onLocationConfirm = jest.fn()
  handOn({ onLocationConfirm, popAfterConfirm: true }, ['LocationCameraScan', 'OrderDetails'])
  expect(onLocationConfirm).toHaveBeenCalledWith({ id: '', name: 'A1' })
  // No clock is advanced: with a waiting caller the location screens go at once.
  expect(routes()).toEqual(['Home', 'OrderDetails'])
})

test.each([
  [
    'the kits process',
    { onLocationConfirm: () => {}, returnScreen: 'KitsProcessScreen' as const },
    'KitsProcessScreen',
    {},
  ],
  [
    'the look-up of its id for a put-away',
    { name: 'put-away' },
    'LocationRead',
    { name: 'put-away', locationName: 'A1' },
  ],
  [
    'the product step',
    { name: 'goods-in', barcode: 'B1' },
    'ProductInfo',
    { barcode: 'B1', captureLocation: false, locationName: 'A1' },
  ],
])('otherwise it goes to %s', (_case, handOff, name, params) => {
  const { getRoute } = handOn(handOff)
  expect(getRoute()).toMatchObject({ name, params })
})
