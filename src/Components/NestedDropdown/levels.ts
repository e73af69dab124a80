/** The levels of an option such as "Food | Cold | Fish". */
export const splitLevels = (option: string) => option.split('|').map((part) => part.trim())

const startsWith = (parts: string[], path: string[]) => path.every((entry, level) => parts[level] === entry)

export const countLevels = (options: string[][]) =>
  options.reduce((deepest, parts) => Math.max(deepest, parts.length), 0)

/** The entries to choose from on a level, below what is chosen above it. */
export function getCurrentLevelOptions(options: string[][], level: number, path: string[]) {
  const above = path.slice(0, level)
  const entries = options.filter((parts) => startsWith(parts, above)).map((parts) => parts[level])
  return [...new Set(entries)].filter((entry) => !!entry) as string[]
}

/** The option that a path stands for, as it was given. */
export const findOriginalValue = (options: string[], path: string[]) =>
  options.find((option) => startsWith(splitLevels(option), path))

/** How many of a value's leading parts are entries of their level: the deepest level to show. */
function getDepth(options: string[][], path: string[]) {
  const end = path.findIndex((entry, level) => !getCurrentLevelOptions(options, level, path).includes(entry))
  return end < 0 ? path.length : end
}

export interface Choice {
  path: string[]
  /** The deepest level that may be shown. */
  depth: number
}

export function takeOverValue(options: string[][], value: string): Choice {
  const path = splitLevels(value)
  return { path, depth: getDepth(options, path) }
}

/** What is chosen once an entry of a level is, and whether it is a whole option. */
export function chooseEntry(options: string[][], { path, depth }: Choice, level: number, entry: string) {
  const next = [...path.slice(0, level), entry]
  const isLeaf = !getCurrentLevelOptions(options, level + 1, next).length
  return { choice: { path: next, depth: isLeaf ? depth : Math.max(depth, level + 1) }, isLeaf }
}
