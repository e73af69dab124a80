import { remember } from './remember'
import { readAll, table } from './table'
import type { BulkStore, KeyValueStore } from './types'
import { withSnapshot } from './withSnapshot'

let snapshot: Promise<Map<string, string> | undefined> | undefined

/** Reads all that a start needs in one go. One damaged value fails that; each is then read by itself. */
export const readAhead = () => {
  snapshot ??= readAll().catch(() => undefined)
  return snapshot
}

/** The device's own, for large texts that are read once and written often: nothing of them stays in memory. */
export const bulkStorage: BulkStore = { ...withSnapshot(table, readAhead), getKeys: table.getKeys }

const values = remember(bulkStorage)

export const keyValue: KeyValueStore = {
  ...values,
  removeItems: async (keys) => {
    for (const key of keys) await values.removeItem(key)
  },
}
