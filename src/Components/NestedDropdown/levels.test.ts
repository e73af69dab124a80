/*
 * Checks the helpers behind the nested dropdown against one set of options of uneven depth, in
 * which "B" occurs below two parents and "D" has nothing below it.
 */
import { chooseEntry, findOriginalValue, getCurrentLevelOptions, splitLevels, takeOverValue } from './levels'

const options = ['A | B', 'A | C | X', 'A | C | Y', 'D', 'E | B | Z']
const split = options.map(splitLevels)

test.each<[number, string[], string[]]>([
  [0, [], ['A', 'D', 'E']],
  [1, ['A'], ['B', 'C']],
  [2, ['A', 'C'], ['X', 'Y']],
  [2, ['A'], ['X', 'Y']], // nothing chosen on the second level: all below the first
  [1, ['D'], []],
  [1, ['nowhere'], []],
])('entries of level %i below %j', (level, path, entries) =>
  expect(getCurrentLevelOptions(split, level, path)).toEqual(entries),
)

// Counting stops at the first unknown part, so "A | nowhere | X" gives 1 although "X" exists
// further down.
test.each([
  ['A|B', 2],
  ['A | C', 2],
  ['A | nowhere | X', 1],
  ['nowhere', 0],
])('the value %s shows levels down to %i', (value, depth) => expect(takeOverValue(split, value).depth).toBe(depth))

test('only a last level completes an option, which is handed out as it was given', () => {
  const first = chooseEntry(split, { path: [], depth: 0 }, 0, 'A')
  expect(first).toEqual({ choice: { path: ['A'], depth: 1 }, isLeaf: false })
  const second = chooseEntry(split, first.choice, 1, 'B')
  expect(second.isLeaf).toBe(true)
  expect(findOriginalValue(options, second.choice.path)).toBe('A | B')
})

test('another first level drops what was chosen below it, and keeps the levels open', () => {
  // The depth stays at max(2, 1) = 2 although the path is shorter, so the third level remains open
  // and lists "Z" below "E".
  const next = chooseEntry(split, { path: ['A', 'C', 'X'], depth: 2 }, 0, 'E')
  expect(next).toEqual({ choice: { path: ['E'], depth: 2 }, isLeaf: false })
})
