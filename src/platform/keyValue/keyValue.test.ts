/**
 * Runs the key-value storage on a test database and compares its answers with the rows of the
 * `storage` table. `start` plays a new launch of the app: it prepares the file, then loads the
 * storage modules, so neither a snapshot nor remembered values carry over from the test before.
 */
const FILE = 'ExpoSQLiteStorage'

/** A new process, on a device that may hold texts already. */
async function start(schema?: string) {
  // The storage keeps its snapshot in module variables. Only a `require` after this reset gets new
  // ones; an import at the top would share them between the tests.
  jest.resetModules()
  const device = require('../testing/expoSqlite') as typeof import('../testing/expoSqlite')
  const file = await device.openFile(FILE)
  if (schema) file.exec(schema)
  const stored = () => file.exec('SELECT key, value FROM storage ORDER BY key')[0]?.values
  const { bulkStorage, keyValue, readAhead } = require('.') as typeof import('.')
  return { bulkStorage, keyValue, readAhead, stored, collectHandle: () => device.collectHandle(FILE) }
}

test('finds what the last run stored, and stores beside it', async () => {
  const { keyValue, bulkStorage, readAhead, stored } = await start(
    `CREATE TABLE storage (key TEXT PRIMARY KEY NOT NULL, value TEXT); PRAGMA user_version = 1;
     INSERT INTO storage VALUES ('root/backgroundSync', 'a queue'), ('tenant', 'Pellumo'), ('root/auth/unread/T', 'large')`,
  )
  // The unread texts are left out of the snapshot, yet `getKeys` still lists them.
  expect([...(await readAhead())!.keys()].sort()).toEqual(['root/backgroundSync', 'tenant'])
  expect(await bulkStorage.getKeys()).toContain('root/auth/unread/T')
  await bulkStorage.removeItem('root/auth/unread/T')
  expect(await bulkStorage.getItem('root/backgroundSync')).toBe('a queue')
  // Both writes are under way at once; the one asked for last must be what stays.
  await Promise.all([keyValue.setItem('address', 'one'), keyValue.setItem('address', 'two')])
  await keyValue.removeItem('tenant')
  expect(stored()).toEqual([
    ['address', 'two'],
    ['root/backgroundSync', 'a queue'],
  ])
})

test('a first start stores too, and goes on storing after a garbage collection', async () => {
  const { bulkStorage, readAhead, collectHandle, stored } = await start()
  await readAhead()
  expect(await bulkStorage.getItem('queue')).toBeNull()
  await bulkStorage.setItem('queue', 'one task')
  collectHandle()
  await bulkStorage.setItem('queue', 'two tasks')
  expect(await bulkStorage.getItem('queue')).toBe('two tasks')
  // Looks at the table itself, so the second write is known to have reached the database and not
  // just the answer of `getItem`.
  expect(stored()).toEqual([['queue', 'two tasks']])
})
