import { openDatabase } from '@/platform/database'
import type { Database, DatabaseWriter } from '@/platform/database/types'
import { bringSchemaUpToDate } from './schema'

let database: Promise<Database> | undefined

async function loadDB() {
  try {
    const opened = openDatabase('pellumoInventoryDB')
    await opened.write(bringSchemaUpToDate)
    return opened
  } catch (error) {
    console.error('Failed to Load DB', error)
    database = undefined // so that "Retry" can work
    throw error
  }
}

/**
 * Runs work on the local database, whole or not at all, after all that was asked for before. Reads take their turn
 * too: beside a running transaction they would see a unit that has left one tab and not yet reached the other.
 */
export async function inTransaction<Result>(work: (db: DatabaseWriter) => Promise<Result>) {
  database ??= loadDB()
  return (await database).write(work)
}
