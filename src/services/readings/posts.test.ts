import { type CountedItems, toPosts } from './posts'

/** Each character is a unit: a dot has no fields, a digit is a serial number. */
const count = (units: Record<string, string>): CountedItems =>
  Object.entries(units).map(([tag, text]) => ({
    tag,
    products: [...text].map((serialNumber) => (serialNumber === '.' ? {} : { serialNumber })),
  }))

test.each<[string, Record<string, string>, Record<string, Record<string, string>>, boolean]>([
  ['the same count', { A: '..', B: '12' }, { old: { A: '..', B: '12' } }, false],
  ['more', { A: '...', B: '213', C: '' }, { old: { A: '..', B: '21' }, new: { A: '.', B: '3', C: '' } }, false],
  ['a quantity typed over scans', { A: '..', B: '...' }, { old: { A: '..', B: '..' }, new: { B: '.' } }, false],
  ['fewer', { A: '.' }, { old: { A: '.' } }, true],
  ['another unit in place of one', { A: '..', B: '13' }, { old: { A: '..', B: '1' }, new: { B: '3' } }, true],
  ['nothing of it', { C: '.' }, { new: { C: '.' } }, true],
])('after a post without an answer: %s', (_case, now, posts, hasLostUnits) => {
  expect(toPosts(count(now), [{ key: 'old', items: count({ A: '..', B: '12' }) }], 'new')).toEqual({
    posts: Object.entries(posts).map(([key, units]) => ({ key, items: count(units) })),
    hasLostUnits,
  })
})

test('each of several such posts keeps its share', () => {
  const earlier = ['one', 'two'].map((key) => ({ key, items: count({ A: '..' }) }))
  expect(toPosts(count({ A: '.....' }), earlier, 'new').posts).toEqual([
    ...earlier,
    { key: 'new', items: count({ A: '.' }) },
  ])
})
