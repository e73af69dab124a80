import Storage from 'expo-sqlite/kv-store'
import { claimDatabase } from '../database/claim'
import type { KeyValueStore } from './types'

const open = async () => {
  await claimDatabase()
  return Storage
}

export const keyValue: KeyValueStore = {
  getItem: async (key) => (await open()).getItem(key),
  setItem: async (key, value) => (await open()).setItem(key, value),
  removeItem: async (key) => (await open()).removeItem(key),
  removeItems: async (keys) => {
    const storage = await open()
    for (const key of keys) await storage.removeItem(key)
  },
  getAllKeys: async () => (await open()).getAllKeys(),
}
