import { openDatabase } from '../database'
import type { DatabaseWriter } from '../database/types'
import type { TextStore } from './types'

// The names and the shape are those in which devices hold their data.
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
export const table: TextStore = {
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
}

/** All of them in one quick read. Only a first start finds no table, and makes it. */
export async function readAll() {
  const query = 'SELECT key, value FROM storage'
  const rows = await database
    .all<{ key: string; value: string }>(query)
    .catch(() => withTable((db) => db.all<{ key: string; value: string }>(query)))
  return new Map(rows.map(({ key, value }) => [key, value]))
}
