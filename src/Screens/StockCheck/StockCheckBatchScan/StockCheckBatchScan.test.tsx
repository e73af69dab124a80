/*
 * Runs the count of a location on the app's own store and navigation, with the inventory and stock
 * check services and the alert mocked. The tests turn on moments that are hard to hit by hand: a
 * session that ends before or during a post, and look-ups that are answered after Enter or Clear.
 * A submitted count must survive for its user, while one that was not submitted may only be
 * reported.
 */
import { act, screen } from '@testing-library/react-native'
import { GenericError } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { beginSession } from '@/api/session'
import { saveStockCheckReadings } from '@/api/stockCheck'
import type { InventoryRecord, User } from '@/constants'
import { getExitWarning } from '@/dialogs'
import { navigateTo, navigationRef } from '@/navigation/navigate'
import type { CapturedLocation } from '@/navigation/routeParams'
import { alert } from '@/platform/alert'
import { toast } from '@/platform/toast'
import { store } from '@/store'
import { forceLogout, LOGIN, logout } from '@/store/auth'
import { syncOfflineData } from '@/store/offlineReplay'
import { renderScreen } from '@/testing/renderScreen'
import { press, scan, settle } from '@/testing/steps'
import { wait } from '@/utils/wait'
import { StockCheckBatchScan } from './StockCheckBatchScan'

jest.mock('@/api/inventory')
jest.mock('@/api/stockCheck')
jest.mock('@/platform/alert')
const post = jest.mocked(saveStockCheckReadings)
const lookUp = jest.mocked(getInventoryItem)
const ana = { _id: 'ana' } as User

/** The service turns the call away, and the app signs out before it tells the caller so. */
async function expire(): Promise<never> {
  // Waited for before the throw, so the user is already gone when the caller learns of the
  // failure. That order is what the count has to survive.
  await store.dispatch(forceLogout())
  throw new GenericError(401, 'Session expired')
}

/**
 * Returns after the stored counts were replayed, so posts made by this sign-in can be read from
 * the mock right away.
 */
const signIn = (user: User) =>
  act(async () => {
    beginSession()
    store.dispatch(LOGIN(user, 'live'))
    await store.dispatch(syncOfflineData())
  })

/**
 * Brings the screen to the point where it has the location A-01, by calling the `onEnter` that it
 * passed along with its request, and returns `unmount` for tests that take it away.
 */
async function openCount() {
  const Screen = StockCheckBatchScan as unknown as () => null
  const { getRoute, unmount } = renderScreen(<Screen />, {
    params: { stockCheckId: 'check' },
    state: { auth: { user: ana, environment: 'live' }, application: { connectivity: true } },
  })
  // It asks for the location each time it comes into view.
  await settle(() => navigateTo('DataSync'))
  await settle(() => navigationRef.goBack())
  const { onEnter } = getRoute()!.params as { onEnter: (location: CapturedLocation) => void }
  await settle(() => onEnter({ _id: 'id-A-01', name: 'A-01' }))
  await settle(() => navigationRef.goBack())
  return unmount
}

test.each<[string, () => unknown]>([
  ['an expired session', () => post.mockImplementationOnce(expire)],
  [
    'a sign-out while it is posted',
    () =>
      post.mockImplementationOnce(async () => {
        await store.dispatch(logout())
        throw new Error('Your session has ended')
      }),
  ],
  ['a session that expires at the look-up of its last code', () => lookUp.mockImplementationOnce(expire)],
])('a submitted count outlives %s, and is sent under the key that it had', async (_case, endSession) => {
  lookUp.mockReset().mockImplementation(async (tag = '') => ({ _id: `id-${tag}`, tag }) as InventoryRecord)
  post.mockReset()
  jest.mocked(alert).mockReset()
  beginSession()
  await openCount()
  await scan('BOLT', 'BOLT')
  // Comes after BOLT was looked up, so the failure that is set up for one call falls on the
  // look-up of NUT or on the post.
  endSession()
  await scan('NUT')
  await press('Enter')
  await settle()
  expect(store.getState().auth.user).toBeUndefined()
  // Nothing is reported as lost, since the count is kept for the user who submitted it.
  expect(alert).not.toHaveBeenCalled()

  await signIn({ _id: 'ben' } as User)
  // Taken after another user has signed in. Where the post itself ended the session there is one
  // call by now; a second would mean that this sign-in had sent someone else's count.
  const triesBefore = post.mock.calls.length
  expect(triesBefore).toBeLessThan(2)
  await signIn(ana)
  // Only what the owner's own sign-in sent: the whole count, with NUT in it even if its look-up
  // was cut off.
  expect(post.mock.calls.slice(triesBefore).map(([id, readings]) => [id, readings])).toEqual([
    [
      'check',
      {
        locationTag: 'A-01',
        stockCheckItems: [
          { tag: 'BOLT', products: [{}, {}] },
          { tag: 'NUT', products: [{}] },
        ],
      },
    ],
  ])
  // Each try carries the same key, so a first try that did arrive is not booked a second time.
  expect(new Set(post.mock.calls.map(([, , headers]) => headers?.['idempotency-key'])).size).toBe(1)
})

test('a code that is found right after the count went through, before that is drawn, is named as not sent', async () => {
  const tellError = jest.spyOn(toast, 'error')
  lookUp.mockReset().mockImplementation(async (tag = '') => ({ _id: `id-${tag}`, tag }) as InventoryRecord)
  beginSession()
  await openCount()
  await scan('BOLT')
  let answerPost = () => {}
  // Keeps the post open, so that NUT can be scanned after BOLT was sent and before the answer is
  // in.
  post.mockReset().mockReturnValueOnce(new Promise<void>((resolve) => (answerPost = resolve)))
  await press('Enter')
  let answerLookUp = (_item: InventoryRecord) => {}
  lookUp.mockReturnValueOnce(new Promise((resolve) => (answerLookUp = resolve)))
  await scan('NUT')
  // Both answers come within one `act`, so the list is marked as sent before React has drawn it
  // so. The first `wait` lets the submit run to its end before the look-up is answered.
  await act(async () => {
    answerPost()
    await wait(0)
    answerLookUp({ _id: 'id-NUT', tag: 'NUT' } as InventoryRecord)
    await wait(0)
  })
  screen.getByText('Done')
  // Named once: when the submit looks for late rows NUT is not in the list yet, and it is told
  // only when its look-up counts it.
  expect(tellError.mock.calls).toEqual([['NUT', 'This list has been sent. Press Repeat and scan again to count more.']])
})

test('"Logout" asks while the first code is still looked up', async () => {
  // Never answered, so there is no row at all, and the warning can rest only on the look-up under
  // way.
  lookUp.mockReturnValueOnce(new Promise(() => {}))
  beginSession()
  await openCount()
  expect(getExitWarning(true)).toBe('')
  await scan('BOLT')
  expect(getExitWarning(true)).toBe('Your scanned items will be lost.')
})

// The message counts units, not rows: BOLT scanned twice is one row but "2 Items". The flag marks
// a sign-out whose loss the user has already accepted, so it is not told again.
test.each([
  ['by itself is told of', false, [['Attention', 'Not counted. Please scan again:\nA-01: 2 Items']]],
  ['by a "Logout" that was asked for has been told of', true, []],
])('a count that was not submitted when the session ends %s', async (_case, givesUpWork, alerts) => {
  jest.mocked(alert).mockReset()
  beginSession()
  const unmount = await openCount()
  await scan('BOLT', 'BOLT')
  await act(() => store.dispatch(forceLogout(givesUpWork)))
  unmount()
  expect(jest.mocked(alert).mock.calls.map(([title, message]) => [title, message])).toEqual(alerts)
})

test('"Clear" takes away what is still being looked up', async () => {
  beginSession()
  await openCount()
  let answer = (_item: InventoryRecord) => {}
  lookUp.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  await scan('NUT')
  jest.mocked(alert).mockReset()
  await press('Clear')
  // Clear only asks; the list is emptied by the press on Yes, while the look-up of NUT is still
  // open.
  await settle(() => jest.mocked(alert).mock.lastCall![2]!.find(({ text }) => text === 'Yes')!.onPress!())
  // This answer belongs to a scan from before the clearing and is dropped; otherwise the title
  // would read one item.
  await settle(() => answer({ _id: 'id-NUT', tag: 'NUT' } as InventoryRecord))
  await act(() => wait(100)) // the list is drawn in steps
  screen.getByText('0 Items')
})
