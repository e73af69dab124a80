/*
 * Checks that a server reply of the wrong form leaves the configuration already in the store as it
 * was. The HTTP layer is replaced by a table of replies by path, filled with good ones before each
 * test. Most tests sign in, refresh once to reach a known state, then change a reply and refresh
 * the same store again to compare. The rest cover the two replies that may be empty and a sign-in
 * that receives no user.
 */
import { beginSession } from '@/api/session'
import type { User } from '@/constants'
import { createAppStore, persistor } from '.'
import { fetchApplication, fetchApplicationSettings, fetchFlows } from './application'
import { LOGIN, LOGOUT, login } from './auth'
import { fetchStockCheck } from './stockCheck'
import { fetchUserSettings } from './userSettings'

const mockReplies: Record<string, unknown> = {}
// Jest lifts this call above the imports, and lets the factory refer to an outer variable only if
// its name begins with `mock`.
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  send: async (url: string) => {
    // The first key that ends the URL's path wins, so a query string does not matter. A path
    // without a key makes the destructuring throw, which fails the request.
    const [, body] = Object.entries(mockReplies).find(([path]) => new URL(url, 'http://x').pathname.endsWith(path))!
    const isText = typeof body === 'string'
    const headers = { 'content-type': isText ? 'text/plain' : 'application/json' }
    return { status: 200, ok: true, headers, body: isText ? body : JSON.stringify(body) }
  },
}))

const ana = { _id: 'ana', email: 'ana@pellumo.example', tenantId: 'pellumo' } as User
const good = {
  'user/me': ana,
  application: { name: 'Pellumo', processes: [{ _id: 'in', name: 'goods-in', label: 'Goods In' }] },
  'inventorysettings/fields': [{ _id: 'f', name: 'batchNumber' }],
  labels: [{ _id: 'l', text: 'Fragile' }],
  flow: [{ _id: 'w', name: 'Packing', type: 'order', status: 'active' }],
  settings: { appAutoLogout: 10 },
  'stockcheck/stockchecks': { data: [{ _id: 's', name: 'Week 1' }] },
}

async function refresh(store: ReturnType<typeof createAppStore>) {
  await store.dispatch(fetchApplication())
  await store.dispatch(fetchApplicationSettings())
  await store.dispatch(fetchFlows())
  await store.dispatch(fetchUserSettings())
  await store.dispatch(fetchStockCheck({ search: '', sort: '' }, true))
  const { auth, application, userSettings, stockCheck } = store.getState()
  const { data, settings, labels, flows } = application
  return { user: auth.user, data, settings, labels, flows, userSettings: userSettings.data, checks: stockCheck.data }
}

beforeEach(() => {
  beginSession()
  // Refills the very object that the mock reads; this undoes a test's change, since tests
  // overwrite only keys of `good`.
  Object.assign(mockReplies, good)
})
afterAll(() => persistor.flush())

const REFUSAL = { success: false, message: 'Try later' }
const oddReplies: [string, unknown][] = [
  ['a refusal', REFUSAL],
  ['a message alone', { message: 'Try later' }],
  ['a text', 'Maintenance'],
  ['a list of something else', ['Maintenance']],
]

async function expectUnchanged(path: string, reply: unknown) {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  const before = await refresh(store)
  // Without this check, two refreshes that both loaded nothing would pass as equal.
  expect(before).toMatchObject({ user: ana, data: { name: 'Pellumo' }, labels: good.labels, checks: [{ _id: 's' }] })
  mockReplies[path] = reply
  expect(await refresh(store)).toEqual(before)
}

describe.each(Object.keys(good))('%s answered with', (path) => {
  test.each(oddReplies)('%s leaves the last good configuration', (_name, reply) => expectUnchanged(path, reply))
})

/**
 * For these two, null is a valid answer that empties the value, as the next test shows.
 */
const { labels, settings, ...needed } = good
test.each(Object.keys(needed))('%s answered with nothing leaves the last good configuration', (path) =>
  expectUnchanged(path, null),
)

test('a tenant without labels and a user without settings get all the rest', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  const before = await refresh(store)
  store.dispatch(LOGOUT())
  store.dispatch(LOGIN(ana))
  Object.assign(mockReplies, { labels: null, settings: null })
  expect(await refresh(store)).toEqual({ ...before, labels: [], userSettings: {} })
})

test.each([
  ['its words', REFUSAL, 'Try later'],
  ['its text', 'Maintenance', 'Maintenance'],
  ['a sentence when it says nothing', {}, 'Something went wrong'],
])('a sign-in that gets no user fails with %s', async (_name, reply, words) => {
  const store = createAppStore()
  mockReplies['user/me'] = reply
  await expect(store.dispatch(login())).rejects.toThrow(words)
  expect(store.getState().auth.user).toBeUndefined()
})
