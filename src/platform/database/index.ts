import { openDatabaseAsync, type SQLiteExecuteAsyncResult, type SQLiteStatement } from 'expo-sqlite'
import { createTurns } from '../turns'
import { claimDatabase } from './claim'
import type { Database, DatabaseReader, DatabaseWriter, SqlValue } from './types'

/** Opens a database by name, and creates it the first time. There is room for three, the key-value store included. */
export async function openDatabase(name: string): Promise<Database> {
  await claimDatabase()
  const db = await openDatabaseAsync(name)

  // A pallet of tags runs the same few statements thousands of times, and preparing one costs more than running it.
  const prepared = new Map<string, SQLiteStatement>()
  async function execute<Row, Result>(
    sql: string,
    values: SqlValue[],
    read: (result: SQLiteExecuteAsyncResult<Row>) => Result | Promise<Result>,
  ) {
    const kept = prepared.get(sql)
    prepared.delete(sql) // a statement serves one caller at a time
    const statement = kept ?? (await db.prepareAsync(sql))
    try {
      const result = await read(await statement.executeAsync<Row>(values))
      if (!prepared.has(sql)) prepared.set(sql, statement)
      return result
    } finally {
      if (prepared.get(sql) !== statement) await statement.finalizeAsync()
    }
  }

  const all = <Row>(sql: string, ...values: SqlValue[]) =>
    execute<Row, Row[]>(sql, values, (result) => result.getAllAsync())
  const reader: DatabaseReader = {
    all,
    // Read to its end: a statement left halfway would keep its lock.
    first: async <Row>(sql: string, ...values: SqlValue[]) => (await all<Row>(sql, ...values))[0] ?? null,
  }
  const writer: DatabaseWriter = {
    ...reader,
    run: (sql, ...values) => execute(sql, values, ({ changes, lastInsertRowId }) => ({ changes, lastInsertRowId })),
    exec: (sql) => db.execAsync(sql),
  }

  // All work shares one connection, so two transactions at the same time would break each other.
  const inTurn = createTurns()
  return {
    ...reader,
    write<Result>(work: (writer: DatabaseWriter) => Promise<Result>) {
      return inTurn(async () => {
        let result!: Result
        await db.withTransactionAsync(async () => {
          result = await work(writer)
        })
        return result
      })
    },
  }
}
