/*
 * Runs the replay on a real store, with `send` of the HTTP platform replaced and the clock under
 * the test's control. A test first queues work with `takeIn` and `count`, then calls `replay` with
 * replies chosen by request name. It checks the order of the requests, the keys they went under,
 * the toasts and whether sign-out is held up. A second replay in the same test shows what the
 * first one left behind.
 */
import { JoinStockCheckStatus, type StockCheck, type User } from '@/constants'
import type { HttpReply, HttpRequest } from '@/platform/http/types'
import { onToast } from '@/platform/toast'
import { jsonReply, loginPage, textReply } from '@/testing/replies'
import { LOGIN } from './auth'
import { createAppStore } from './createAppStore'
import { createHandOver } from './handOver'
import { selectHasOfflineWork } from './offlineMode'
import { syncOfflineData } from './offlineReplay'
import { connectSaving } from './saveNow'
import { STOCK_CHECK_SET_STATUS } from './stockCheck'

/**
 * Jest lifts `jest.mock` above the imports and lets its factory use outer variables only if their
 * names start with `mock`.
 */
const mockSend = jest.fn()
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  // The wrapper looks up `mockSend` at the time of the call; passing it directly could read it
  // before it is assigned.
  send: (...call: unknown[]) => mockSend(...call),
}))

let store: ReturnType<typeof createAppStore>
let toasts: string[]
// Subscribed once for all tests. The callback reads the variable anew each time, so it fills the
// fresh array that `beforeEach` puts there.
onToast(({ title }) => toasts.push(title))

beforeEach(() => {
  jest.useFakeTimers()
  // Reports nothing as unsaved, so goods in need not wait; it also undoes what the last test sets.
  connectSaving(async () => [])
  toasts = []
  store = createAppStore()
  store.dispatch(LOGIN({ _id: 'ana' } as User))
})

const takeIn = (locationName: string) =>
  createHandOver(store).offlineModeSaveGoodsInData({
    locationName,
    items: [{ tag: 'BOX', quantityChange: 1, scanTime: '' }],
  })

/** Joins a stock check, counts and closes it. */
async function count(stockCheckId: string) {
  // Puts the id in both the joined and the completed list, before the readings are there.
  for (const status of [JoinStockCheckStatus.JOINED, JoinStockCheckStatus.COMPLETED])
    store.dispatch(STOCK_CHECK_SET_STATUS({ stockCheckId, status, stockCheck: {} as StockCheck }))
  await createHandOver(store).offlineModeSaveStockCheckData({
    stockCheckId,
    locationTag: '',
    items: [],
    stockCheckItemCount: 1,
  })
}

/** One replay. A request is named by the locations of its batches, or by the end of its path. */
async function replay(replies: Record<string, HttpReply> = {}) {
  const names: string[] = []
  const keys: Record<string, string | undefined> = {}
  mockSend.mockImplementation(async (url: string, { body, headers }: HttpRequest) => {
    // Batches for A and for no location give "A+default"; a path that ends in "stockcheck/join/C"
    // gives "join/C".
    const name = url.endsWith('offlineItems')
      ? JSON.parse(body as string)
          .map(({ locationTag }: { locationTag: string }) => locationTag)
          .join('+')
      : url.replace(/.*(stockcheck|inventory)\//, '')
    names.push(name)
    keys[name] = headers?.['idempotency-key']
    // A request without a chosen reply succeeds at once, with no operation to wait for.
    return replies[name] ?? jsonReply({})
  })
  void store.dispatch(syncOfflineData())
  // The replay is not awaited, because its waits end only when the clock is moved. The time has to
  // outlast the wait for an operation that is never reported.
  await jest.advanceTimersByTimeAsync(125_000)
  return { names, keys }
}

const holdsUpSignOut = () => selectHasOfflineWork(store.getState())

const refusals: [string, HttpReply][] = [
  ['400', textReply('No', 400)],
  ['404', textReply('No', 404)],
  ['success: false', jsonReply({ success: false, message: 'No' })],
]
/**
 * Unlike a refusal, these leave open whether the work was booked. The status alone does not
 * decide: a 404 with a login page belongs here, a plain one to the refusals.
 */
const failures: [string, HttpReply][] = [
  ['500', textReply('Broken', 500)],
  ['a login page', loginPage],
  ["a proxy's 404", { ...loginPage, status: 404, ok: false }],
]

test('goods in, joins, readings and completions go in this order, and once', async () => {
  await count('C')
  await takeIn('A')
  await takeIn('')
  expect((await replay()).names).toEqual(['A+default', 'join/C', 'C', 'user/status/C'])
  expect((await replay()).names).toEqual([])
})

test.each([...failures, ['an operation that is never reported', jsonReply({ operationId: 'X' }, 202)]])(
  'goods in answered with %s go again as they were, before later ones',
  async (_case, reply) => {
    await takeIn('A')
    await takeIn('B')
    const first = await replay({ 'A+B': reply })
    expect([toasts.length, holdsUpSignOut()]).toEqual([1, true])
    await takeIn('C')
    const second = await replay()
    // C is not added to the unanswered pair, since a key must stand for the same batches each
    // time.
    expect(second.names).toEqual(['A+B', 'C'])
    expect(second.keys['A+B']).toBe(first.keys['A+B'])
  },
)

test('goods in whose operation fails stay together under their key, and hold up nothing', async () => {
  await takeIn('A')
  await takeIn('B')
  await count('C')
  const failing = {
    'A+B': jsonReply({ operationId: 'X' }, 202),
    'operations/status': jsonReply({ operations: [{ operationId: 'X', status: 'failed' }] }),
  }
  // The failed operation marks both batches as refused, so the replay goes on to the stock check
  // instead of stopping.
  const first = await replay(failing)
  expect(first.names).toEqual(['A+B', 'operations/status', 'join/C', 'C', 'user/status/C'])
  expect([toasts.length, holdsUpSignOut()]).toEqual([1, false])

  await takeIn('D')
  const second = await replay(failing)
  expect(second.names).toEqual(['A+B', 'operations/status', 'D'])
  expect(second.keys['A+B']).toBe(first.keys['A+B'])
  // Only a refusal says that nothing of them was booked.
  expect((await replay({ 'A+B': textReply('No', 400) })).names).toEqual(['A+B', 'A', 'B'])
  expect(store.getState().offlineMode.goodsInData).toEqual([])
})

test('a refused question about an operation says nothing about the goods', async () => {
  await takeIn('A')
  await takeIn('B')
  // The 404 answers the status question and not the goods, so the pair must neither be split nor
  // be marked as refused.
  await replay({ 'A+B': jsonReply({ operationId: 'X' }, 202), 'operations/status': textReply('No', 404) })
  expect((await replay()).names).toEqual(['A+B'])
})

test.each(refusals)('batches refused with %s go one by one, and the bad one holds up nothing', async (_case, no) => {
  await takeIn('BAD')
  await takeIn('A')
  await count('C')
  const first = await replay({ 'BAD+A': no, BAD: no })
  expect(first.names).toEqual(['BAD+A', 'BAD', 'A', 'join/C', 'C', 'user/status/C'])
  // One key for the pair and one for each batch: a batch sent alone is a new request to the
  // service.
  expect(new Set([first.keys['BAD+A'], first.keys.BAD, first.keys.A]).size).toBe(3)
  // The refusal of the pair is silent, because both batches are tried again at once; only BAD
  // itself is reported.
  expect([toasts, holdsUpSignOut()]).toEqual([['No'], false])

  await takeIn('B')
  expect(holdsUpSignOut()).toBe(true)
  // BAD counts as refused from before, so even a 500 does not keep B from going.
  const second = await replay({ BAD: textReply('Broken', 500) })
  expect(second.names).toEqual(['BAD', 'B'])
  expect(second.keys.BAD).toBe(first.keys.BAD)
  await replay()
  expect(store.getState().offlineMode.goodsInData).toEqual([])
})

test.each([
  ...refusals.map((refusal) => [...refusal, false] as const),
  ...failures.map((failure) => [...failure, true] as const),
])('readings answered with %s stay, and their completion behind them', async (_case, reply, isSignOutHeldUp) => {
  await count('C')
  const first = await replay({ C: reply })
  // The completion is missing because C still has readings that have not gone through.
  expect(first.names).toEqual(['join/C', 'C'])
  expect([toasts, holdsUpSignOut()]).toEqual([['Error updating stockcheck'], isSignOutHeldUp])
  const second = await replay()
  expect(second.names).toEqual(['C', 'user/status/C'])
  // The key is the id that the record got when it was handed over, so it is the same at each
  // attempt.
  expect(second.keys.C).toMatch(/^[\da-f]{24}$/)
  expect(second.keys.C).toBe(first.keys.C)
})

test.each(refusals)('a join and a completion refused with %s stay, but hold up no sign-out', async (_case, no) => {
  await count('C')
  await replay({ 'join/C': no, 'user/status/C': no })
  // Only the completion shows a toast; a join that fails is passed over silently.
  expect([toasts, holdsUpSignOut()]).toEqual([['Error syncing StockCheck status'], false])
  expect((await replay()).names).toEqual(['join/C', 'user/status/C'])
})

test('goods in wait until their key is on the device', async () => {
  await takeIn('A')
  // Names the slice as not yet saved, which keeps `waitUntilSaved` waiting.
  connectSaving(async () => ['offlineMode'])
  const { names } = await replay()
  expect(names).toEqual([])
  connectSaving(async () => [])
  await jest.advanceTimersByTimeAsync(5000)
  // `names` is still the array that the mock writes to, so the late request shows up in it.
  expect(names).toEqual(['A'])
})
