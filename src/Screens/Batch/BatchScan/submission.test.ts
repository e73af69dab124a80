/*
 * Checks that an entry of five units, two of them with an EPC, is booked as 1, 1 and 3, wherever
 * the tagged units stand.
 */
import type { ScanEntry } from './scanEntry'
import { toBookedEntries, toGoodsInTask } from './submission'

const [one, two, plain] = [{ epc: 'E1' }, { epc: 'E2' }, { batchNumber: 'B' }]

test.each([
  ['after tagged ones', [one, two, plain, plain, plain]],
  ['before them', [plain, plain, one, plain, two]],
  ['without a record of their own', [one, two]],
])('untagged units %s are booked together, each tagged one by itself', (_case, items) => {
  // The last case lists only two items for five units, so 5 - 2 = 3 remain untagged.
  const entry = { tag: 'BOX-1', quantityChange: 5, items, isUniqueItems: true } as ScanEntry
  const { dataToSend } = toGoodsInTask(toBookedEntries([entry]), { locationName: 'A1' })
  expect(dataToSend.items.map(({ quantity, epc }) => [quantity, epc])).toEqual([
    [1, 'E1'],
    [1, 'E2'],
    [3, undefined],
  ])
})
