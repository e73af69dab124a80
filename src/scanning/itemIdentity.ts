import { DATE_AND_COMPANY_MEMBERS, type Gs1Fields } from '@/constants'

const IDENTITY_MEMBERS = [...DATE_AND_COMPANY_MEMBERS, 'batchNumber', 'serialNumber', 'tradingInformation'] as const

/** The services may send null for a member; it is a value of its own. */
type Fields = { [member in keyof Gs1Fields]?: Gs1Fields[member] | null }

const areEqual = (one: Fields, other: Fields, members: readonly (keyof Fields)[]) =>
  members.every((member) => one[member] === other[member])

const hasSerial = ({ serialNumber }: Fields) => serialNumber !== undefined && serialNumber !== null

/** Whether a scanned unit is the one that a list entry stands for; only the entry's first unit counts. */
export function isSameItemCheck(entry: { tag: string; items: Fields[] }, tag: string, fields: Fields) {
  if (entry.tag !== tag) return false
  const unit = entry.items[0] ?? {}
  if (hasSerial(fields) || hasSerial(unit)) return fields.serialNumber === unit.serialNumber
  return areEqual(fields, unit, IDENTITY_MEMBERS)
}

/** The same text for every tag and fields that `isSameItemCheck` takes for one another: the key of a look-up table. */
export const getIdentityKey = (tag: string, fields: Fields) =>
  JSON.stringify(
    hasSerial(fields) ? [tag, fields.serialNumber] : [tag, ...IDENTITY_MEMBERS.map((member) => fields[member])],
  )

/** The entries without those that stand for a unit listed before. */
export const getUniqueItems = <Entry extends { tag: string; items: Fields[] }>(entries: Entry[]) => {
  const seen = new Set<string>()
  return entries.filter(({ tag, items }) => {
    const key = getIdentityKey(tag, items[0] ?? {})
    return !seen.has(key) && seen.add(key)
  })
}

/** Whether two units are of one variant. Batch and trading information count only when the other unit has them. */
export function isSameVariantCheck(
  tag: string,
  fields: Fields,
  otherTag: string,
  otherFields: Fields,
  shouldIgnoreTid = false,
) {
  const members: (keyof Fields)[] = ['serialNumber', ...DATE_AND_COMPANY_MEMBERS]
  if (!shouldIgnoreTid) members.push('tid')
  if (otherFields.batchNumber) members.push('batchNumber')
  if (otherFields.tradingInformation) members.push('tradingInformation')
  return tag === otherTag && areEqual(fields, otherFields, members)
}

/** Whether a list entry is tracked by unit: a member counts even when it has no value. */
export const isItemUnique = (units: Fields[]) => units.some((unit) => Object.keys(unit).length > 0)
