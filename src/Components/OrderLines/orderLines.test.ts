/*
 * Pins down two helpers: a quantity update that keeps the identity of whatever it leaves
 * unchanged, and a query that filters and sorts lines.
 */
import { getVisibleLines, withFilledQuantity } from './orderLines'

test('an update touches its own line only, and nothing when it brings no news', () => {
  const lines = [
    { _id: '0', filledQuantity: 1 },
    { _id: '1', filledQuantity: 0 },
  ]
  const updated = withFilledQuantity(lines, '1', 4)
  expect(updated[0]).toBe(lines[0])
  expect(updated[1]).toMatchObject({ filledQuantity: 4 })
  // An equal quantity or an unknown id must hand back the very same array, not a copy.
  expect(withFilledQuantity(lines, '0', 1)).toBe(lines)
  expect(withFilledQuantity(lines, 'unknown', 1)).toBe(lines)
})

// Case is ignored: 'aBc' finds "Wipes" by its code XABCY and "Abc tape" by its name.
test.each([
  [{}, ['Wipes', 'Abc tape', 'Étui']],
  [{ search: 'aBc' }, ['Wipes', 'Abc tape']],
  [{ search: 'kit' }, ['Étui']],
  [{ sort: 'productCode' }, ['Abc tape', 'Étui', 'Wipes']],
  [{ sort: 'productName', order: -1 }, ['Wipes', 'Étui', 'Abc tape']],
])('the query %j shows %j', (query, names) => {
  // Frozen, so that sorting the input in place would throw.
  const lines = Object.freeze([
    { productCode: 'XABCY', productName: 'Wipes' },
    { productCode: 'a-1', productName: 'Abc tape' },
    { kitCode: 'KIT-1', productName: 'Étui' },
  ]) as Parameters<typeof getVisibleLines>[0]
  const visible = getVisibleLines(lines, { search: '', sort: '', order: 1, ...query })
  expect(visible.map(({ productName }) => productName)).toEqual(names)
})
