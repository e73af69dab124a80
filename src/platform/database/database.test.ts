import { collectHandle } from '../testing/expoSqlite'
import { openDatabase } from '.'

const db = openDatabase('stock')
const add = (...epcs: string[]) =>
  db.write(async (writer) => {
    await Promise.all(epcs.map((epc) => writer.run('INSERT INTO tags VALUES (?, ?)', epc, 'shirt')))
    return epcs.length
  })
const readTags = async () => (await db.all<{ epc: string }>('SELECT epc FROM tags ORDER BY epc')).map(({ epc }) => epc)

beforeEach(() =>
  db.write((writer) =>
    writer.exec('DROP TABLE IF EXISTS tags; CREATE TABLE tags (epc TEXT PRIMARY KEY, article TEXT)'),
  ),
)

test('writes run one after the other, each stored whole or not at all', async () => {
  const outcomes = await Promise.allSettled([add('A', 'B'), add('C', 'A'), add('D')])

  expect(outcomes.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
  expect(outcomes[1]).toMatchObject({ reason: { message: expect.stringContaining('UNIQUE') } })
  expect(outcomes[2]).toMatchObject({ value: 1 })
  expect(await readTags()).toEqual(['A', 'B', 'D'])
  expect(await db.first('SELECT epc FROM tags WHERE article = ?', "'; DROP TABLE tags")).toBeNull()
})

test('a read sees all of a transaction or nothing, and the transaction reads what it has written', async () => {
  let seenInside: unknown
  const writing = db.write(async (writer) => {
    await writer.run('INSERT INTO tags VALUES (?, ?)', 'A', 'shirt')
    seenInside = await writer.first('SELECT count(*) AS count FROM tags')
    await writer.run('INSERT INTO tags VALUES (?, ?)', 'B', 'shirt')
  })
  expect(await Promise.all([readTags(), openDatabase('stock').all('SELECT epc FROM tags')])).toMatchObject([
    ['A', 'B'],
    { length: 2 },
  ])
  await writing
  expect(seenInside).toEqual({ count: 1 })
})

test('work on a file that the system has closed is done once, on a new handle', async () => {
  await add('A')
  collectHandle('stock')
  expect(await Promise.all([add('B'), add('C')])).toEqual([1, 1])
  collectHandle('stock')
  expect(await readTags()).toEqual(['A', 'B', 'C'])
})
