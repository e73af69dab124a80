import { createTurns } from '../turns'
import { connect, isClosedBySystem } from './connection'
import type { Database, DatabaseWriter } from './types'

async function transact<Result>(db: DatabaseWriter, work: (db: DatabaseWriter) => Promise<Result>) {
  try {
    await db.exec('BEGIN')
    const result = await work(db)
    await db.exec('COMMIT')
    return result
  } catch (error) {
    await db.exec('ROLLBACK').catch(() => {}) // some errors have undone the transaction already
    throw error
  }
}

function createDatabase(name: string): Database {
  let connection: DatabaseWriter | undefined
  const inTurn = createTurns()

  // Reads take their turn too: all work shares one connection, and beside a transaction they would see half of it.
  const use = <Result>(work: (db: DatabaseWriter) => Promise<Result>) =>
    inTurn(async () => {
      connection ??= await connect(name)
      try {
        return await work(connection)
      } catch (error) {
        if (!isClosedBySystem(error)) throw error
        // Without the option, Android would hand out what it has closed.
        connection = await connect(name, { useNewConnection: true })
        return work(connection)
      }
    })

  return {
    all: (sql, ...values) => use((db) => db.all(sql, ...values)),
    first: (sql, ...values) => use((db) => db.first(sql, ...values)),
    write: (work) => use((db) => transact(db, work)),
  }
}

const databases = new Map<string, Database>()

/**
 * The one database of that name, for the life of the process: on Android, a second handle on its file would close it
 * for all when it is dropped. It is created the first time; there is room for three.
 */
export function openDatabase(name: string) {
  const database = databases.get(name) ?? createDatabase(name)
  databases.set(name, database)
  return database
}
