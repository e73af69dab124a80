import type { FieldDefinition, Gs1Fields, InventoryRecord } from '@/constants'
import { getProductDetails, type ProductDetailRow } from '@/scanning/productDetails'
import { addNewVariants, getTagKey, type RfidGroup } from '@/scanning/rfidProducts'

/** One row of the list: the tags read for one inventory id, and its item once it is known. */
export interface RfidInventoryItem extends RfidGroup {
  /** The services have answered. */
  isFetched: boolean
  /** Waits for the answer. */
  isFetching: boolean
  /** The answer is that there is no such item. */
  notFound: boolean
  /** Nobody could say whether the item exists: the request failed. */
  isLookupFailed?: boolean
  /** Its item was created from this list. */
  isSaved: boolean
  /** Shows its properties and serial numbers. */
  isOpen?: boolean
  /** The units that a submission booked or failed to book, by tag key: serial numbers need not tell them apart. */
  completedSerials: string[]
  failedSerials: string[]

  // Of its item
  _id?: string
  name?: string
  properties?: ProductDetailRow[]
}

/** Takes in the tags of a burst. Rows that bring nothing new stay the very same. */
export function addGroups(rows: RfidInventoryItem[], groups: RfidGroup[], isFastMode: boolean) {
  const missing = new Map(groups.map((group) => [group.tag, group]))
  const known = rows.map((row) => {
    const group = missing.get(row.tag)
    missing.delete(row.tag)
    const variants = group ? addNewVariants(row.variants, group.variants) : row.variants
    return variants === row.variants ? row : { ...row, variants }
  })
  const added = [...missing.values()].map(
    (group): RfidInventoryItem => ({
      ...group,
      isFetched: false,
      isFetching: !isFastMode,
      notFound: false,
      isSaved: false,
      completedSerials: [],
      failedSerials: [],
    }),
  )
  return [...known, ...added]
}

const describe = (item: InventoryRecord, definitions: FieldDefinition[]) => ({
  _id: item._id,
  name: item.name,
  properties: getProductDetails(item, definitions),
  isFetched: true,
  isFetching: false,
  notFound: false,
  isLookupFailed: false,
})

/** Changes the rows of these tags that still wait to be looked up. */
const changeOpenRows = (
  rows: RfidInventoryItem[],
  tags: string[],
  change: (position: number) => Partial<RfidInventoryItem>,
) => {
  const positions = new Map(tags.map((tag, position) => [tag, position]))
  return rows.map((row) => {
    const position = row.isFetched ? undefined : positions.get(row.tag)
    return position === undefined ? row : { ...row, ...change(position) }
  })
}

export const markFetching = (rows: RfidInventoryItem[], tags: string[]) =>
  changeOpenRows(rows, tags, () => ({ isFetching: true, isLookupFailed: false }))

export const markLookupFailed = (rows: RfidInventoryItem[], tags: string[]) =>
  changeOpenRows(rows, tags, () => ({ isFetching: false, isLookupFailed: true }))

/** Element i of the reply answers tag i; an item without id is none. */
export const takeReply = (
  rows: RfidInventoryItem[],
  tags: string[],
  reply: (InventoryRecord | null)[],
  definitions: FieldDefinition[],
) =>
  changeOpenRows(rows, tags, (position) => {
    const item = reply[position]
    return item?._id ? describe(item, definitions) : { isFetched: true, isFetching: false, notFound: true }
  })

/** The item that was made for a row's tag. */
export const takeCreatedItem = (rows: RfidInventoryItem[], item: InventoryRecord, definitions: FieldDefinition[]) =>
  rows.map((row) => (row.tag === item.tag ? { ...row, ...describe(item, definitions), isSaved: true } : row))

export const toggleDetails = (rows: RfidInventoryItem[], tag: string) =>
  rows.map((row) => (row.tag === tag ? { ...row, isOpen: !row.isOpen } : row))

/** How far ahead of the rows in view items are looked up. */
const ROWS_AHEAD = 5

/** The tags to look up: those of the visible rows and the next few that are not known yet. */
export function getTagsToLookUp(rows: RfidInventoryItem[], visible: number[]) {
  const last = visible.at(-1)
  if (last === undefined) return []
  const positions = [...visible, ...Array.from({ length: ROWS_AHEAD }, (_, ahead) => last + ahead + 1)]
  return positions.flatMap((position) => {
    const row = rows[position]
    return row && !row.isFetched ? [row.tag] : []
  })
}

export const countUnits = (rows: RfidInventoryItem[]) => rows.reduce((sum, { variants }) => sum + variants.length, 0)

export const getVariants = (rows: RfidInventoryItem[]) => new Set(rows.flatMap(({ variants }) => variants))

/** The list without the units of an earlier state of it: what has been read since. */
export function getReadSince(rows: RfidInventoryItem[], earlier: RfidInventoryItem[]) {
  const known = getVariants(earlier)
  return rows.flatMap((row) => {
    const variants = row.variants.filter((variant) => !known.has(variant))
    return variants.length ? [{ ...row, variants }] : []
  })
}

/** One tagged piece of a known item. */
export interface Unit {
  tag: string
  inventoryId: string
  variant: Gs1Fields
}

const isWaiting = ({ notFound, variants, completedSerials }: RfidInventoryItem) =>
  !notFound && completedSerials.length < variants.length

/** Whether there is something left to book; a row that is not known yet may be. */
export const hasOpenUnits = (rows: RfidInventoryItem[]) => rows.some(isWaiting)

/** The units that no submission has booked yet, but for those of items that are known not to exist. */
export const getWaitingUnits = (rows: RfidInventoryItem[]) =>
  rows.filter(isWaiting).flatMap(({ tag, _id, variants, completedSerials }) => {
    const done = new Set(completedSerials)
    const open = variants.filter((variant) => !done.has(getTagKey(variant)))
    return open.map((variant) => ({ tag, inventoryId: _id, variant }))
  })

/** Those of them whose item is known. */
export const getOpenUnits = (rows: RfidInventoryItem[]) =>
  getWaitingUnits(rows).filter((unit): unit is Unit => !!unit.inventoryId)

/** What became of the units, by their variant: a text is the reason why one was not booked. */
export type Outcomes = Map<Gs1Fields, string | undefined>

/** A row with a unit that failed opens, since only its details tell which. */
export const recordOutcomes = (rows: RfidInventoryItem[], outcomes: Outcomes) =>
  rows.map((row) => {
    const answered = row.variants.filter((variant) => outcomes.has(variant))
    if (!answered.length) return row
    const keys = new Set(answered.map(getTagKey))
    const keepOthers = (known: string[]) => known.filter((key) => !keys.has(key))
    const keysOf = (isFailed: boolean) =>
      answered.filter((variant) => !!outcomes.get(variant) === isFailed).map(getTagKey)
    const failed = keysOf(true)
    return {
      ...row,
      isOpen: row.isOpen || failed.length > 0,
      completedSerials: [...keepOthers(row.completedSerials), ...keysOf(false)],
      failedSerials: [...keepOthers(row.failedSerials), ...failed],
    }
  })
