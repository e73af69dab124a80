/*
 * Checks how the next pallet id is numbered and how pallets found on lines join those already
 * held.
 */
import type { CustomerOrderItem } from '@/constants'
import { collectPalletIds, getNextPalletId } from './pallets'

// Numbers compare as numbers, so 10 beats 9; "PAL7" yields no number and is ignored.
test.each([
  [[], 'A-7-1'],
  [['A-7-1', 'A-7-3'], 'A-7-4'],
  [['A-7-10', 'PAL7', 'A-7-9'], 'A-7-11'],
])('after %j comes %s', (held, next) => expect(getNextPalletId('A-7', held)).toBe(next))

test("the lines' pallets are added once, behind those held", () => {
  const on = (...ids: string[]) => ({ pallets: ids.map((palletId) => ({ palletId })) }) as CustomerOrderItem
  const lines = [on('A-3', ''), {} as CustomerOrderItem, on('A-1', 'A-2', 'A-3')]
  expect(collectPalletIds(['A-1', 'A-4'], lines)).toEqual(['A-1', 'A-4', 'A-3', 'A-2'])
})
