import Storage from 'expo-sqlite/kv-store'
import { openDatabase } from '../database'
import { claimDatabase } from '../database/claim'
import { remember } from './remember'
import type { KeyValueStore, TextStore } from './types'
import { withSnapshot } from './withSnapshot'

const open = async () => {
  await claimDatabase()
  return Storage
}

const device: TextStore = {
  getItem: async (key) => (await open()).getItem(key),
  setItem: async (key, value) => (await open()).setItem(key, value),
  removeItem: async (key) => (await open()).removeItem(key),
}

/** The package reads key by key, in several steps each, so this goes to its table. */
async function readAll() {
  const database = await openDatabase('ExpoSQLiteStorage')
  const rows = await database.all<{ key: string; value: string }>('SELECT key, value FROM storage')
  return new Map(rows.map(({ key, value }) => [key, value]))
}

let snapshot: Promise<Map<string, string> | undefined> | undefined

/** Reads all that a start needs in one go. A first start has no table yet, and one damaged value fails it too. */
export const readAhead = () => {
  snapshot ??= readAll().catch(() => undefined)
  return snapshot
}

/** The device's own, for large texts that are read once and written often: nothing of them stays in memory. */
export const bulkStorage = withSnapshot(device, readAhead)

const values = remember(bulkStorage)

export const keyValue: KeyValueStore = {
  ...values,
  removeItems: async (keys) => {
    for (const key of keys) await values.removeItem(key)
  },
}
