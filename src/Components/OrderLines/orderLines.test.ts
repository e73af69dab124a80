import { getFooterData, getVisibleLines, isOrderComplete, withFilledQuantity } from './orderLines'

const counted = (...lines: [filled: number | undefined, quantity: number][]) =>
  lines.map(([filledQuantity, quantity], index) => ({ _id: `${index}`, filledQuantity, quantity }))

test.each([
  [counted([5, 10], [3, 5]), { completed: 8, total: 15, percent: 53 }, false],
  [counted([29, 100]), { completed: 29, total: 100, percent: 29 }, false],
  [counted([2, 2], [undefined, 0]), { completed: 2, total: 2, percent: 100 }, true],
  [counted(), { completed: 0, total: 0, percent: 0 }, true],
])('progress of %j', (lines, footer, isComplete) => {
  expect(getFooterData(lines)).toEqual(footer)
  expect(isOrderComplete(lines)).toBe(isComplete)
})

test('an update touches its own line only, and nothing when it brings no news', () => {
  const lines = counted([1, 5], [0, 5])
  const updated = withFilledQuantity(lines, '1', 4)
  expect(updated[0]).toBe(lines[0])
  expect(updated[1]).toMatchObject({ filledQuantity: 4 })
  expect(withFilledQuantity(lines, '0', 1)).toBe(lines)
  expect(withFilledQuantity(lines, 'unknown', 1)).toBe(lines)
})

test.each([
  [{}, ['Wipes', 'Abc tape', 'Étui']],
  [{ search: 'aBc' }, ['Wipes', 'Abc tape']],
  [{ search: 'kit' }, ['Étui']],
  [{ sort: 'productCode' }, ['Abc tape', 'Étui', 'Wipes']],
  [{ sort: 'productName', order: -1 }, ['Wipes', 'Étui', 'Abc tape']],
])('the query %j shows %j', (query, names) => {
  const lines = Object.freeze([
    { productCode: 'XABCY', productName: 'Wipes' },
    { productCode: 'a-1', productName: 'Abc tape' },
    { kitCode: 'KIT-1', productName: 'Étui' },
  ]) as Parameters<typeof getVisibleLines>[0]
  const visible = getVisibleLines(lines, { search: '', sort: '', order: 1, ...query })
  expect(visible.map(({ productName }) => productName)).toEqual(names)
})
