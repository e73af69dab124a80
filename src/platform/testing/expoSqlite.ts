import initSqlJs, { type BindParams, type Database } from 'sql.js'

/** expo-sqlite in unit tests: the same SQLite, in memory, one database for each name. */
const opened = new Map<string, Promise<Database>>()

export async function openDatabaseAsync(name: string) {
  if (!opened.has(name))
    opened.set(
      name,
      initSqlJs().then((sqlite) => new sqlite.Database()),
    )
  const db = await opened.get(name)!

  const getAllAsync = async (sql: string, values: BindParams) => {
    const statement = db.prepare(sql)
    try {
      statement.bind(values)
      const rows = []
      while (statement.step()) rows.push(statement.getAsObject())
      return rows
    } finally {
      statement.free()
    }
  }
  const execAsync = async (sql: string) => {
    db.exec(sql)
  }
  return {
    getAllAsync,
    execAsync,
    getFirstAsync: async (sql: string, values: BindParams) => (await getAllAsync(sql, values))[0] ?? null,
    runAsync: async (sql: string, values: BindParams) => {
      db.run(sql, values)
      const changes = db.getRowsModified()
      return { changes, lastInsertRowId: db.exec('SELECT last_insert_rowid()')[0]!.values[0]![0] }
    },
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
