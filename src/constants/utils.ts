/** The query of a list call: entries that are empty, zero, false or absent are left out. */
export const anyObjectToUrlSearchParams = (record: object) =>
  new URLSearchParams(Object.entries(removeUndefinedAndZero(record)).map(([key, value]) => [key, String(value)]))

export const removeUndefinedAndZero = <Fields extends object>(record: Fields) =>
  Object.fromEntries(Object.entries(record).filter(([, value]) => value)) as Partial<Fields>

/** One coordinate as shown on screen; empty text for anything but a number. */
export const formatGpsCoord = (value: unknown, decimals = 4) =>
  typeof value === 'number' && Number.isFinite(value) ? value.toFixed(decimals) : ''

type MessageTree = { [key: string]: string | MessageTree }

/** A tree of texts as one flat record, keyed by dotted paths. */
export const deepFlattenMessages = (tree: MessageTree, prefix = ''): Record<string, string> =>
  Object.fromEntries(
    Object.entries(tree).flatMap(([name, value]) => {
      const key = prefix ? `${prefix}.${name}` : name
      return typeof value === 'string' ? [[key, value]] : Object.entries(deepFlattenMessages(value, key))
    }),
  )
