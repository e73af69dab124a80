/*
 * Checks the split of needed and picked items into packs, smaller packs and loose items.
 */
import type { CustomerOrderItem } from '@/constants'
import { getQuantityParts } from './quantityParts'

const labels = { defaultQuantity: 'box', defaultSecondaryQuantity: 'pack' }

// Take 23 needed, 15 picked, packs of 10: one of two boxes is full, and the 5 items left over
// stand against 3 loose ones, hence "5/3 item".
test.each([
  [24, 5, 12, 0, '0/2 box, 5/5 item'],
  [23, 15, 10, 0, '1/2 box, 5/3 item'],
  [23, 23, 10, 0, '2/2 box, 3/3 item'],
  [30, 29, 12, 5, '2/2 box, 1/1 pack, 0/1 item'],
  [30, 17, 12, 5, '1/2 box, 1/1 pack, 0/1 item'],
  [29, 0, 12, 5, '0/2 box, 0/1 pack'],
  [530, 480, 12, 480, '1/1 pack, 0/4 box, 0/2 item'],
  [24, 12, 12, 480, '1/2 box'],
  [5, 2, 12, 480, '2/5 item'],
  [5, 2, 12, 0, '2/5 item'],
  [7, 1, 0, 0, '1/7 item'],
])('%d needed and %d picked, in packs of %d and %d: %s', (quantity, filledQuantity, first, second, text) => {
  const line = { quantity, filledQuantity, defaultQuantity: first, defaultSecondaryQuantity: second }
  const parts = getQuantityParts(line as CustomerOrderItem, labels)
  expect(parts.map(({ filled, value, label }) => `${filled}/${value} ${label}`).join(', ')).toBe(text)
})
