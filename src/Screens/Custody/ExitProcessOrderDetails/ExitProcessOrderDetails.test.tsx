/*
 * Tests the exit order screen from the outside: scans and button presses go in, and the calls to
 * the mocked API, the alerts and the visible texts are checked. A recording has two halves,
 * `addItem` for the order and `syncOfflineItems` for the move in the inventory. Many tests stop
 * between them to see what is noted in `halfDone` and made up for later.
 */
import { renderHook, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { GenericError, UserError } from '@/api/errors'
import { syncOfflineItems } from '@/api/inventory'
import { addComment } from '@/api/items'
import { addItem, fulfillOrder, getExitProcessOrderDetails } from '@/api/orders'
import { beginSession, clearSession } from '@/api/session'
import type { ExitOrderDetails, ExitOrderItem, User } from '@/constants'
import { getExitWarning } from '@/dialogs'
import { navigationRef } from '@/navigation/navigate'
import { alert } from '@/platform/alert'
import { bulkStorage } from '@/platform/keyValue'
import { store } from '@/store'
import { renderScreen, type StateParts, setState } from '@/testing/renderScreen'
import { press, scan, settle } from '@/testing/steps'
import { ConfirmEmpoundModal } from './ConfirmEmpoundModal'
import { ExitProcessOrderDetails } from './ExitProcessOrderDetails'
import { settleMoves } from './recorder'
import { complex, line, plain, property, wristband } from './testOrders'
import { useOwedMoves } from './useOwedMoves'

// Jest lifts these calls above the imports, so the screen under test gets the mocked modules too.
jest.mock('@/api/inventory')
jest.mock('@/api/items')
jest.mock('@/api/orders')
jest.mock('@/platform/alert')
jest.mock('@/services/liveUpdates/useOrderUpdates')
const add = jest.mocked(addItem)
const load = jest.mocked(getExitProcessOrderDetails)
const Details = ExitProcessOrderDetails as ComponentType
const done = { fulfilled: true }

const alerts = () => jest.mocked(alert).mock.calls.map(([title, message]) => [title, message])
/**
 * Skips the first argument of `addItem`; a recording then reads like `id-A at SHELF`.
 */
const recorded = () => add.mock.calls.map(([, id, location]) => `${id} at ${location}`)
/**
 * Sets the answer for all later loads; replies queued with a `Once` method are used up first.
 */
const serve = (data: ExitOrderDetails) => load.mockResolvedValue({ data })

/** Holds the call's next reply back; the function given back releases it. */
function hold<Reply>(call: { mockReturnValueOnce: (reply: Promise<Reply>) => unknown }) {
  // The promise runs its executor at once, so `release` is set before `hold` returns.
  let release: (reply: Reply) => void
  call.mockReturnValueOnce(new Promise((resolve) => (release = resolve)))
  return (reply: Reply) => settle(() => release(reply))
}

const ana = { _id: 'ana', tenantId: 'pellumo' } as User

/**
 * Without `order`, the loads answer as the test arranged beforehand, which lets it hold back even
 * the first one. A `state` with `halfDone` carries the notes of an earlier visit into the reopened
 * screen.
 */
async function open(processName: string, order?: ExitOrderDetails, state: StateParts = { auth: { user: ana } }) {
  if (order) serve(order)
  renderScreen(<Details />, { params: { orderId: 'O', orderName: 'TR-1', processName }, state })
  await settle()
}

/** Answers as the return confirmation does. */
function confirmReturn(result = {}) {
  // The callback travels as a route param, so it has to be read before `goBack` changes the
  // current route.
  const { onSubmit } = navigationRef.getCurrentRoute()!.params as { onSubmit: (result: object) => void }
  return settle(() => {
    onSubmit(result)
    navigationRef.goBack()
  })
}

beforeEach(() => {
  // The reset also removes the replies of the previous test, so the defaults are set again after
  // it. `syncOfflineItems` gets none: it returns undefined, which counts as a move that was made.
  jest.resetAllMocks()
  add.mockResolvedValue({ success: true })
  jest.mocked(fulfillOrder).mockResolvedValue({ success: true })
})

// The opening load is the first of three. A's recording starts the second, which is held, and B's
// ends while it is still out, so its answer shows B as open. Only the third load brings the count
// to 2/2.
test('a recording that ends during a load gets one more load', async () => {
  await open('property-picklist', plain(line('A'), line('B', { isLost: true })))
  const answerLoad = hold(load)
  await scan('A', 'B')
  expect(recorded()).toEqual(['id-A at SHELF', 'id-B at PC-0077'])
  serve(plain(line('A', done), line('B', done)))
  await answerLoad({ data: plain(line('A', done), line('B')) })
  expect(load).toHaveBeenCalledTimes(3)
  expect(screen.getByText('2/2 (100%)')).toBeTruthy()
})

test('a trigger pulled twice records once, and what failed can be scanned again', async () => {
  await open('property-picklist', plain(line('A'), line('B')))
  const answerRecording = hold(add)
  // The second `A` arrives while the first is unanswered and is dropped. The two recordings
  // expected below are this one and the new scan after the refusal.
  await scan('A', 'A')
  await answerRecording({ success: false, message: 'Held' })
  expect(alerts()).toEqual([['Error', 'A\n\nHeld']])
  await scan('A')
  expect(recorded()).toEqual(['id-A at SHELF', 'id-A at SHELF'])
})

test('property that another device has handed over is not marked lost', async () => {
  await open('property-picklist', plain(line('A'), line('B')))
  await press('Lost A')
  // The signature alone records nothing; that waits for the button of the alert that follows.
  await settle(() => screen.UNSAFE_getByType(ConfirmEmpoundModal).props.onSubmit())
  // Served before the alert's button is pressed, so the load ahead of the recording already shows
  // A as done.
  serve(plain(line('A', done), line('B')))
  await settle(jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress)
  expect(alerts().at(-1)).toEqual(['Attention!', 'Property is already scanned and marked fulfilled'])
  expect(recorded()).toEqual([])
  expect(screen.getByText('1/2 (50%)')).toBeTruthy()
})

test('"Logout" asks while a recording is on its way', async () => {
  await open('property-picklist', plain(line('A'), line('B')))
  const answerRecording = hold(add)
  await scan('A')
  expect(getExitWarning(true)).toMatch(/still under way/)
  await answerRecording({ success: true })
  expect(getExitWarning(true)).toBe('')
})

test('a scan waits for the first load, and a failed load is not told as "not on the list"', async () => {
  // Held before `open`, so the scan arrives while no entries are known.
  const answerLoad = hold(load)
  await open('property-picklist')
  await scan('A')
  // The first load answers without success and the next one rejects. The single alert carries the
  // message of the rejection, and A is recorded only by the scan after a load that succeeds.
  load.mockRejectedValueOnce(new GenericError(500, 'Down'))
  await answerLoad({ success: false } as never)
  expect(alerts()).toEqual([['Error', 'Down']])
  serve(plain(line('A')))
  await scan('A')
  expect(recorded()).toEqual(['id-A at SHELF'])
})

// Each row gives the reply of `addItem` and the alert it must lead to; a bare text counts as a
// refusal just as `success: false` does. The one load expected is that of opening the order.
test.each([
  ['success false', async () => ({ success: false, message: 'Held' }), ['Error', 'A\n\nHeld']],
  ['a text', async () => 'Held', ['Error', 'A\n\nHeld']],
  [
    'the wrong place',
    () => Promise.reject(new UserError('CFM_LOCATION_ERROR')),
    ['Item does not match location', 'A\n\nCFM_LOCATION_ERROR'],
  ],
])('a recording answered with %s moves nothing and loads nothing', async (_case, reply, told) => {
  await open('wristband-picklist', plain(line('A')))
  add.mockImplementation(reply)
  await scan('A')
  expect(alerts()).toEqual([told])
  expect(syncOfflineItems).not.toHaveBeenCalled()
  expect(load).toHaveBeenCalledTimes(1)
})

describe('a recording that stops halfway', () => {
  const move = jest.mocked(syncOfflineItems)
  // Reads only the first item of the first batch, which is enough as these recordings move one tag
  // at a time.
  const moved = () => move.mock.calls.map(([[batch]]) => `${batch?.items[0]?.itemTag} to ${batch?.locationTag}`)
  const noConnection = new TypeError('No connection')
  // Runs after the outer `beforeEach`, so its replies survive the reset. A is lost and therefore
  // has to move to PC-0077. Later loads show both entries as done, so only an owed move can keep
  // the order open.
  beforeEach(async () => {
    await open('wristband-picklist', plain(line('A', { isLost: true }), line('B')))
    serve(plain(line('A', done), line('B', done)))
  })

  test('keeps the order open until its move is made up for, under one key', async () => {
    // A's move fails, B's succeeds and A's second try fails. The fourth call, made by "Retry", has
    // no arranged reply and so succeeds. A's three tries share one key and B has its own, hence
    // two keys.
    move.mockRejectedValueOnce(noConnection).mockResolvedValueOnce(null).mockRejectedValueOnce(noConnection)
    await scan('A')
    await scan('B')
    expect(alerts()).toEqual([['Error', 'A\n\nNo connection']])
    expect(screen.getByText('Not yet moved in the inventory: A')).toBeTruthy()
    expect(fulfillOrder).not.toHaveBeenCalled()
    await press('Retry')
    expect(moved()).toEqual(['A to PC-0077', 'B to SHELF', 'A to PC-0077', 'A to PC-0077'])
    expect(new Set(move.mock.calls.map(([, headers]) => headers?.['idempotency-key'])).size).toBe(2)
    expect(fulfillOrder).toHaveBeenCalledTimes(1)
  })

  test('is made up for when the screen is left', async () => {
    move.mockRejectedValueOnce(noConnection)
    await scan('A')
    await settle(() => screen.unmount())
    expect(moved()).toEqual(['A to PC-0077', 'A to PC-0077'])
    // The second try makes no alert; the one counted here is that of the first failure.
    expect(alerts()).toHaveLength(1)
  })

  test('is made up for when the order was left during a try that failed', async () => {
    move.mockRejectedValueOnce(noConnection).mockResolvedValueOnce(null).mockRejectedValueOnce(noConnection)
    await scan('A')
    await scan('B')
    // Three moves are over at this point, and the fourth is left pending while the screen goes
    // away. Its failure must still be followed by the try that leaving asks for, so the slice
    // holds two moves.
    let fail = (_error: Error) => {}
    move.mockReturnValueOnce(new Promise((_resolve, reject) => (fail = reject)))
    await press('Retry')
    await settle(() => screen.unmount())
    await settle(() => fail(noConnection))
    expect(moved().slice(3)).toEqual(['A to PC-0077', 'A to PC-0077'])
  })

  test.each([
    ['fails then too', () => move.mockRejectedValueOnce(noConnection)],
    ['can no longer be checked', () => load.mockRejectedValueOnce(new GenericError(500, 'Down'))],
  ])('stays noted when it %s, and is made up for when the order is opened again', async (_case, spoil) => {
    move.mockRejectedValueOnce(noConnection)
    await scan('A')
    spoil()
    await settle(() => screen.unmount())
    // Counted after leaving, so that the slice below shows only what opening the order again does.
    const tries = move.mock.calls.length
    // The notes live in the store and are taken out before `open` sets the state anew.
    const { auth, halfDone } = store.getState()
    await open('wristband-picklist', undefined, { auth, halfDone })
    expect(moved().slice(tries)).toEqual(['A to PC-0077'])
    expect(alerts()).toHaveLength(1)
  })

  // `close` is what the user presses in each kind of list: "Retry" for wristbands, "Submit" and
  // "Confirm" for property. Neither may close the order while a move is owed.
  test.each([
    ['wristband', () => press('Retry')],
    ['property', () => press('Submit').then(() => press('Confirm'))],
  ])('with a move that keeps failing leaves its %s pick list usable, but not closed', async (kind, close) => {
    move.mockRejectedValue(new GenericError(503, 'Held'))
    await scan('A')
    await settle(() => screen.unmount())
    const { auth, halfDone } = store.getState()
    await open(`${kind}-picklist`, plain(line('A', done), line('B')), { auth, halfDone })
    expect(screen.getByText('1/2 (50%)')).toBeTruthy()
    // B's own move uses up this success. A's further tries fall back to the standing failure, so
    // the order stays open although both entries are done.
    move.mockResolvedValueOnce(null)
    serve(plain(line('A', done), line('B', done)))
    await scan('B')
    await close()
    expect(screen.getByText(/Not yet moved/)).toBeTruthy()
    expect(fulfillOrder).not.toHaveBeenCalled()
    move.mockResolvedValue(null)
    await close()
    expect(screen.queryByText(/Not yet moved/)).toBeNull()
    expect(fulfillOrder).toHaveBeenCalledTimes(1)
  })

  test('closes its order once the move was made up for from elsewhere, and not before', async () => {
    move.mockRejectedValueOnce(noConnection).mockResolvedValueOnce(null).mockRejectedValueOnce(noConnection)
    await scan('A')
    await scan('B')
    const answerMove = hold(move)
    // `void` keeps `settle` from waiting for a promise that cannot end before `answerMove`.
    // "Retry" has to wait for this same move: a second one would succeed at once and clear the
    // note too early.
    await settle(() => void settleMoves('O')) // the connection is back
    await press('Retry')
    expect(screen.getByText('Not yet moved in the inventory: A')).toBeTruthy()
    expect(fulfillOrder).not.toHaveBeenCalled()
    await answerMove(null)
    expect(screen.queryByText(/Not yet moved/)).toBeNull()
    expect(fulfillOrder).toHaveBeenCalledTimes(1)
  })

  test('is not made up for when the move was refused', async () => {
    // A `UserError` is an answer, unlike a lost connection. The alert therefore names the item and
    // its target, and no third move follows B's.
    move.mockRejectedValueOnce(new UserError('Held'))
    await scan('A')
    expect(alerts()).toEqual([['Error', expect.stringMatching(/A → PC-0077.*\s+Held/)]])
    await scan('B')
    expect(moved()).toEqual(['A to PC-0077', 'B to SHELF'])
  })

  // With the reply to `addItem` lost, a later load decides. If it shows A as done, A's move
  // follows B's; if A is still open, there is nothing to move.
  test.each([
    ['moves the item if the order took the entry', done, ['B to SHELF', 'A to PC-0077']],
    ['moves nothing if it did not', { isLost: true }, ['B to SHELF']],
  ])('without a reply %s', async (_case, state, moves) => {
    add.mockRejectedValueOnce(noConnection)
    serve(plain(line('A', state), line('B', done)))
    await scan('A')
    await scan('B')
    expect(moved()).toEqual(moves)
  })
})

describe('a recording in which the app was killed after its first request', () => {
  const move = jest.mocked(syncOfflineItems)
  const keys = () => move.mock.calls.map(([, headers]) => headers?.['idempotency-key'])
  // Mounts the hook alone, so owed moves are made up for with no order on screen.
  async function start() {
    renderHook(useOwedMoves)
    await settle()
  }
  const openOrder = () => open('wristband-picklist', undefined, store.getState())

  /** The next run has only what was on the device when the request left. */
  async function killWhileRecording(state: Partial<ExitOrderItem> = { isLost: true }) {
    await open('wristband-picklist', plain(line('A', state), line('B')))
    let saved: Promise<string | null> | undefined
    let answerAdd = (_reply: { success: boolean }) => {}
    add.mockImplementationOnce(() => {
      // Read at the moment the request leaves: the note has to be on the device by then, or a
      // killed app would keep no trace of the recording.
      saved = bulkStorage.getItem('root/halfDone')
      return new Promise((resolve) => (answerAdd = resolve))
    })
    await scan('A')
    const onDevice = JSON.parse((await saved) ?? '{}')
    // The new session stops the old recording at its reply, which stands in for the kill;
    // otherwise the move would follow.
    beginSession()
    await settle(() => answerAdd({ success: true }))
    setState()
    await settle(() => screen.unmount())
    expect(move).not.toHaveBeenCalled()
    return onDevice.state
  }

  test.each([
    ['at the next start', start],
    ['when the order is opened', openOrder],
  ])('has its item moved %s, once and under the key it began with', async (_case, goOn) => {
    const halfDone = await killWhileRecording()
    serve(plain(line('A', done), line('B')))
    setState({ auth: { user: ana }, halfDone })
    // There are three chances to move A: the first fails, the second succeeds and the third finds
    // nothing left. That makes two calls, both under the key stored before the kill, and no note
    // remains.
    move.mockRejectedValueOnce(new TypeError('No connection'))
    await goOn()
    await start()
    await start()
    const [{ idempotencyKey }] = Object.values(halfDone.recordings) as [{ idempotencyKey: string }]
    expect(move.mock.calls[1]?.[0]).toEqual([{ locationTag: 'PC-0077', items: [{ itemTag: 'A', quantity: 1 }] }])
    expect(keys()).toEqual([idempotencyKey, idempotencyKey])
    expect(store.getState().halfDone.recordings).toEqual({})
  })

  test.each([
    ['the next start', start],
    ['the opened order', openOrder],
  ])('is not made up for by %s where the property lay in its place: it may have left since', async (_case, goOn) => {
    // The empty state means that A is not lost. Its note is dropped without a move, even though
    // the order took the entry.
    const halfDone = await killWhileRecording({})
    serve(plain(line('A', done), line('B')))
    setState({ auth: { user: ana }, halfDone })
    await goOn()
    await settle(() => screen.unmount())
    expect(move).not.toHaveBeenCalled()
    expect(store.getState().halfDone.recordings).toEqual({})
  })

  // `notes` is the number left afterwards: the start of another user keeps the note of `ana`,
  // while an entry that the order never took ends it.
  test.each([
    ['another user signs in', { ...ana, _id: 'ben' }, done, 1],
    ['the order lacks the entry', ana, { isLost: true }, 0],
  ])('moves nothing when %s', async (_case, user, state, notes) => {
    const halfDone = await killWhileRecording()
    serve(plain(line('A', state), line('B')))
    setState({ auth: { user }, halfDone })
    await start()
    expect(move).not.toHaveBeenCalled()
    expect(Object.keys(store.getState().halfDone.recordings)).toHaveLength(notes)
  })
})

test('a move to the lost property that is still owed ends when others have found it', async () => {
  await open('wristband-picklist', complex(wristband('W', [property('A'), property('B')])))
  await scan('W')
  await press('Lost A')
  await settle(() => screen.UNSAFE_getByType(ConfirmEmpoundModal).props.onSubmit())
  const move = jest.mocked(syncOfflineItems).mockRejectedValueOnce(new TypeError('No connection'))
  await settle(jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress)
  expect(screen.getByText('Not yet moved in the inventory: A')).toBeTruthy()
  // A has been found by the time of "Retry", so the move to the lost property no longer holds. The
  // one call counted is the failed try, and the note goes without another.
  serve(complex(wristband('W', [property('A', done), property('B')])))
  await press('Retry')
  expect(move).toHaveBeenCalledTimes(1)
  expect(screen.queryByText(/Not yet moved/)).toBeNull()
})

test.each([
  ['the next recording', () => scan('B').then(() => confirmReturn())],
  ['leaving', () => settle(() => screen.unmount())],
])('a move still owed when others have sent the order off is not made up for by %s', async (_case, goOn) => {
  await open('departure-process', complex(wristband('W', [property('A', { isLost: true }), property('B')])))
  await scan('W')
  await scan('A')
  const move = jest.mocked(syncOfflineItems).mockRejectedValueOnce(new TypeError('No connection'))
  await confirmReturn()
  // The next load shows the order as sent off. A's move is then given up, and the alert names the
  // item and its target instead.
  serve({ ...complex(wristband('W', [property('A', done), property('B', done)], done)), status: '2' })
  await goOn()
  // Counts A's moves alone, because B is recorded too in the first case.
  expect(move.mock.calls.filter(([[batch]]) => batch?.items[0]?.itemTag === 'A')).toHaveLength(1)
  expect(alerts().at(-1)).toEqual(['Error', expect.stringContaining('A → PC-0077')])
})

test('a departure waits for a recording that was on its way when the order was left and opened again', async () => {
  const ready = { ...complex(wristband('W', [property('A', done)], done)), fulfilledStatus: true }
  await open('departure-process', complex(wristband('W', [property('A')])))
  await scan('W')
  await scan('A')
  // The order has taken A, but the move is held and outlives the screen that began it. The
  // reopened order is ready by its own data, yet the departure screen comes only after this reply.
  const answerMove = hold(jest.mocked(syncOfflineItems))
  await confirmReturn()
  await settle(() => screen.unmount())
  expect(getExitWarning(true)).toMatch(/still under way/)

  await open('departure-process', ready)
  await press('Departure')
  const inFront = () => navigationRef.getCurrentRoute()?.name
  expect(inFront()).not.toBe('ExitProcessOrdersDepartureScreen')
  await answerMove(null)
  expect(inFront()).toBe('ExitProcessOrdersDepartureScreen')
})

test('a recording under way is not finished in the name of the next user', async () => {
  await open('wristband-picklist', plain(line('A')))
  const answerAdd = hold(add)
  await scan('A')
  // The session changes between the two halves, so the success of the first must not lead to a
  // move for the new user.
  beginSession()
  await answerAdd({ success: true })
  expect(syncOfflineItems).not.toHaveBeenCalled()
})

test.each([
  ['an expired session is told by name', false, [['Error', 'A\n\nExpired']]],
  ['"Logout", which asked before, is not told again', true, []],
])('a recording cut off by %s', async (_case, isWorkGivenUp, told) => {
  await open('wristband-picklist', plain(line('A')))
  add.mockImplementationOnce(async () => {
    // The session ends inside the request, before its 401 is thrown. With `true` the work was
    // given up knowingly, and no alert follows.
    await clearSession(isWorkGivenUp)
    throw new GenericError(401, 'Expired')
  })
  await scan('A')
  await settle()
  expect(alerts()).toEqual(told)
  // The session module is not mocked, so the reset does not restore it; a new session is begun for
  // the tests that follow.
  beginSession()
})

test('a refusal to close the order is told inside a load too', async () => {
  jest.mocked(fulfillOrder).mockResolvedValue({ success: false, message: 'Open entries' })
  // Its only entry is done, so the order is closed during the opening load, without a scan or a
  // press.
  await open('wristband-picklist', plain(line('A', done)))
  expect(alerts()).toEqual([['Error', 'Open entries']])
})

describe('the last property of a wristband', () => {
  async function scanLastProperty(processName = 'departure-process') {
    await open(processName, complex(wristband('W', [property('A')])))
    await scan('W', 'A')
    // Nothing is recorded yet, since the return still has to be confirmed. From here on, loads
    // show A as done but W as open.
    serve(complex(wristband('W', [property('A', done)])))
  }

  test('records the wristband once, even if the service goes on showing it as open', async () => {
    await scanLastProperty()
    await confirmReturn()
    // One load for the opening, one after A and one after W. The last still shows W as open, yet
    // "Next" must not record it again.
    expect(load).toHaveBeenCalledTimes(3)
    await press('Next')
    expect(recorded()).toEqual(['id-A at SHELF', 'id-W at ROOM'])
  })

  test('does not load again after the wristband was refused, which "Next" tries anew', async () => {
    await scanLastProperty()
    // The first reply is for A, the second for W. The refusal changed nothing in the order, so the
    // loads stay at two.
    add.mockResolvedValueOnce({ success: true }).mockResolvedValueOnce({ success: false, message: 'Held' })
    await confirmReturn()
    expect(alerts()).toEqual([['Error', 'W\n\nHeld']])
    expect(load).toHaveBeenCalledTimes(2)
    await press('Next')
    expect(recorded()).toEqual(['id-A at SHELF', 'id-W at ROOM', 'id-W at ROOM'])
  })

  test('closes its pick list with "Next" when only the reply to the recording of the wristband was lost', async () => {
    await scanLastProperty('wristband-picklist')
    // W's recording fails for want of a reply, but the load served next shows it as done. "Next"
    // therefore goes on to close the order; that fails once, and "Retry" repeats only the closing.
    add.mockResolvedValueOnce({ success: true }).mockRejectedValueOnce(new TypeError('No connection'))
    await confirmReturn()
    serve(complex(wristband('W', [property('A', done)], done)))
    jest.mocked(fulfillOrder).mockRejectedValueOnce(new GenericError(500, 'Down'))
    await press('Next')
    expect(alerts().at(-1)).toEqual(['Error', 'Down'])
    await press('Retry')
    expect(recorded()).toEqual(['id-A at SHELF', 'id-W at ROOM'])
    expect(fulfillOrder).toHaveBeenCalledTimes(2)
  })

  test('scanned again while it is being recorded is not asked for twice', async () => {
    await scanLastProperty()
    const answerAdd = hold(add)
    await confirmReturn()
    // A's request is still out, so the list does not show A as done; the repeated scan must still
    // end in this one alert.
    await scan('A')
    await answerAdd({ success: true })
    expect(alerts()).toEqual([['Attention!', 'Property is already scanned and marked fulfilled']])
  })

  test('is not recorded without its comment', async () => {
    await scanLastProperty()
    jest.mocked(addComment).mockRejectedValue(new GenericError(500, 'Down'))
    await confirmReturn({ comment: 'Torn' })
    expect(alerts()).toEqual([['', 'Down']])
    // The comment goes first, so its failure leaves the entry unrecorded.
    expect(add).not.toHaveBeenCalled()
  })
})

test('"Next" records nothing in a pick list that others have closed', async () => {
  const order = complex(wristband('W', [property('A', done)]))
  await open('wristband-picklist', order)
  await scan('W')
  // The changed status reaches the screen only through a later load, and it keeps W from being
  // recorded although A is done.
  serve({ ...order, status: '4' })
  await press('Next')
  expect(load).toHaveBeenCalledTimes(3)
  expect(recorded()).toEqual([])
})

describe('"Next" with lost property', () => {
  // The entry names its own place, so it is recorded at PC-8888.
  const lost = { isLost: true, location: 'PC-8888' }
  const found = complex(wristband('W', [property('A', done)]))
  beforeEach(async () => {
    await open('departure-process', complex(wristband('W', [property('A', lost)])))
    await scan('W')
  })

  test('leaves a wristband alone that the last load shows as done', async () => {
    // A is still recorded as lost, while W, already done in this load, is not recorded again.
    serve(complex(wristband('W', [property('A', lost)], done)))
    await press('Next')
    expect(recorded()).toEqual(['id-A at PC-8888'])
  })

  test.each([
    ['was found on another device is not marked lost', async () => ({ data: found }), ['id-W at ROOM']],
    ['cannot be read anew is not recorded', () => Promise.reject(new GenericError(500, 'Down')), []],
    ['is open again keeps its wristband open', async () => ({ data: complex(wristband('W', [property('A')])) }), []],
  ])('that %s', async (_case, reply, recordings) => {
    // Replaces only the next load, the one "Next" reads before it records. Found property leaves
    // just W to record; a failed load, or an entry that is open again, leaves nothing.
    load.mockImplementationOnce(reply)
    await press('Next')
    expect(recorded()).toEqual(recordings)
  })

  test('keeps the wristband open when its property is refused', async () => {
    add.mockResolvedValueOnce({ success: false, message: 'Held' })
    await press('Next')
    expect(recorded()).toEqual(['id-A at PC-8888'])
    // The prompt is back, so W is no longer the chosen wristband, and it was not recorded.
    expect(screen.getByText('Please scan wristband')).toBeTruthy()
  })
})
