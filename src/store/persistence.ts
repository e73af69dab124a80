import type { BulkStore } from '@/platform/keyValue/types'

type Slices = Record<string, unknown>
type Store = { getState(): Slices; subscribe(listener: () => void): unknown }

interface Options {
  store: Store
  storage: BulkStore
  version: number
  /** The time to read the saved state counts from here. */
  whenReady?: Promise<unknown>
  /** Puts a slice that was read into the store; fails when it makes no sense there. */
  restore: (slices: Slices) => void
  /** Puts right what the restored slices say against each other: a change that is saved like any other. */
  reconcile?: () => void
  /** What is written of a slice, when that is not the slice as it stands. */
  pack?: (name: string, slice: unknown) => unknown
  unpack?: (name: string, packed: unknown) => unknown
  onError: (error: unknown, context: string) => void
  /** Fields that a restart begins anew: a change of these alone is not worth packing a slice. */
  passingFields?: string[]
  timeoutMs?: number
  delayMs?: number
}

export interface Persistor {
  /** Resolves when the store holds what was saved, with the slices that could not be read. */
  restored: Promise<string[]>
  /** Saves now what has changed. Resolves with the slices that could not be written; they are tried again. */
  flush(): Promise<string[]>
}

export const SAVE_AGAIN_MS = 3000
/** Long enough to miss the work in a text that could not be read, and to ask for help. */
const KEEP_COPIES_MS = 30 * 24 * 3600_000

const keyOf = (slice: string) => `root/${slice}`
const toCopyKey = (slice: string) => `${keyOf(slice)}/unread/${new Date().toISOString()}`
const getCopyTime = (key: string) => Date.parse(key.split('/unread/')[1] ?? '')

function parseSlice(text: string) {
  const { state } = JSON.parse(text)
  if (typeof state !== 'object' || state === null) throw new Error('Not a saved slice')
  return state
}

const isAlike = (one: unknown, other: unknown, passingFields: string[]) => {
  if (one === other) return true
  const [before, after] = [{ ...(one as object) }, { ...(other as object) }] as [Slices, Slices]
  return Object.keys({ ...before, ...after }).every(
    (field) => before[field] === after[field] || passingFields.includes(field),
  )
}

const within = <Value>(promise: Promise<Value>, timeoutMs: number) => {
  let timer: ReturnType<typeof setTimeout>
  const timeout = new Promise<never>((_, reject) => {
    timer = setTimeout(() => reject(new Error(`No answer within ${timeoutMs} ms`)), timeoutMs)
  })
  return Promise.race([promise, timeout]).finally(() => clearTimeout(timer))
}

/**
 * Restores the store and then keeps it saved, each slice under a key of its own: a scan that changes a small slice
 * must not pack a queue of thousands of items again.
 */
export function persist({
  store,
  storage,
  version,
  whenReady,
  restore,
  reconcile,
  pack = (_name, slice) => slice,
  unpack = (_name, packed) => packed,
  onError,
  passingFields = [],
  timeoutMs = 10_000,
  delayMs = 1000,
}: Options): Persistor {
  const names = Object.keys(store.getState())
  const saved: Slices = {}
  /** Slices whose stored text could not be read and is not copied yet: it must not be written over. */
  const unread = new Set<string>()
  const copying = new Set<string>()
  let timer: ReturnType<typeof setTimeout> | undefined
  let retryTimer: typeof timer
  let last: Promise<string[]> = Promise.resolve([])
  /** The last one, as long as it has not begun. */
  let next: typeof last | undefined

  async function dropOldCopies() {
    for (const key of await storage.getKeys())
      if (Date.now() - getCopyTime(key) > KEEP_COPIES_MS) await storage.removeItem(key)
  }

  async function keepAside(name: string, reading?: Promise<string | null>) {
    if (copying.has(name)) return
    copying.add(name)
    try {
      const text = await (reading ?? storage.getItem(keyOf(name)))
      if (text !== null) await storage.setItem(toCopyKey(name), text)
      unread.delete(name)
      saveSoon()
    } catch (error) {
      onError(error, `[persist] keep ${name} aside`)
    } finally {
      copying.delete(name)
    }
  }

  async function start() {
    await whenReady?.catch(() => {}) // the reads below then say what is wrong
    const lost: string[] = []
    const restoreSlice = async (name: string) => {
      const reading = storage.getItem(keyOf(name))
      try {
        const text = await within(reading, timeoutMs)
        if (text === null) return
        restore({ [name]: unpack(name, parseSlice(text)) })
      } catch (error) {
        onError(error, `[persist] restore ${name}`)
        lost.push(name)
        unread.add(name)
        void keepAside(name, reading)
      }
    }
    await Promise.all(names.map(restoreSlice))
    for (const name of names) if (!lost.includes(name)) saved[name] = store.getState()[name]
    store.subscribe(saveSoon)
    reconcile?.()
    dropOldCopies().catch((error) => onError(error, '[persist] old copies'))
    return lost
  }

  async function saveChanged(unsavedBefore: string[]) {
    const unsaved: string[] = []
    const state = store.getState() // of one moment: what moves between slices while they are written is not left out
    for (const name of names) {
      const slice = state[name]
      if (isAlike(slice, saved[name], passingFields)) continue
      if (unread.has(name)) {
        unsaved.push(name)
        void keepAside(name)
        continue
      }
      try {
        await storage.setItem(keyOf(name), JSON.stringify({ version, state: pack(name, slice) }))
        saved[name] = slice
      } catch (error) {
        if (!unsavedBefore.includes(name)) onError(error, `[persist] save ${name}`)
        unsaved.push(name)
      }
    }
    if (unsaved.length) retryTimer ??= setTimeout(flush, SAVE_AGAIN_MS)
    return unsaved
  }

  function saveSoon() {
    timer ??= setTimeout(flush, delayMs)
  }

  async function flush() {
    await restored
    clearTimeout(timer)
    clearTimeout(retryTimer)
    timer = undefined
    retryTimer = undefined
    // Whoever asks while a write is under way shares the next one, which takes the state as it is when it begins.
    if (!next) {
      next = last.then((unsavedBefore) => {
        next = undefined
        return saveChanged(unsavedBefore)
      })
      last = next
    }
    return next
  }

  const restored = start()
  return { restored, flush }
}
