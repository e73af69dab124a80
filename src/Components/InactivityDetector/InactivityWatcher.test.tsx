/*
 * Runs the watcher, its detector and the countdown dialog together against a real store with fake
 * timers. The tests step to one millisecond before a limit and then over it, so they pin the exact
 * delays of the components. App state changes are played through a captured listener, and results
 * are read from the dialog text and from the signed-in user.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { Text } from 'react-native'
import type { User } from '@/constants'
import { toggleAppInActivity } from '@/store/application'
import { goodsInHandedOver } from '@/store/offlineMode'
import { renderScreen } from '@/testing/renderScreen'
import { pass } from '@/testing/steps'
import { InactivityWatcher } from './InactivityWatcher'

/**
 * Jest lifts jest.mock above the other code and lets its factory use outside variables only if
 * their names begin with "mock", so the prefix must stay.
 */
let mockTellAppState: (state: string) => void
jest.mock('@/platform/appState', () => ({
  getAppState: () => 'active',
  onAppStateChange: (listener: (state: string) => void) => {
    mockTellAppState = listener
    return () => {}
  },
}))
jest.mock('@/platform/alert', () => ({ alert: jest.fn() }))

const MINUTE = 60_000
const user = { _id: 'ana', email: 'ana@pellumo.example', tenantId: 'pellumo' } as User

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

function open(appAutoLogout = 10) {
  const { store } = renderScreen(
    <InactivityWatcher>
      <Text>screen</Text>
    </InactivityWatcher>,
    { state: { auth: { user }, userSettings: { data: { appAutoLogout } } } },
  )
  return { store, isSignedIn: () => !!store.getState().auth.user }
}
/**
 * Gives undefined while no countdown is on screen, which is how the tests tell that the dialog is
 * absent.
 */
const left = () => screen.queryByText(/We'll log you out/)?.props.children as string | undefined
const touchArea = () => screen.UNSAFE_root.find(({ props }) => !!props.onStartShouldSetResponderCapture)

test('counts down the last 30 seconds of the period, then signs out', async () => {
  const { isSignedIn } = open()
  // The period is 10 minutes and the countdown takes its last 30 seconds, so the dialog is due at
  // 9.5 minutes; this stops 1 ms short.
  await pass(9.5 * MINUTE - 1)
  expect(left()).toBeUndefined()
  await pass(1)
  expect(left()).toMatch(/ 30 Seconds/)
  await pass(29_000)
  expect(left()).toMatch(/ 1 Seconds/)
  await pass(1000)
  // At zero the dialog closes at once, but the sign-out waits another 500 ms: at 499 the user is
  // still signed in, and 1 ms later no longer.
  await pass(499)
  expect([left(), isSignedIn()]).toEqual([undefined, true])
  await pass(1)
  expect(isSignedIn()).toBe(false)
})

test('whoever stays has the whole period again', async () => {
  const { isSignedIn } = open()
  // 25 seconds into the countdown, so the button is pressed with 5 seconds left.
  await pass(9.5 * MINUTE + 25_000)
  fireEvent.press(screen.getByText('Stay Logged In'))
  await pass(700 + 9.5 * MINUTE - 1)
  expect(left()).toBeUndefined()
  await pass(1)
  expect(left()).toMatch(/ 30 Seconds/)
  fireEvent.press(screen.getByText('Logout'))
  await pass(500)
  expect(isSignedIn()).toBe(false)
})

test.each([
  ['scans', (store: ReturnType<typeof open>['store']) => store.dispatch(toggleAppInActivity())],
  ['touches', () => touchArea().props.onStartShouldSetResponderCapture()],
])('%s keep the countdown away', async (_case, isActive) => {
  const { store } = open()
  // Five rounds of 5 minutes make 25, well past the period of 10, yet no single gap reaches the
  // 9.5 minutes that would open the dialog.
  for (let time = 0; time < 5; time++) {
    await pass(5 * MINUTE)
    act(() => void isActive(store))
    expect(left()).toBeUndefined()
  }
})

test.each([
  ['no period', 0, false],
  ['goods-in work that waits for a connection', 10, true],
])('%s: nobody is signed out', async (_case, minutes, hasWork) => {
  const { store, isSignedIn } = open(minutes)
  const items = [{ tag: 'BOX-1', quantityChange: 1, scanTime: '' }]
  if (hasWork) act(() => void store.dispatch(goodsInHandedOver(null, { items })))
  mockTellAppState('background')
  // An hour is six times the period of the second case, so only the waiting work can be what keeps
  // that user signed in.
  await pass(60 * MINUTE)
  act(() => mockTellAppState('active'))
  await pass(MINUTE)
  expect([left(), isSignedIn()]).toEqual([undefined, true])
})

test.each([
  [12, false],
  [3, true],
])('back from %i minutes in the background with a period of 10', async (minutes, staysSignedIn) => {
  const { isSignedIn } = open()
  const now = Date.now()
  act(() => mockTellAppState('background'))
  // Moves the clock without firing any timer, so the sign-out can come only from comparing times
  // on return: 12 minutes exceed the period of 10, 3 do not.
  jest.setSystemTime(now + minutes * MINUTE) // timers stand still in the background
  act(() => mockTellAppState('active'))
  // Matches the watcher's 100 ms delay before it signs out.
  await pass(100)
  expect(isSignedIn()).toBe(staysSignedIn)
})
