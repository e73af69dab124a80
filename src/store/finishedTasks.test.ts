/*
 * Follows background tasks from the queue into the list of finished ones, through real stores and,
 * in the last test, a storage that outlives them. The helper signs a user in and gives functions
 * that add a task with its chunks and set a task's status. Reaching SUCCESS is what moves a task
 * across, so the tests compare the ids left in the queue with what the finished-task selectors
 * return.
 */
import type { User } from '@/constants'
import { createStorage } from '@/platform/testing/storage'
import { createAppStore } from '.'
import { LOGIN, LOGOUT } from './auth'
import {
  BackgroundSyncStatus,
  cutIntoChunks,
  selectIsSyncBusy,
  selectIsSyncUnfinished,
  setChunksForBackgroundTask,
  type TaskData,
  taskHandedOver,
  updateBackgroundTask,
  updateTasksAndChunks,
} from './backgroundSync'
import { clearTasks, selectCompletedTaskCount, selectFinishedTasks, selectTaskCount } from './finishedTasks'
import { newId } from './newId'
import { persist } from './persistence'
import { reconcileSlices, restoreSlices } from './rootReducer'

const [ana, ben] = ['ana', 'ben'].map((_id) => ({ _id }) as User) as [User, User]
const { SUCCESS, QUEUED, LOADING, ERROR } = BackgroundSyncStatus
const step = { flowId: 'F', orderId: 'O', stepKey: 'S' }

function start(user = ana) {
  const store = createAppStore()
  store.dispatch(LOGIN(user))
  const getIds = () => store.getState().backgroundSync.data.map(({ id }) => id)
  function add(more: TaskData = {}) {
    // Three items cut into chunks of at most two give chunk sizes 2 and 1, which a test below
    // expects.
    const items = Array.from({ length: 3 }, () => ({ itemTag: 'GOODS' }))
    store.dispatch(taskHandedOver(null, { processName: 'flow-orders', dataToSend: { ...step, items, ...more } }))
    // A new task joins the queue at its end, so the last id belongs to the one just added.
    const id = getIds().at(-1)!
    store.dispatch(setChunksForBackgroundTask({ taskId: id, chunks: cutIntoChunks(items, 2, newId) }))
    return id
  }
  const end = (id: string, status = SUCCESS) => store.dispatch(updateBackgroundTask({ id, item: { status } }))
  return { store, add, end, getIds }
}

// The total adds the queue to the finished tasks: with SUCCESS and ERROR, one has left the queue
// and one is still in it, which makes 2. A failed task counts as unfinished but does not keep the
// sync busy.
test.each([
  [[], { busy: false, unfinished: false, completed: 0, total: 0 }],
  [[SUCCESS, SUCCESS], { busy: false, unfinished: false, completed: 2, total: 2 }],
  [[SUCCESS, ERROR], { busy: false, unfinished: true, completed: 1, total: 2 }],
  [[LOADING, ERROR], { busy: true, unfinished: true, completed: 0, total: 2 }],
])('sync summary of %j', (statuses, summary) => {
  const { store, add, end } = start()
  for (const status of statuses) end(add(), status)
  const state = store.getState()
  expect({
    busy: selectIsSyncBusy(state),
    unfinished: selectIsSyncUnfinished(state),
    completed: selectCompletedTaskCount(state),
    total: selectTaskCount(state),
  }).toEqual(summary)
})

test('a task that is through leaves the queue with its figures and without its goods; the others keep their chunks', () => {
  const { store, add, end, getIds } = start()
  // The second task carries the word GOODS in its payload as well as in its items, so the text
  // search below would find either one left behind.
  const [first, second, third] = [add(), add({ podPayload: { notes: 'GOODS' } }), add()]
  const chunks = store.getState().backgroundSync.chunks
  // QUEUED does not end a task: the first stays in the queue until a later update brings SUCCESS.
  end(first, QUEUED)
  end(second)
  expect(getIds()).toEqual([first, third])
  expect(store.getState().backgroundSync.chunks).toEqual([chunks[0], chunks[2]])
  expect(selectFinishedTasks(store.getState())).toMatchObject([
    { id: second, dataToSend: step, chunks: [{ size: 2 }, { size: 1 }] },
  ])
  expect(JSON.stringify(store.getState().finishedTasks)).not.toContain('GOODS')

  // The server ends the first one's operation.
  store.dispatch(updateTasksAndChunks({ chunkUpdates: [], taskUpdates: [{ id: first, item: { status: SUCCESS } }] }))
  expect(getIds()).toEqual([third])
})

test('beyond the newest 500 finished tasks the oldest go, unfinished ones never', () => {
  const { store, add, end, getIds } = start()
  // More open tasks than the limit of 500 show that the limit does not touch the queue. Of the 501
  // ended ones, only the first is dropped.
  const open = Array.from({ length: 600 }, () => add())
  const ended = Array.from({ length: 501 }, () => add())
  for (const id of ended) end(id)
  expect(getIds()).toEqual(open)
  expect(selectFinishedTasks(store.getState()).map(({ id }) => id)).toEqual(ended.slice(1))
})

test('everybody sees and clears their own', () => {
  const { store, add, end } = start()
  end(add())
  store.dispatch(LOGOUT())
  store.dispatch(LOGIN(ben))
  end(add())
  expect(selectTaskCount(store.getState())).toBe(1)
  store.dispatch(clearTasks())
  expect(selectTaskCount(store.getState())).toBe(0)
  store.dispatch(LOGIN(ana))
  expect(selectTaskCount(store.getState())).toBe(1)
})

test('an app killed between the two saves that a task takes to its end has it once, and sends it no more', async () => {
  const disk = createStorage()
  // Each call builds a new store over the same disk, as a restart of the app would.
  async function restart() {
    const app = start()
    const persistor = persist({
      store: app.store,
      storage: disk,
      version: 1,
      restore: (slices) => app.store.dispatch(restoreSlices(slices)),
      reconcile: () => app.store.dispatch(reconcileSlices()),
      onError: () => {},
    })
    await persistor.restored
    return { ...app, flush: persistor.flush }
  }
  const first = await restart()
  const id = first.add()
  await first.flush()
  const killed = await restart()
  // Writes left over from the restart go out first, so that the next ones counted belong to the
  // task's end.
  await killed.flush()
  killed.end(id)
  const write = disk.setItem
  // The first write goes through and those after it never settle, which leaves the disk as a kill
  // between two saves would.
  const writing = jest
    .spyOn(disk, 'setItem')
    .mockImplementationOnce(write)
    .mockReturnValue(new Promise(() => {}))
  void killed.flush()
  // One turn of the event loop lets the first write finish and the next one hang; waiting for the
  // flush itself would never end.
  await new Promise(setImmediate)
  writing.mockRestore()

  const next = await restart()
  expect(next.getIds()).toEqual([])
  expect(selectFinishedTasks(next.store.getState())).toMatchObject([{ id, status: SUCCESS }])

  // Nor does it come back once nothing tells any more that it was through.
  next.store.dispatch(clearTasks())
  await next.flush()
  // The count covers queue and finished tasks alike, so 0 rules out a return to either.
  expect(selectTaskCount((await restart()).store.getState())).toBe(0)
})
