import type { TextStore } from './types'

/**
 * Answers the first read of each key from one reading of the whole store, and forgets that value then. When there is
 * no such reading (`undefined`), each key is read by itself.
 */
export function withSnapshot(store: TextStore, getSnapshot: () => Promise<Map<string, string> | undefined>): TextStore {
  const used = new Set<string>()

  async function take(key: string) {
    const snapshot = await getSnapshot()
    if (!snapshot || used.has(key)) return undefined
    const value = snapshot.get(key) ?? null
    used.add(key)
    snapshot.delete(key)
    return value
  }

  return {
    getItem: (key) => take(key).then((value) => (value === undefined ? store.getItem(key) : value)),
    setItem: (key, value) => take(key).then(() => store.setItem(key, value)),
    removeItem: (key) => take(key).then(() => store.removeItem(key)),
  }
}
