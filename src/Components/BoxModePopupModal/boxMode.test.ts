/*
 * Checks the pack arithmetic in three steps: which packs are offered and disabled, how many of
 * each may be taken, and how typed text becomes a count within that limit.
 */
import { getBoxModeOptions, getPackLimit, readPackCount } from './boxMode'

/** Packs of 12 and of another size. */
const optionsFor = (requiredQuantity: number | undefined, defaultSecondaryQuantity = 5) =>
  getBoxModeOptions({ defaultQuantity: 12, defaultSecondaryQuantity, requiredQuantity })

// The two arrays follow the order of the options. For 599 needed, 599 / 200 is 2.995, and the
// expected 2.99 keeps the limit below a third full pack.
test.each([
  ['30 needed: one fits twice, the other fills it', 30, 5, [false, false], [2.5, 6]],
  ['10 needed: both packs are too large', 10, 24, [true, true], [0.83, 0.42]],
  ['a pack that needs to be opened', 10, 5, [true, false], [0.83, 2]],
  ['one unit short of a pack', 599, 200, [false, false], [49.92, 2.99]],
  ['nothing needed any more', 0, 24, [false, false], [0, 0]],
  ['any number will do', undefined, 24, [false, false], [undefined, undefined]],
])('%s', (_case, required, secondary, disabled, limits) => {
  const options = optionsFor(required, secondary)
  expect(options.map((option) => option.disabled)).toEqual(disabled)
  expect(options.map((option) => getPackLimit(required, option))).toEqual(limits)
})

test('an item without a second pack, or without any, is counted by what there is', () => {
  expect(getBoxModeOptions({ defaultQuantity: 12 })).toHaveLength(1)
  expect(getBoxModeOptions()).toEqual([{ key: 'defaultQuantity', label: '', unitName: '', value: 0, disabled: false }])
})

// Empty text and "0" both become 1, and a limit of 2.5 allows two whole packs.
test.each([
  ['7', 2.5, 2],
  ['2', 2.5, 2],
  ['', 2.5, 1],
  ['0', undefined, 1],
  ['7', undefined, 7],
])('"%s" packs with a limit of %s are %d', (text, limit, count) => {
  expect(readPackCount(text, limit)).toBe(count)
})
