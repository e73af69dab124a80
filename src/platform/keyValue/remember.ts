import type { KeyValueStore } from './types'

type Store = Pick<KeyValueStore, 'getItem' | 'setItem' | 'removeItem'>

/**
 * Reads each value from the device once. Every request needs the address of its server and the session, and must not
 * wait behind a large queue that is being written.
 */
export function remember(store: Store): Store {
  const known = new Map<string, Promise<string | null>>()

  function hold(key: string, value: Promise<string | null>) {
    known.set(key, value)
    // What failed is asked anew next time.
    value.catch(() => known.get(key) === value && known.delete(key))
    return value
  }

  return {
    getItem: (key) => known.get(key) ?? hold(key, store.getItem(key)),
    setItem: async (key, value) => {
      await hold(
        key,
        store.setItem(key, value).then(() => value),
      )
    },
    removeItem: async (key) => {
      await hold(
        key,
        store.removeItem(key).then(() => null),
      )
    },
  }
}
