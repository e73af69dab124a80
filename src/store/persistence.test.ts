import { configureStore, createAction, createReducer } from '@reduxjs/toolkit'
import { persist } from './persistence'

jest.useFakeTimers()

const set = createAction<object>('set')
const setBig = createAction<object>('setBig')

function start(stored: Record<string, string | Promise<string | null>> = {}) {
  const disk: Record<string, string | Promise<string | null>> = { ...stored }
  const storage = {
    getItem: jest.fn(async (key: string) => disk[key] ?? null),
    setItem: jest.fn(async (key: string, value: string) => {
      disk[key] = value
    }),
    removeItem: async (key: string) => {
      delete disk[key]
    },
    getKeys: async () => Object.keys(disk),
  }
  const restore = createAction<object>('restore')
  const small = createReducer<object>({ from: 'start' }, (builder) => builder.addCase(set, (_, { payload }) => payload))
  const big = createReducer<object>({ from: 'start' }, (builder) =>
    builder.addCase(setBig, (_, { payload }) => payload),
  )
  const store = configureStore({
    reducer: (state: { small: object; big: object } | undefined, action) =>
      restore.match(action) && state
        ? { ...state, ...action.payload }
        : { small: small(state?.small, action), big: big(state?.big, action) },
  })
  const persistor = persist({
    store,
    storage,
    version: 3,
    restore: (slices) => store.dispatch(restore(slices)),
    reconcile() {
      const { moved, ...big } = store.getState().big as { moved?: object }
      if (moved) store.dispatch(restore({ big, ...moved }))
    },
    onError: () => {},
    passingFields: ['isBusy'],
  })
  const written = () => storage.setItem.mock.calls.map(([key]) => key)
  return { store, persistor, storage, disk, written }
}

const saved = (state: object) => JSON.stringify({ version: 3, state })

test('takes up what the last run saved, and writes nothing until something changes', async () => {
  const { store, persistor, written } = start({ 'root/big': saved({ from: 'disk' }) })
  expect(await persistor.restored).toEqual([])
  expect(store.getState()).toEqual({ small: { from: 'start' }, big: { from: 'disk' } })
  await persistor.flush()
  expect(written()).toEqual([])
})

test('what moves between the slices once they are restored is saved in both', async () => {
  const { persistor, disk } = start({ 'root/big': saved({ from: 'disk', moved: { small: { from: 'big' } } }) })
  await persistor.restored
  await persistor.flush()
  expect(disk['root/small']).toBe(saved({ from: 'big' }))
  expect(disk['root/big']).toBe(saved({ from: 'disk' }))
})

test('saves a burst of changes once, and only the slice that changed', async () => {
  const { store, persistor, disk, written } = start({ 'root/big': saved({ from: 'disk' }) })
  await persistor.restored
  for (let scan = 0; scan < 100; scan++) store.dispatch(set({ scan }))
  await jest.advanceTimersByTimeAsync(900)
  expect(written()).toEqual([])
  await jest.advanceTimersByTimeAsync(200)
  expect(written()).toEqual(['root/small'])
  expect(disk['root/small']).toBe(saved({ scan: 99 }))
})

test('slices that are written together are of one moment: what moves from one to the other is in either', async () => {
  const { store, persistor, storage, disk } = start()
  await persistor.restored
  store.dispatch(set({ finished: 1 }))
  store.dispatch(setBig({ open: 1 }))
  storage.setItem.mockImplementationOnce(async () => {
    store.dispatch(set({ finished: 2 }))
    store.dispatch(setBig({ open: 0 }))
  })
  await persistor.flush()
  expect(disk['root/big']).toBe(saved({ open: 1 }))
  await persistor.flush()
  expect(disk).toEqual({ 'root/small': saved({ finished: 2 }), 'root/big': saved({ open: 0 }) })
})

test('a flag that a restart forgets, and a value set anew as it was, are not worth a write', async () => {
  const { store, persistor, written } = start({ 'root/big': saved({ isBusy: false, from: 'disk' }) })
  await persistor.restored
  store.dispatch(setBig({ isBusy: true, from: 'disk' }))
  await persistor.flush()
  expect(written()).toEqual([])
  store.dispatch(setBig({ isBusy: true, from: 'the service' }))
  await persistor.flush()
  expect(written()).toEqual(['root/big'])
})

test('saves at once when asked, and tries again after a failure', async () => {
  const { store, persistor, storage, disk } = start()
  await persistor.restored
  store.dispatch(set({ scan: 1 }))
  storage.setItem.mockRejectedValueOnce(new Error('disk full'))
  await persistor.flush()
  expect(disk).toEqual({})
  await persistor.flush()
  expect(disk).toEqual({ 'root/small': saved({ scan: 1 }) })
})

test('names the slice that could not be written, and writes it later without being asked', async () => {
  const { store, persistor, storage, disk } = start()
  await persistor.restored
  storage.setItem.mockRejectedValueOnce(new Error('Full')).mockRejectedValueOnce(new Error('Full'))
  store.dispatch(setBig({ from: 'now' }))
  expect(await persistor.flush()).toEqual(['big'])
  await jest.advanceTimersByTimeAsync(10_000)
  expect(disk['root/big']).toBe(saved({ from: 'now' }))
})

test('keeps a text that it cannot read under another key before it writes the slice', async () => {
  const { persistor, disk, store } = start({ 'root/big': '{"version":3,"sta', 'root/small': saved({ scan: 1 }) })
  expect(await persistor.restored).toEqual(['big'])
  expect(store.getState()).toEqual({ small: { scan: 1 }, big: { from: 'start' } })
  await persistor.flush()
  const findCopy = (device: object) => Object.values(device).includes('{"version":3,"sta')
  expect(findCopy(disk)).toBe(true)
  expect(disk['root/big']).toBe(saved({ from: 'start' }))

  // It goes after a month.
  const copied = Date.now()
  for (const [days, isKept] of [
    [29, true],
    [31, false],
  ] as const) {
    jest.setSystemTime(copied + days * 24 * 3600_000)
    const later = start(disk)
    await later.persistor.restored
    await jest.advanceTimersByTimeAsync(100)
    expect(findCopy(later.disk)).toBe(isKept)
  }
})

test('starts without a slice that takes longer than ten seconds, and never writes over it unread', async () => {
  let answer = (_text: string) => {}
  const slow = new Promise<string>((resolve) => (answer = resolve))
  const { persistor, disk, store } = start({ 'root/big': slow })
  await jest.advanceTimersByTimeAsync(10_000)
  expect(await persistor.restored).toEqual(['big'])
  store.dispatch(setBig({ from: 'now' }))
  await persistor.flush()
  expect(disk).toEqual({ 'root/big': slow })

  answer(saved({ from: 'disk' }))
  await jest.advanceTimersByTimeAsync(1000)
  expect(disk['root/big']).toBe(saved({ from: 'now' }))
  expect(Object.values(disk)).toContain(saved({ from: 'disk' }))
})
