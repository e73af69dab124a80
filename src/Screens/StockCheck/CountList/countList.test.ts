/*
 * Checks how scans and typed quantities change the counted list.
 */
import { type StockCheckScanEntry, setTypedQuantity, updateScannedItemsList } from './countList'

/**
 * Scans the tags in turn into an empty list, without fields or a found item.
 */
const listOf = (...tags: string[]) =>
  tags.reduce<StockCheckScanEntry[]>((entries, tag) => updateScannedItemsList(entries, tag, {}), [])

// 4294967295 is one above the highest ranked number and '020' has a leading zero, so both count as
// other codes.
test('small plain numbers stand first and rise; other codes keep their order', () => {
  const tags = listOf('B', '300', '4294967295', '020', '20', '__proto__', '0').map(({ tag }) => tag)
  expect(tags).toEqual(['0', '20', '300', 'B', '4294967295', '020', '__proto__'])
})

// Three scans leave three products, and only the second brings an item.
test('a row takes over the item that a later scan finds, and keeps it', () => {
  const found = { item: { _id: 'a', tag: 'A', quantity: 0 }, productDetails: [] }
  const entries = updateScannedItemsList(updateScannedItemsList(listOf('A'), 'A', { batchNumber: '7' }, found), 'A', {})
  expect(entries).toEqual([{ tag: 'A', ...found, products: [{}, { batchNumber: '7' }, {}] }])
})

// A count of 2 means the text was refused.
test.each([
  ['5', 5],
  ['', 0],
  ['99999', 99_999],
  ['100000', 2],
  ['1.5', 2],
  ['-1', 2],
  ['1e3', 2],
])('"%s" typed over a count of 2 gives %d', (text, count) => {
  expect(setTypedQuantity(listOf('A', 'A'), 'A', text)[0]!.products).toHaveLength(count)
})
