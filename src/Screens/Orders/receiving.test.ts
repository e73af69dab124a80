/*
 * Runs the counter and the all-received check over the same pairs of received and expected
 * quantities, some of them text, missing or unreadable.
 */
import { getFooterData, isAllReceived } from './receiving'

type Pair = [received: unknown, expected: unknown]

test.each<[string, Pair[], number[], boolean]>([
  ['no lines', [], [0, 0, 0], false],
  [
    'one short',
    [
      [10, 10],
      [4, 5],
    ],
    [14, 15, 93],
    false,
  ],
  [
    'numbers as text',
    [
      ['10', '9'],
      ['5', 5],
    ],
    [15, 14, 107],
    true,
  ],
  [
    'a missing and an unreadable count',
    [
      [2, 3],
      [undefined, 3],
      ['x', 3],
      [1, 3],
    ],
    [3, 12, 25],
    false,
  ],
  [
    'a line that expects nothing',
    [
      [29, 29],
      [undefined, 0],
    ],
    [29, 29, 100],
    false,
  ],
])('%s', (_case, pairs, [completed, total, percent], isAll) => {
  // The casts let text and undefined past the number types.
  const lines = pairs.map(([received, expected]) => ({
    totalReceivedQty: received as number,
    Quantity: expected as number,
  }))
  expect(getFooterData(lines)).toEqual({ completed, total, percent })
  // The last case reaches 29 of 29 and is still not all received: its second line has received
  // nothing, which `getProgress` calls 'none'.
  expect(isAllReceived(lines)).toBe(isAll)
})
