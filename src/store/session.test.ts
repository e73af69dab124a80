/*
 * Checks what a sign-in, a sign-out or a restart does to the state: who is signed in, which keys
 * stay on the device and whose waiting work shows. Real stores run against a mocked network and a
 * mocked alert, and what the device holds is written anew before each test. Several tests hold a
 * reply back, end the session meanwhile and then let the reply through, to show that it changes
 * nothing for the next user.
 */
import { beginSession } from '@/api/session'
import { JoinStockCheckStatus, type Process, type StockCheck, type User } from '@/constants'
import { keyValue } from '@/platform/keyValue'
import { secureStore } from '@/platform/secureStore'
import { wait } from '@/utils/wait'
import { store as app, createAppStore, onSessionAction, persistor } from '.'
import { fetchApplication, rebuildProcesses, setAppEnvironmentFromAPI } from './application'
import { dropForeignSession, forceLogout, LOGIN, LOGOUT, login, logout } from './auth'
import { createHandOver } from './handOver'
import { syncOfflineData } from './offlineReplay'
import { restoreSlices } from './rootReducer'
import { fetchStockCheck, setStockCheckStatus } from './stockCheck'
import { fetchUserSettings, resetAppSettings, updateAppSettings } from './userSettings'

/**
 * Jest moves the mock calls above the imports, and their factories may refer to this constant
 * because its name begins with `mock`.
 */
const mockSend = jest.fn()
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  // The wrapper looks up `mockSend` when a request is made. The factory runs during the imports,
  // before the constant has its value, so handing over `mockSend` itself would not work.
  send: (...call: unknown[]) => mockSend(...call),
}))
const mockAlert = jest.fn()
jest.mock('@/platform/alert', () => ({ alert: (...shown: unknown[]) => mockAlert(...shown) }))

const ana: User = { _id: 'ana', email: 'ana@pellumo.example', tenantId: 'pellumo' }
const ben: User = { ...ana, _id: 'ben' }
/**
 * A reply in the shape that `send` resolves to. A string goes out as it is, anything else as JSON:
 * `json('Session expired', 401)` has `ok` false and the type text/plain, while `json(ana)` has
 * status 200 and a JSON body.
 */
const json = (body: unknown, status = 200) => ({
  status,
  ok: status < 300,
  headers: { 'content-type': status < 300 ? 'application/json' : 'text/plain' },
  body: typeof body === 'string' ? body : JSON.stringify(body),
})
/**
 * One scan, so a batch saved offline counts as 1 in `goodsInItemCount`.
 */
const batch = { items: [{ tag: 'BOX-1', quantityChange: 1, scanTime: '2026-01-01T00:00:00.000Z' }] }
const keysOnDevice = ['tenant', 'create_variant_screen_last_location', 'print_form', '@env_id']

beforeEach(async () => {
  // This forgets the recorded calls but not the replies that were set, so the default reply is set
  // again below, and a test has to use up its own one-time replies.
  jest.clearAllMocks()
  beginSession()
  mockSend.mockResolvedValue(json(ana))
  await secureStore.setItem('@session_cookie', 'T1')
  for (const key of keysOnDevice) await keyValue.setItem(key, 'test')
})

afterAll(() => persistor.flush())

const readKeys = () => Promise.all(keysOnDevice.map((key) => keyValue.getItem(key)))

test('signing in stores the user and tells who listens, once', async () => {
  const listener = jest.fn()
  const stop = onSessionAction(listener)
  // Counts left from earlier work, which the sign-in has to empty.
  const store = createAppStore({ catering: { data: { 'E-SUL': 2 } } })
  await store.dispatch(login())
  // Listeners are not bound to one store, so this one would go on hearing the sign-ins of later
  // tests.
  stop()
  expect(store.getState().auth.user).toEqual(ana)
  expect(store.getState().catering.data).toEqual({})
  // Comparing the whole list of calls proves both that there was a single one and that it got
  // nothing but the action type.
  expect(listener.mock.calls).toEqual([['auth/LOGIN']])
})

test('signing out removes the session but neither the environment nor the device settings', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  store.dispatch(updateAppSettings({ chunkSize: 100, locale: 'fr' }))
  store.dispatch(setAppEnvironmentFromAPI('prod'))
  await store.dispatch(logout())
  const { auth, application, userSettings } = store.getState()
  expect(auth.user).toBeUndefined()
  expect(application.apiEnv).toBeUndefined()
  expect(userSettings.appSettings).toMatchObject({ chunkSize: 100, locale: 'fr', isPrinterBLE: false })
  expect(await secureStore.getItem('@session_cookie')).toBeNull()
  expect(await readKeys()).toEqual([null, null, null, 'test'])

  // A reset puts the initial settings in place of the whole object instead of merging them:
  // `chunkSize` goes from 100 back to 50, and `locale`, which has no initial value, disappears.
  store.dispatch(resetAppSettings())
  expect(store.getState().userSettings.appSettings).toEqual({
    isPrinterBLE: false,
    isRfidFastMode: false,
    chunkSize: 50,
  })
})

test('work taken offline holds back a sign-out asked for, but not one that the server forces', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  // The promise is not awaited, as the work has to be in the store as soon as the call returns;
  // the sign-out on the next line must already find it.
  void createHandOver(store).offlineModeSaveGoodsInData(batch)
  await store.dispatch(logout())
  // Only the title and the text are compared; further arguments of the alert are left out.
  expect(mockAlert.mock.calls[0].slice(0, 2)).toEqual([
    'Warning',
    'Offline data must be synced online before logging out.',
  ])
  expect(store.getState().auth.user).toBe(ana)
  expect(await readKeys()).toEqual(['test', 'test', 'test', 'test'])

  // The forced sign-out takes the user away but not the work. It is set aside for its owner: `ben`
  // counts 0, and `ana` finds her 1 again.
  await store.dispatch(forceLogout())
  expect(store.getState().auth.user).toBeUndefined()
  store.dispatch(LOGIN(ben))
  expect(store.getState().offlineMode.goodsInItemCount).toBe(0)
  store.dispatch(LOGIN(ana))
  expect(store.getState().offlineMode.goodsInItemCount).toBe(1)
})

test('a replay that outlives its session leaves no mark in the next one', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  void createHandOver(store).offlineModeSaveGoodsInData(batch)
  // The first replay fails for want of a connection, so the second one starts with work left from
  // a failed attempt as well as a new batch.
  mockSend.mockRejectedValueOnce(new TypeError('Network request failed'))
  await store.dispatch(syncOfflineData())
  void createHandOver(store).offlineModeSaveGoodsInData(batch)
  // A placeholder that gives the variable a type and a value. The promise below runs its callback
  // at once and puts its `resolve` here, so calling `answer` later lets the held reply through.
  let answer = (_reply: object) => {}
  mockSend.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const replay = store.dispatch(syncOfflineData())
  // Lets the pending promise callbacks run, so that the request is already out when the session
  // ends. Otherwise the sign-out could come before the request and the test would not cover a late
  // reply.
  await new Promise(setImmediate)
  store.dispatch(LOGOUT())
  store.dispatch(LOGIN(ben))
  answer(json({}))
  await replay
  expect(store.getState().offlineMode.goodsInReplay).toBeNull()
  store.dispatch(LOGIN(ana))
  expect(store.getState().offlineMode.goodsInData).toHaveLength(1)
})

test('kits taken offline are topped up also when the replay is the first thing after a sign-in', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  void createHandOver(store).offlineModeSaveGoodsInData({ items: [{ ...batch.items[0]!, isKit: true }] })
  // The settings are still unloaded when the replay starts. This reply answers whatever is asked,
  // the settings included, so the last call is the one that sends the goods.
  mockSend.mockResolvedValue(json({ enableKitTopUp: true }))
  await store.dispatch(syncOfflineData())
  const [url, { body }] = mockSend.mock.lastCall
  expect(url).toContain('inventory/offlineItems')
  expect(JSON.parse(body)[0].items[0]).toMatchObject({ itemTag: 'BOX-1', kitForController: true })
})

test('what is handed over after the next user has signed in waits for the one who pressed', async () => {
  const store = createAppStore()
  // Counts only the work of the signed-in user; what is parked for others is not in these lists.
  const waiting = () => {
    const { backgroundSync, offlineMode } = store.getState()
    return [backgroundSync.data, offlineMode.goodsInData, offlineMode.stockCheckData].map(({ length }) => length)
  }
  store.dispatch(LOGIN(ana, 'test'))
  // The hand-over is made while `ana` is signed in and belongs to her from then on, although it is
  // used only after `ben` has come.
  const anas = createHandOver(store)
  store.dispatch(LOGOUT())
  store.dispatch(LOGIN(ben, 'test'))
  await anas.addBackgroundTask({ processName: 'goods-in', dataToSend: { items: [{}] } })
  await anas.offlineModeSaveGoodsInData(batch)
  await anas.offlineModeSaveStockCheckData({ stockCheckId: 'A', locationTag: '', items: [], stockCheckItemCount: 0 })
  expect(waiting()).toEqual([0, 0, 0])
  // Owners are the same only if both the user id and the environment match, so 'prod' does not
  // bring back what was parked under 'test'.
  store.dispatch(LOGIN(ana, 'prod')) // the same id in another environment is somebody else
  expect(waiting()).toEqual([0, 0, 0])
  store.dispatch(LOGIN(ana, 'test'))
  expect(waiting()).toEqual([1, 1, 1])
})

test('"No user in session." signs out with that text, and nothing goes on loading', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  mockSend.mockResolvedValue(json('Error: No user in session.', 500))
  const { removeItem } = secureStore
  // Slows down one removal of the token by 20 ms, so that the second request fails while the first
  // failure is still being dealt with. The original function is taken beforehand, because the spy
  // replaces it on the object.
  jest.spyOn(secureStore, 'removeItem').mockImplementationOnce((key) => wait(20).then(() => removeItem(key)))
  await store.dispatch(fetchApplication())
  await store.dispatch(fetchUserSettings()) // asked while the token is being removed
  // Longer than the delayed removal, so the sign-out that follows it is over before the state is
  // read.
  await wait(40)
  const { auth, application, userSettings } = store.getState()
  // Two requests failed, but the second failure joins the sign-out already under way, so the text
  // is shown once.
  expect(mockAlert.mock.calls).toEqual([['Error: No user in session.']])
  // The middleware does not pass such a failure on to the reducers. It is the LOGOUT that ends
  // `loading`, which would otherwise stay true.
  expect([auth.user, application.loading, userSettings.loading]).toEqual([undefined, false, false])
  expect(await secureStore.getItem('@session_cookie')).toBeNull()
  // This way out clears the session only; unlike `logout()` it leaves the device keys alone.
  expect(await keyValue.getItem('tenant')).toBe('test')
})

test('an answer for the last user does not reach the next', async () => {
  const store = createAppStore()
  store.dispatch(LOGIN(ana))
  let answer = (_reply: object) => {}
  mockSend.mockReturnValueOnce(new Promise((resolve) => (answer = resolve)))
  const late = store.dispatch(fetchApplication())
  await new Promise(setImmediate)
  await store.dispatch(logout())
  store.dispatch(LOGIN(ben))
  // The reply is a success, so only the change of session can keep it out of the state.
  answer(json(ana))
  await late
  expect(store.getState().application.data).toBeNull()
  expect(store.getState().auth.user).toBe(ben)
})

test('processes follow the permissions, and those of the device come to their places', () => {
  const process = (name: string, more: Partial<Process> = {}): Process => ({ _id: name, name, label: name, ...more })
  const processes = [
    process('goods-in'),
    process('orders-in', { usePalletPutaway: true }),
    process('departure-process', { enabled: false }),
    process('confirmProperty'),
    process('search'),
  ]
  const permissions = { 'departure-process': { write: true }, 'confirm-property': { write: false } }
  const names = (user: User) => rebuildProcesses(processes, user).map(({ name }) => name)
  // 'put-away' follows 'orders-in' because of `usePalletPutaway`. The write permission brings in
  // 'departure-process' although it is not enabled, and `write: false` for 'confirm-property'
  // keeps 'confirmProperty' out.
  expect(names({ ...ana, permissions })).toEqual(['goods-in', 'orders-in', 'put-away', 'departure-process', 'search'])
  // Without permissions the disabled process is gone, and the tenant adds a process of its own at
  // the end.
  expect(names({ ...ana, tenantId: 'vestiko' })).toEqual([
    'goods-in',
    'orders-in',
    'put-away',
    'search',
    'associate-tag-vestiko',
  ])
  expect(rebuildProcesses(undefined, ana)).toEqual([])
})

describe('classic stock checks', () => {
  const check = (_id: string): StockCheck => ({ _id, name: _id, updatedAt: '', status: 'PENDING', users: [] })
  const page = (...ids: string[]) => json({ data: ids.map(check) })
  // Only the query strings, in the order of the requests.
  const asked = () => mockSend.mock.calls.map(([url]) => url.split('?')[1])
  const ids = (store: ReturnType<typeof createAppStore>) => store.getState().stockCheck.data.map(({ _id }) => _id)

  test('pages follow one another, and a changed search during a load is asked for after it', async () => {
    const store = createAppStore()
    mockSend.mockResolvedValueOnce(page('A')).mockResolvedValueOnce(page('B'))
    await store.dispatch(fetchStockCheck({ search: '', sort: '' }, true))
    await store.dispatch(fetchStockCheck({ search: '', sort: '' }))
    expect(ids(store)).toEqual(['A', 'B'])

    mockSend.mockResolvedValueOnce(page('C')).mockResolvedValueOnce(page('X'))
    // Not awaited: `loading` is true as soon as the dispatch returns, so the next call meets a
    // running load.
    const next = store.dispatch(fetchStockCheck({ search: '', sort: '' }))
    await store.dispatch(fetchStockCheck({ search: 'x', sort: '' }, true))
    await next
    // 'C' answered a search no longer wanted and was dropped. The reload began at the first page,
    // so 'A' and 'B' are gone too.
    expect(ids(store)).toEqual(['X'])
    // The offset is the number of checks in the list, here 1 and then 2, not a multiple of the
    // limit. A zero offset and an empty search or sort are left out of the query.
    expect(asked()).toEqual([
      'limit=10&order=-1',
      'offset=1&limit=10&order=-1',
      'offset=2&limit=10&order=-1',
      'limit=10&search=x&order=-1',
    ])
    expect(store.getState().stockCheck.loading).toBe(false)
  })

  test('a join and a completion without a connection show at once and wait to be sent', () => {
    const store = createAppStore({ stockCheck: { loading: false, error: null, data: [check('A'), check('B')] } })
    store.dispatch(LOGIN(ana))
    store.dispatch(setStockCheckStatus('A', 'ana', JoinStockCheckStatus.JOINED))
    store.dispatch(setStockCheckStatus('A', 'ana', JoinStockCheckStatus.COMPLETED))
    // An unknown check, and below it a missing user, change neither the list nor what waits to be
    // sent.
    store.dispatch(setStockCheckStatus('Z', 'ana', JoinStockCheckStatus.JOINED))
    store.dispatch(setStockCheckStatus('B', '', JoinStockCheckStatus.JOINED))
    const { stockCheck, offlineMode } = store.getState()
    expect(stockCheck.data).toEqual([
      { ...check('A'), users: [{ user: { _id: 'ana' }, isComplete: true }] },
      check('B'),
    ])
    expect([offlineMode.stockCheckJoinedList, offlineMode.stockCheckCompletedList]).toEqual([['A'], ['A']])
  })
})

test("after a restart nothing loads, and waiting work is its owner's only, in whatever order the slices come", () => {
  const before = createAppStore()
  before.dispatch(LOGIN(ana))
  void createHandOver(before).addBackgroundTask({ processName: 'goods-in', dataToSend: { items: [{}] } })
  void createHandOver(before).offlineModeSaveGoodsInData(batch)
  const { application, backgroundSync, offlineMode } = before.getState()
  const restart = (user: User) => {
    const after = createAppStore()
    // The queue comes back before the user is known and the offline work after, so ownership has
    // to be settled in either order.
    after.dispatch(restoreSlices({ backgroundSync }))
    after.dispatch(restoreSlices({ application: { ...application, loading: true, flowsLoading: true } }))
    // The empty environment matches the sign-in above, which named none.
    after.dispatch(restoreSlices({ auth: { user, environment: '', lastActiveTimestamp: 0 } }))
    after.dispatch(restoreSlices({ offlineMode: { ...offlineMode, loading: true } }))
    return after
  }
  const waiting = (store: typeof before) => [
    store.getState().backgroundSync.data.length,
    store.getState().offlineMode.goodsInItemCount,
  ]

  const mine = restart(ana)
  expect(mine.getState().application).toMatchObject({ loading: false, flowsLoading: false })
  expect(mine.getState().offlineMode.loading).toBe(false)
  expect(waiting(mine)).toEqual([1, 1])

  const his = restart(ben) // the app was killed between saving one slice and the next
  expect(waiting(his)).toEqual([0, 0])
  // The work was hidden from `ben`, not deleted, and returns with its owner.
  his.dispatch(LOGOUT())
  his.dispatch(LOGIN(ana))
  expect(waiting(his)).toEqual([1, 1])
})

test("a saved user does not go on with the next user's token", async () => {
  const before = createAppStore()
  await before.dispatch(login())
  // Read once, after the first sign-in, so both restarts begin with `ana` as the saved user while
  // the session on the device passes to `ben` in between.
  const { auth } = before.getState()
  const restart = async () => {
    const after = createAppStore({ auth })
    await after.dispatch(dropForeignSession())
    return after.getState().auth.user
  }
  expect(await restart()).toEqual(ana)
  await before.dispatch(forceLogout())
  mockSend.mockResolvedValue(json(ben))
  await before.dispatch(login())
  expect(await restart()).toBeUndefined()
})

test('a screen of the ended session that still asks does not end the next one', async () => {
  // This test works on the exported store, whose state outlasts a test, so it signs in by itself
  // and ends signed out.
  await app.dispatch(login())
  await app.dispatch(forceLogout())
  let refuse = (_reply: object) => {}
  mockSend.mockReturnValueOnce(new Promise((resolve) => (refuse = resolve)))
  const late = app.dispatch(fetchApplication())
  await new Promise(setImmediate)
  await app.dispatch(login())
  refuse(json('Session expired', 401))
  await late
  expect(app.getState().auth.user).toEqual(ana)

  // The counterpart: the same refusal within the current session does end it, so the first half
  // did not pass merely because a 401 is ignored.
  mockSend.mockResolvedValue(json('Session expired', 401))
  await app.dispatch(fetchApplication())
  expect(app.getState().auth.user).toBeUndefined()
  expect(mockAlert).not.toHaveBeenCalled()
})
