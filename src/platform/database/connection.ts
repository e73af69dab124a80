import {
  openDatabaseAsync,
  type SQLiteExecuteAsyncResult,
  type SQLiteOpenOptions,
  type SQLiteStatement,
} from 'expo-sqlite'
import { createTurns } from '../turns'
import { claimDatabase } from './claim'
import type { DatabaseWriter, SqlValue } from './types'

/** A handle on a database's file, with one call at a time: calls side by side can crash the app on Android. */
export async function connect(name: string, options?: SQLiteOpenOptions): Promise<DatabaseWriter> {
  await claimDatabase()
  const db = await openDatabaseAsync(name, options)
  const inTurn = createTurns()

  // A pallet of tags runs the same few statements thousands of times, and preparing one costs more than running it.
  const prepared = new Map<string, SQLiteStatement>()
  const execute = <Row, Result>(
    sql: string,
    values: SqlValue[],
    read: (result: SQLiteExecuteAsyncResult<Row>) => Result | Promise<Result>,
  ) =>
    inTurn(async () => {
      const statement = prepared.get(sql) ?? (await db.prepareAsync(sql))
      prepared.set(sql, statement)
      try {
        return await read(await statement.executeAsync<Row>(values))
      } catch (error) {
        prepared.delete(sql)
        await statement.finalizeAsync()
        throw error
      }
    })

  const all = <Row>(sql: string, ...values: SqlValue[]) =>
    execute<Row, Row[]>(sql, values, (result) => result.getAllAsync())
  return {
    all,
    // Read to its end: a statement left halfway would keep its lock.
    first: async <Row>(sql: string, ...values: SqlValue[]) => (await all<Row>(sql, ...values))[0] ?? null,
    run: (sql, ...values) => execute(sql, values, ({ changes, lastInsertRowId }) => ({ changes, lastInsertRowId })),
    exec: (sql) => inTurn(() => db.execAsync(sql)),
  }
}

/**
 * Android closes a file for good when any handle on it is garbage-collected, and then finds nothing behind the others.
 * A call that fails so has changed nothing.
 */
export const isClosedBySystem = (error: unknown) =>
  /already released|closed resource|NullPointerException/.test(String(error))
