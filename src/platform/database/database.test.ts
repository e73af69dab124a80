import { openDatabase } from '.'

test('writes run one after the other, each stored whole or not at all', async () => {
  const db = await openDatabase('stock')
  await db.write((writer) => writer.exec('CREATE TABLE tags (epc TEXT PRIMARY KEY, article TEXT)'))
  const add = (...epcs: string[]) =>
    db.write(async (writer) => {
      for (const epc of epcs) await writer.run('INSERT INTO tags VALUES (?, ?)', epc, 'shirt')
      return epcs.length
    })

  const outcomes = await Promise.allSettled([add('A', 'B'), add('C', 'A'), add('D')])

  expect(outcomes.map(({ status }) => status)).toEqual(['fulfilled', 'rejected', 'fulfilled'])
  expect(outcomes[2]).toMatchObject({ value: 1 })
  expect(await db.all('SELECT epc FROM tags ORDER BY epc')).toEqual([{ epc: 'A' }, { epc: 'B' }, { epc: 'D' }])
  expect(await db.first('SELECT epc FROM tags WHERE article = ?', "'; DROP TABLE tags")).toBeNull()
})
