import type { TextStore } from './types'

/**
 * Reads each value from the device once. Every request needs the address of its server and the session, and must not
 * wait behind a large queue that is being written.
 */
export function remember(store: TextStore): TextStore {
  const known = new Map<string, Promise<string | null>>()

  /** Holds a value until the work that stands behind it fails: then the device is asked anew. */
  async function hold<Result>(key: string, value: Promise<string | null>, work: Promise<Result>) {
    known.set(key, value)
    try {
      return await work
    } catch (error) {
      if (known.get(key) === value) known.delete(key)
      throw error
    }
  }

  function read(key: string) {
    const value = store.getItem(key)
    return hold(key, value, value)
  }

  return {
    getItem: (key) => known.get(key) ?? read(key),
    // What is written counts at once: a read neither waits for the device nor fails with the write.
    setItem: (key, value) => hold(key, Promise.resolve(value), store.setItem(key, value)),
    removeItem: (key) => hold(key, Promise.resolve(null), store.removeItem(key)),
  }
}
