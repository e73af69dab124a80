import initSqlJs, { type BindParams, type Database } from 'sql.js'

/** expo-sqlite in unit tests: the same SQLite, in memory, one database for each name. */
const opened = new Map<string, Promise<Database>>()

export async function openDatabaseAsync(name: string) {
  // The key-value store is a map here. Starting SQLite to find no table takes real time, which played timers outrun.
  if (name === 'ExpoSQLiteStorage') throw new Error('no such table: storage')
  if (!opened.has(name))
    opened.set(
      name,
      initSqlJs().then((sqlite) => new sqlite.Database()),
    )
  const db = await opened.get(name)!

  const prepareAsync = async (sql: string) => {
    const statement = db.prepare(sql)
    return {
      async executeAsync(values: BindParams) {
        statement.bind(values)
        const rows: object[] = []
        while (statement.step()) rows.push(statement.getAsObject())
        const lastInsertRowId = db.exec('SELECT last_insert_rowid()')[0]!.values[0]![0]
        return { changes: db.getRowsModified(), lastInsertRowId, getAllAsync: async () => rows }
      },
      finalizeAsync: async () => statement.free(),
    }
  }
  const execAsync = async (sql: string) => {
    db.exec(sql)
  }
  return {
    prepareAsync,
    execAsync,
    withTransactionAsync: async (work: () => Promise<void>) => {
      await execAsync('BEGIN')
      try {
        await work()
        await execAsync('COMMIT')
      } catch (error) {
        await execAsync('ROLLBACK')
        throw error
      }
    },
  }
}
