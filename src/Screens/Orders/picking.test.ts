/*
 * Runs the pick counter and the completeness check over the same lists of lines, where an
 * undefined count means that nothing is filled yet.
 */
import { getFooterData, isOrderComplete } from './picking'

const counted = (...lines: [filled: number | undefined, quantity: number][]) =>
  lines.map(([filledQuantity, quantity]) => ({ filledQuantity, quantity }))

test.each([
  [counted([5, 10], [3, 5]), { completed: 8, total: 15, percent: 53 }, false],
  [counted([29, 100]), { completed: 29, total: 100, percent: 29 }, false],
  [counted([2, 2], [undefined, 0]), { completed: 2, total: 2, percent: 100 }, true],
  [counted(), { completed: 0, total: 0, percent: 0 }, true],
])('progress of %j', (lines, footer, isComplete) => {
  expect(getFooterData(lines)).toEqual(footer)
  // An empty list is complete, though its counter stands at 0 percent.
  expect(isOrderComplete(lines)).toBe(isComplete)
})
