export type SqlValue = string | number | null

/** Values are always bound, never put into the text: `all('SELECT … WHERE id = ?', id)`. */
export type DatabaseReader = {
  all<Row>(sql: string, ...values: SqlValue[]): Promise<Row[]>
  /** For a query that gives one row at most. */
  first<Row>(sql: string, ...values: SqlValue[]): Promise<Row | null>
}

export type DatabaseWriter = DatabaseReader & {
  run(sql: string, ...values: SqlValue[]): Promise<{ changes: number; lastInsertRowId: number }>
  /** Several statements without values, such as a schema. */
  exec(sql: string): Promise<void>
}

export type Database = DatabaseReader & {
  /**
   * Runs one piece of work after the other, each in a transaction: stored whole or not at all.
   * A `write` inside the work of another one waits for itself for ever; use the writer that is handed in.
   */
  write<Result>(work: (writer: DatabaseWriter) => Promise<Result>): Promise<Result>
}
