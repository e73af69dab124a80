import Storage from 'expo-sqlite/kv-store'
import { claimDatabase } from '../database/claim'
import { remember } from './remember'
import type { KeyValueStore, TextStore } from './types'

const open = async () => {
  await claimDatabase()
  return Storage
}

/** The device's own, for large texts that are read once and written often: nothing of them stays in memory. */
export const bulkStorage: TextStore = {
  getItem: async (key) => (await open()).getItem(key),
  setItem: async (key, value) => (await open()).setItem(key, value),
  removeItem: async (key) => (await open()).removeItem(key),
}

const values = remember(bulkStorage)

export const keyValue: KeyValueStore = {
  ...values,
  removeItems: async (keys) => {
    for (const key of keys) await values.removeItem(key)
  },
}
