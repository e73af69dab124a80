import { beginSession } from '@/api/session'
import type { Application, FieldDefinition, Flow, Label, User } from '@/constants'
import { createAppStore, persistor } from '.'
import { fetchApplication, fetchApplicationSettings, fetchFlows } from './application'
import { LOGIN, LOGOUT, login } from './auth'
import { createHandOver } from './handOver'
import { restoreSlices } from './rootReducer'
import { fetchStockCheck } from './stockCheck'
import { fetchUserSettings } from './userSettings'

const mockReplies: Record<string, unknown> = {}
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  send: async (url: string) => {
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
  expect(before).toMatchObject({ user: ana, data: { name: 'Pellumo' }, labels: good.labels, checks: [{ _id: 's' }] })
  mockReplies[path] = reply
  expect(await refresh(store)).toEqual(before)
}

describe.each(Object.keys(good))('%s answered with', (path) => {
  test.each(oddReplies)('%s leaves the last good configuration', (_name, reply) => expectUnchanged(path, reply))
})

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

test('what an older version saved of odd answers is dropped, and what is good stays', () => {
  const restored = (application: object) => {
    const store = createAppStore()
    store.dispatch(restoreSlices({ application: { ...store.getState().application, ...application } }))
    const { data, settings, labels, flows } = store.getState().application
    return { data, settings, labels, flows }
  }
  const none = { data: null, settings: null, labels: null, flows: [] }
  const refused = { ...REFUSAL, processes: [] }
  expect(restored({ data: refused, settings: REFUSAL, labels: 'Maintenance', flows: null })).toEqual(none)
  expect(restored({ data: { ...Object('Maintenance'), processes: [] } })).toEqual(none)
  const whole = {
    data: good.application as unknown as Application,
    settings: good['inventorysettings/fields'] as FieldDefinition[],
    labels: good.labels as Label[],
    flows: good.flow as Flow[],
  }
  expect(restored(whole)).toEqual(whole)
})

test('work that an older version left under nobody goes out under nobody else, and stays on the device', async () => {
  const before = createAppStore()
  before.dispatch(LOGIN(ana, 'test'))
  const batch = { items: [{ tag: 'BOX-1', quantityChange: 1, scanTime: '2026-01-01T00:00:00.000Z' }] }
  const { addBackgroundTask, offlineModeSaveGoodsInData } = createHandOver(before)
  await addBackgroundTask({ processName: 'goods-in', dataToSend: { items: [{}] } })
  await offlineModeSaveGoodsInData(batch)
  before.dispatch(LOGOUT())
  const nobodys = JSON.parse(JSON.stringify(before.getState()).replaceAll('"userId":"ana",', ''))

  const after = createAppStore()
  after.dispatch(restoreSlices({ backgroundSync: nobodys.backgroundSync, offlineMode: nobodys.offlineMode }))
  after.dispatch(LOGIN({ ...ana, _id: 'eva', tenantId: 'another' }, 'test'))
  const { backgroundSync, offlineMode } = after.getState()
  expect([backgroundSync.data, offlineMode.goodsInData]).toEqual([[], []])
  expect([backgroundSync.parked, offlineMode.parked]).toMatchObject([[{ task: {} }], [{ work: { goodsInData: [{}] } }]])
})
