import { openDatabase } from '../database'
import type { DatabaseWriter } from '../database/types'
import type { BulkStore } from './types'

const database = openDatabase('ExpoSQLiteStorage')
const CREATE = 'CREATE TABLE IF NOT EXISTS storage (key TEXT PRIMARY KEY NOT NULL, value TEXT)'

let isCreated = false

async function withTable<Result>(work: (db: DatabaseWriter) => Promise<Result>) {
  const result = await database.write(async (db) => {
    if (!isCreated) await db.exec(CREATE)
    return work(db)
  })
  isCreated = true
  return result
}

/** The device's persistent texts, each written by itself. */
export const table: BulkStore = {
  async getItem(key) {
    const row = await withTable((db) => db.first<{ value: string }>('SELECT value FROM storage WHERE key = ?', key))
    return row?.value ?? null
  },
  async setItem(key, value) {
    await withTable((db) => db.run('INSERT OR REPLACE INTO storage (key, value) VALUES (?, ?)', key, value))
  },
  async removeItem(key) {
    await withTable((db) => db.run('DELETE FROM storage WHERE key = ?', key))
  },
  async getKeys() {
    const rows = await withTable((db) => db.all<{ key: string }>('SELECT key FROM storage'))
    return rows.map(({ key }) => key)
  },
}

/**
 * All that a start needs in one quick read: not the copies of state that could not be read, which are large. Only a first
 * start finds no table, and makes it.
 */
export async function readAll() {
  const query = "SELECT key, value FROM storage WHERE key NOT LIKE '%/unread/%'"
  const rows = await database
    .all<{ key: string; value: string }>(query)
    .catch(() => withTable((db) => db.all<{ key: string; value: string }>(query)))
  return new Map(rows.map(({ key, value }) => [key, value]))
}
