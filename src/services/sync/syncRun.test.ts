/*
 * Drives whole sync runs through the real store, with HTTP, alerts, network and clock replaced,
 * and checks which requests went out and what became of the tasks. A test sets the replies, queues
 * its work, starts a run and then moves the fake clock past the waits. The replies must be in
 * place before the clock moves, since that is when the run sends. Store, mocks and the run's
 * controller are shared, so they are set anew before each test and the run is aborted after it.
 */
import type { User } from '@/constants'
import type { HttpRequest } from '@/platform/http/types'
import type { NetworkState } from '@/platform/network/types'
import { persistor, store } from '@/store'
import { LOGIN, LOGOUT } from '@/store/auth'
import {
  BackgroundSyncStatus,
  backgroundSyncInitialState,
  type NewTask,
  retryTasks,
  updateBackgroundTask,
  updateTasksAndChunks,
} from '@/store/backgroundSync'
import { clearTasks, selectFinishedTasks } from '@/store/finishedTasks'
import { createHandOver } from '@/store/handOver'
import { restoreSlices } from '@/store/rootReducer'
import { connectSaving } from '@/store/saveNow'
import { updateAppSettings } from '@/store/userSettings'
import { jsonReply, loginPage, textReply } from '@/testing/replies'
import { getOperationUpdates } from './operationUpdates'
import { veryIntensiveTask } from './syncRun'

const mockSend = jest.fn()
jest.mock('@/platform/http', () => ({
  ...jest.requireActual('@/platform/http'),
  // Jest moves jest.mock above the constants, so the wrapper looks mockSend up only when called;
  // naming it directly could hit it before it is initialised.
  send: (...call: unknown[]) => mockSend(...call),
}))
const mockAlert = jest.fn()
jest.mock('@/platform/alert', () => ({ alert: (...shown: unknown[]) => mockAlert(...shown) }))

// Stands in for the device's network with one shared state. A new listener is told the state at
// once, which the run's wait relies on: it must have seen "offline" before it can take "online"
// for a return of the connection.
jest.mock('@/platform/network', () => {
  let listeners: ((state: NetworkState) => void)[] = []
  let state: NetworkState = { isConnected: true, isInternetReachable: true }
  return {
    getNetworkState: async () => state,
    onNetworkChange(listener: (state: NetworkState) => void) {
      listeners.push(listener)
      listener(state)
      return () => {
        // Makes a new array, so a listener that leaves while setConnected goes through the old one
        // does not make it skip others.
        listeners = listeners.filter((other) => other !== listener)
      }
    },
    setConnected(isConnected: boolean) {
      state = { isConnected, isInternetReachable: isConnected }
      for (const tell of listeners) tell(state)
    },
  }
})
/**
 * The setter exists only in the mock, so it is fetched from there and not imported.
 */
const { setConnected } = jest.requireMock<{ setConnected(isConnected: boolean): void }>('@/platform/network')

const job = { flowId: 'F', orderId: 'O', stepKey: 'S' }
const items = [{ quantity: 1 }, { quantity: 2 }, { quantity: 3 }]
const queue = (...tasks: NewTask[]) => createHandOver(store).addBackgroundTask(...tasks)
const getQueue = () => store.getState().backgroundSync
/** Those that are through first. */
const getTasks = () => [...selectFinishedTasks(store.getState()), ...getQueue().data]
const getSent = () => mockSend.mock.calls as [string, HttpRequest][]

let run: AbortController
/**
 * The run is not awaited, since it may sit in a wait for minutes of fake time. Advancing
 * asynchronously also lets its promises settle between timers.
 */
async function runFor(seconds: number) {
  void veryIntensiveTask(run.signal)
  await jest.advanceTimersByTimeAsync(seconds * 1000)
}

beforeEach(async () => {
  // Comes first, so that a late restore cannot overwrite the state set below.
  await persistor.restored
  jest.useFakeTimers()
  // Clears the recorded calls but not the implementations, which is why the default reply is set
  // again right after.
  jest.clearAllMocks()
  mockSend.mockResolvedValue(jsonReply({}))
  // The callback returns the names of slices that could not be stored; an empty list means all is
  // on the device.
  connectSaving(async () => [])
  setConnected(true)
  run = new AbortController()
  store.dispatch(restoreSlices({ backgroundSync: backgroundSyncInitialState }))
  store.dispatch(LOGIN({ _id: 'ana' } as User))
  store.dispatch(clearTasks())
  // Cuts the three shared items into chunks of two and one.
  store.dispatch(updateAppSettings({ chunkSize: 2 }))
})
// Without this a run still waiting would go on sending into the next test.
afterEach(() => run.abort())

test.each([
  ['goods-in', 'inventory/offlineItems'],
  ['goods-out', 'product/bulk-goods-out'],
  ['flow-orders', 'flow-orders/F/orders/O/add?offlineProcessing=true'],
  ['stock_check', 'flow-stock-checks/F/stock-checks/O/add'],
])('each chunk of %s goes with its own items and its own key', async (processName, path) => {
  await queue({ processName, dataToSend: { ...job, items } })
  const keys: string[] = []
  // The key is read while the chunk is loading, because a finished task leaves the queue and takes
  // its chunks along.
  mockSend.mockImplementation(async () => {
    const chunk = getQueue().chunks[0]!.find(({ status }) => status === BackgroundSyncStatus.LOADING)
    keys.push(chunk!.id)
    return jsonReply({})
  })
  await runFor(1)
  // The body is a list of batches for some endpoints and a single object for others; flat() brings
  // both to the same shape.
  const sent = getSent().map(([url, { headers, body }]) => ({
    path: url.slice(-path.length),
    key: headers?.['idempotency-key'],
    items: [JSON.parse(body as string)].flat()[0].items,
  }))
  expect(sent).toEqual([
    { path, key: keys[0], items: items.slice(0, 2) },
    { path, key: keys[1], items: items.slice(2) },
  ])
})

// Each reply is followed from the HTTP layer to the chunk's stored state. A 409 only pauses the
// chunk, while a scan refused inside a good reply leaves it successful but marked.
test.each([
  ['"OK"', textReply('OK'), { status: 'success' }],
  ['success: false', jsonReply({ success: false, message: 'Locked' }), { status: 'error', message: 'Locked' }],
  ['a login page', loginPage, { status: 'error', message: expect.stringContaining('with a web page') }],
  ['409', textReply('Busy', 409), { status: 'paused', message: 'Busy' }],
  ['202', jsonReply({ operationId: 'X' }, 202), { status: 'queued', operationId: 'X' }],
  [
    'a refused scan',
    jsonReply({ responses: [{ error: 'Full' }] }),
    { status: 'success', isRefused: true, message: 'Full' },
  ],
])('a chunk answered with %s', async (_case, reply, chunk) => {
  mockSend.mockResolvedValue(reply)
  await queue({ processName: 'flow-orders', dataToSend: { ...job, items: [{}] } })
  await runFor(1)
  const [task] = getTasks()
  // A finished task carries its chunks with it; one still in the queue has them in the parallel
  // list.
  const sent = 'chunks' in task! ? { status: task.status, ...task.chunks[0] } : getQueue().chunks[0]![0]
  expect(sent).toMatchObject(chunk)
})

const goodsOut = { processName: 'goods-out', dataToSend: { items: [{}] } }
const goodsIn = { processName: 'goods-in', dataToSend: { items: [{}] } }
/** The paths of the requests so far, or their keys. */
const getPaths = () => getSent().map(([url]) => url.split('/').pop())
const getKeys = () => getSent().map(([, { headers }]) => headers?.['idempotency-key'])
/** The next request is answered so, all later ones well. */
const answerOnce = (reply: object) => mockSend.mockResolvedValueOnce(reply)

// A clear no sets only that task aside, so the next one goes out. A 502 leaves open whether the
// goods were booked, so the run itself waits and nothing overtakes it.
test.each([
  ['has refused holds up nothing', textReply('Only 0 of A1 available', 400), ['bulk-goods-out', 'offlineItems']],
  ['has not clearly answered holds the queue', textReply('Bad gateway', 502), ['bulk-goods-out']],
])('a booking that the service %s, and is tried again after its wait', async (_case, reply, paths) => {
  answerOnce(reply)
  await queue(goodsOut, goodsIn)
  await runFor(1)
  expect(getPaths()).toEqual(paths)
  // Now at 118 s, just short of the first wait of 120 s; the next step leads to 122 s.
  await jest.advanceTimersByTimeAsync(117_000)
  expect(getPaths()).toEqual(paths)
  await jest.advanceTimersByTimeAsync(4000)
  // Sorted because the order differs: the retry comes last after a refusal, but before the other
  // task when the queue was held.
  expect(getPaths().sort()).toEqual(['bulk-goods-out', 'bulk-goods-out', 'offlineItems'])
  expect(getQueue().data).toEqual([])
})

test("a completion comes after its job's refused scans, and what is booked meanwhile does not wait", async () => {
  answerOnce(textReply('Locked', 400))
  await queue(
    { processName: 'stock_check', dataToSend: { ...job, items: [{}] } },
    { processName: 'stock_check_complete', dataToSend: job },
  )
  // The refused scans are set aside until 120 s, and the completion is held back behind them.
  await runFor(60)
  expect(getPaths()).toEqual(['add'])
  await queue(goodsIn)
  // While tasks are set aside the run looks for ready work every second, so new work needs no new
  // run.
  await jest.advanceTimersByTimeAsync(2000)
  expect(getPaths()).toEqual(['add', 'offlineItems'])
  // Reaches 122 s: the scans are sent again and, once through, release the completion.
  await jest.advanceTimersByTimeAsync(60_000)
  expect(getPaths()).toEqual(['add', 'offlineItems', 'add', 'complete'])
})

test("an order's work stays in its order while its refused scans wait; another order's goes on", async () => {
  const scansOf = (orderId: string, stepKey: string) => ({
    processName: 'flow-orders',
    dataToSend: { flowId: 'F', orderId, stepKey, items: [{ stepKey }] },
  })
  answerOnce(textReply('Locked', 400))
  await queue(scansOf('O', 'receive'), scansOf('O', 'deliver'), scansOf('P', 'receive'))
  // The order id is the last path segment but one, and the step is read from the first item sent.
  const getSteps = () =>
    getSent().map(([url, { body }]) => `${url.split('/').at(-2)} ${JSON.parse(body as string).items[0].stepKey}`)
  await runFor(60)
  expect(getSteps()).toEqual(['O receive', 'P receive'])
  // At 123 s the first step of O is due. The second goes only after it, as it has the same flow
  // and order and a later index.
  await jest.advanceTimersByTimeAsync(63_000)
  expect(getSteps()).toEqual(['O receive', 'P receive', 'O receive', 'O deliver'])
})

test('a refused chunk is tried again although the server has ended its neighbour meanwhile', async () => {
  // Three items make two chunks: the first is accepted for later, the second refused, so the task
  // is set aside.
  answerOnce(jsonReply({ operationId: 'X' }, 202))
  answerOnce(textReply('Locked', 400))
  await queue({ processName: 'goods-in', dataToSend: { items } })
  await runFor(10)
  const reports = [{ operationId: 'X', status: 'succeeded' }]
  // Does what polling does. With one chunk now successful and the other in error, all count as
  // resolved and the task is marked as failed during its wait; the run must still take it up when
  // the wait ends.
  store.dispatch(updateTasksAndChunks(getOperationUpdates(getQueue(), reports, Date.now())))
  await jest.advanceTimersByTimeAsync(113_000)
  expect(getPaths()).toHaveLength(3)
  expect(getQueue().data).toEqual([])
})

test('a wait ends in time although the clock is set back', async () => {
  answerOnce(textReply('Broken', 500))
  await queue(goodsIn)
  await runFor(10)
  // A wait measured by the wall clock would now last a day longer. The 112 s that follow reach 122
  // s of elapsed time.
  jest.setSystemTime(Date.now() - 24 * 3600_000)
  await jest.advanceTimersByTimeAsync(112_000)
  expect(getPaths()).toHaveLength(2)
})

test('what found no connection goes out as soon as there is one, however often it comes and goes', async () => {
  // Each request cuts the connection and then fails, so the run enters its wait offline and every
  // reconnect ends it early.
  mockSend.mockImplementation(async () => {
    setConnected(false)
    throw new TypeError('Network request failed')
  })
  await queue(goodsIn)
  await runFor(1)
  for (let times = 0; times < 10; times++) {
    setConnected(true)
    await jest.advanceTimersByTimeAsync(2000)
  }
  mockSend.mockResolvedValue(jsonReply({}))
  setConnected(true)
  await jest.advanceTimersByTimeAsync(2000)
  expect(getQueue().data).toEqual([])
  // One first try, ten after reconnects and the last that succeeds. If such waits counted, they
  // would be used up before that, after seven tries.
  expect(getPaths()).toHaveLength(12)
})

test('a chunk keeps its key at a Retry, and when the app is killed while it waits', async () => {
  mockSend.mockResolvedValue(textReply('Broken', 500))
  await queue(goodsIn)
  await runFor(10)
  // Ends the wait at once, so the second request comes long before 120 s.
  store.dispatch(retryTasks())
  await jest.advanceTimersByTimeAsync(2000)
  expect(getPaths()).toHaveLength(2)

  // Taken in the middle of the wait, as the state that a killed app would leave on the device. The
  // new controller and the restored slice then play the restart.
  const saved = getQueue()
  run.abort()
  run = new AbortController()
  store.dispatch(restoreSlices({ backgroundSync: backgroundSyncInitialState }))
  store.dispatch(restoreSlices({ backgroundSync: saved }))
  await runFor(1)
  expect(getPaths()).toHaveLength(3)
  // Three requests under one key: neither Retry nor the restart cut the chunk anew.
  expect(new Set(getKeys()).size).toBe(1)
})

test('each wait doubles the one before; then the task has failed, and its completion stays behind', async () => {
  const start = Date.now()
  const seconds: number[] = []
  mockSend.mockImplementation(async () => {
    seconds.push((Date.now() - start) / 1000)
    return jsonReply({ success: false })
  })
  await queue(
    { processName: 'stock_check', dataToSend: { ...job, items: [{}] } },
    { processName: 'stock_check_complete', dataToSend: job },
  )
  await runFor(8000)
  // The waits are 120, 240, 480, 960, 1920 and 3840 s, and the numbers are their running sums. The
  // next would be 7680 s, which is over the limit, so the task fails after the seventh try.
  expect(seconds).toEqual([0, 120, 360, 840, 1800, 3720, 7560])
  // The completion was taken up once the scans were given up, found them failed and was paused
  // unsent.
  expect(getQueue().data).toMatchObject([{ status: 'error', message: 'Failed to sync chunks' }, { status: 'paused' }])
})

// Only failed scans of the same step hold a completion back; accepted ones do not, though the
// server still works on them.
test.each([
  ['failed scans of its step', BackgroundSyncStatus.ERROR, 'S', 'paused'],
  ['failed scans of another step', BackgroundSyncStatus.ERROR, 'T', 'success'],
  ['scans that the service has accepted', BackgroundSyncStatus.QUEUED, 'S', 'success'],
])('a completion behind %s', async (_case, status, stepKey, result) => {
  await queue(
    { processName: 'flow-orders', dataToSend: { ...job, stepKey, items } },
    { processName: 'flow_orders_complete', dataToSend: job },
  )
  // Set before the run starts, so the scans are not ready to be sent and any request counted below
  // is the completion's.
  store.dispatch(updateBackgroundTask({ id: getQueue().data[0]!.id, item: { status } }))
  await runFor(1)
  expect(getTasks().find(({ processName }) => processName === 'flow_orders_complete')!.status).toBe(result)
  expect(mockSend).toHaveBeenCalledTimes(result === 'success' ? 1 : 0)
})

// A final no ends the completion as a success marked refused, since asking again would change
// nothing. An unknown address or an unclear answer pauses it instead.
test.each([
  ['400', textReply('Closed', 400), { status: 'success', isRefused: true, message: 'Closed' }],
  [
    'success: false',
    jsonReply({ success: false, message: 'No' }),
    { status: 'success', isRefused: true, message: 'No' },
  ],
  ['404', textReply('Unknown', 404), { status: 'paused' }],
  ['500', textReply('Broken', 500), { status: 'paused', message: 'Broken' }],
  ['a login page', loginPage, { status: 'paused' }],
])('a completion answered with %s', async (_case, reply, task) => {
  mockSend.mockResolvedValue(reply)
  await queue({ processName: 'stock_check_complete_for_user', dataToSend: job })
  await runFor(1)
  expect(getTasks()).toMatchObject([task])
  expect(getSent().map(([url]) => url.split('/').pop())).toEqual(['complete-user'])
})

test('a completion that finds the session lost goes out after the next sign-in, and once it is accepted no more', async () => {
  // A 400 would normally be final for a completion, but the lost-session text makes it pause.
  answerOnce(textReply('No user in session.', 400))
  await queue({ processName: 'stock_check_complete', dataToSend: job })
  await runFor(1)
  expect(getTasks()).toMatchObject([{ status: 'paused' }])
  mockSend.mockResolvedValue(jsonReply({ operationId: 'X' }, 202))
  // Same user, same controller: the earlier run has ended by itself, as nothing was left to send,
  // so a new one can start on the signal.
  const signInAgain = async () => {
    store.dispatch(LOGOUT())
    store.dispatch(LOGIN({ _id: 'ana' } as User))
    await runFor(1)
    return getTasks()
  }
  expect(await signInAgain()).toMatchObject([{ status: 'queued' }])
  expect(await signInAgain()).toMatchObject([{ status: 'queued' }])
  // Should the service fail with it later, the user decides.
  store.dispatch(updateBackgroundTask({ id: getQueue().data[0]!.id, item: { status: BackgroundSyncStatus.ERROR } }))
  expect(await signInAgain()).toMatchObject([{ status: 'error' }])
  // One request that met the lost session and one that was accepted; the later sign-ins added
  // none.
  expect(getPaths()).toEqual(['complete', 'complete'])
})

test('work that cannot be stored is kept, said to be so, and sent when its keys are on the device', async () => {
  // Makes saving of the queue fail, so the chunk keys would not outlive the app.
  connectSaving(async () => ['backgroundSync'])
  expect(await queue({ processName: 'goods-in', dataToSend: { items } })).toBe(false)
  expect(mockAlert.mock.calls).toEqual([['Warning', expect.stringContaining('could not be stored')]])
  // The run cuts the chunks but then waits for them to be stored, however long, before the first
  // request.
  await runFor(600)
  expect(mockSend).not.toHaveBeenCalled()
  connectSaving(async () => [])
  await jest.advanceTimersByTimeAsync(5000)
  expect(mockSend).toHaveBeenCalledTimes(2)
  // The empty message shows that the note about unstored work was taken back once saving
  // succeeded.
  expect(getTasks()).toMatchObject([{ status: 'success', message: '' }])
})
