/*
 * Brings databases of different starting versions up to date and checks the version, the surviving
 * rows and the columns of each table. Each case opens a database under its own name, fills it in
 * the old shape and runs the update twice, so a second run must change nothing.
 */
import { openDatabase } from '@/platform/database'
import { COLUMNS, type Tables } from './records'
import { bringSchemaUpToDate } from './schema'

const tables = Object.keys(COLUMNS) as (keyof Tables)[]

/**
 * Version 0 gets no tables, like a new database; the others get one row in each.
 */
async function openAt(version: number) {
  const db = await openDatabase(`version-${version}`)
  await db.write(async (writer) => {
    for (const table of version ? tables : []) {
      await writer.exec(`CREATE TABLE ${table} (_status, ${COLUMNS[table].filter((name) => name !== 'inventoryFieldType')});
                         INSERT INTO ${table} (id, tag) VALUES ('row', 'BOLT')`)
    }
    await writer.exec(`PRAGMA user_version = ${version}`)
  })
  await db.write(bringSchemaUpToDate)
  await db.write(bringSchemaUpToDate) // the next start
  return db
}

test.each([
  ['a new database is created', 0, []],
  ['version 2 keeps its rows', 2, [{ tag: 'BOLT', inventoryFieldType: null }]],
  ['an unknown version starts anew', 1, []],
])('%s', async (_case, version, rows) => {
  const db = await openAt(version)

  expect(await db.first('PRAGMA user_version')).toEqual({ user_version: 3 })
  expect(await db.all('SELECT tag, inventoryFieldType FROM list_items')).toEqual(rows)
  expect(await db.all('SELECT tag, inventoryFieldType FROM variant_items')).toEqual(rows)
  for (const table of tables) {
    const columns = await db.all<{ name: string }>('SELECT name FROM pragma_table_info(?)', table)
    // Sorted, because a migrated column stands at the end of its table.
    expect(columns.map(({ name }) => name).sort()).toEqual(['_status', ...COLUMNS[table]].sort())
  }
})
