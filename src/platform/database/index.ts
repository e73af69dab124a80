import { openDatabaseAsync } from 'expo-sqlite'
import { claimDatabase } from './claim'
import type { Database, DatabaseReader, DatabaseWriter } from './types'

/** Opens a database by name, and creates it the first time. There is room for three, the key-value store included. */
export async function openDatabase(name: string): Promise<Database> {
  await claimDatabase()
  const db = await openDatabaseAsync(name)
  const reader: DatabaseReader = {
    all: (sql, ...values) => db.getAllAsync(sql, values),
    first: (sql, ...values) => db.getFirstAsync(sql, values),
  }
  const writer: DatabaseWriter = {
    ...reader,
    run: (sql, ...values) => db.runAsync(sql, values),
    exec: (sql) => db.execAsync(sql),
  }

  // All work shares one connection, so two transactions at the same time would break each other.
  let last: Promise<unknown> = Promise.resolve()
  return {
    ...reader,
    write<Result>(work: (writer: DatabaseWriter) => Promise<Result>) {
      const run = last.then(async () => {
        let result!: Result
        await db.withTransactionAsync(async () => {
          result = await work(writer)
        })
        return result
      })
      last = run.catch(() => {})
      return run
    },
  }
}
