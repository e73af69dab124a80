import type { Gs1Fields, InventoryRecord, Variant } from '@/constants'
import { getIdentityKey, isItemUnique } from '@/scanning/itemIdentity'
import { firstUnit, isFound, isKept, isLooseEnd, isOpen, isScanOf, isTagged, type ScanEntry } from './scanEntry'
import { getVariantId } from './submission'

/** The scan list. Only the actions below change it. */
export interface ScanListState {
  /** Oldest first. */
  items: ScanEntry[]
  /**
   * Where the entry of a key stands, and the first entry of a tag. States that grow out of one another share these
   * maps, so that a scan does not copy them: what they say has to be checked, but what they lack is in none of them.
   */
  byKey: Map<string, number>
  byTag: Map<string, number>
}

export const initialInventoryState: ScanListState = { items: [], byKey: new Map(), byTag: new Map() }

type Scan = { tag: string; gs1: Gs1Fields }
/** What a request asked about. Another unit of the same tag, scanned while it was under way, has a request of its own. */
export type Asked = { tags: Set<string>; pairs: Set<string> }
type ItemAtLocation = {
  inventoryItem: InventoryRecord
  isMoveABProcess?: boolean
  locationQuantity?: number
  variantId?: string
}

export type ScanListAction =
  | { type: 'CLEAR_ALL' }
  | { type: 'REPLACE_ALL'; items: ScanEntry[] }
  | ({ type: 'ADD_PLACEHOLDER'; scanTime?: string } & Scan)
  | ({ type: 'ADD_VARIANT_FROM_SIBLING'; source: ScanEntry; scanTime?: string } & Scan)
  | ({ type: 'INCREMENT_VARIANT'; qty?: number } & Scan)
  | ({ type: 'SET_VARIANT_QUANTITY'; quantity: number } & Scan)
  | ({ type: 'MARK_FETCHED' | 'MARK_FETCHED_TOLERANCE_OK' } & Scan & ItemAtLocation)
  | ({ type: 'MARK_FETCHED_ACCEPT'; inventoryItem: InventoryRecord } & Scan)
  | ({ type: 'MARK_NOT_FOUND'; error?: string } & Scan)
  /** `heldBack`: entries that wait on for the user's decision. */
  | {
      type: 'MARK_FETCHED_BATCH_GOODSIN'
      tagToResult: Map<string, InventoryRecord | null>
      heldBack?: Set<ScanEntry>
    }
  | ({ type: 'MARK_FETCHED_BATCH_GOODSOUT'; asked: Asked } & Identification)
  | {
      type: 'MARK_FETCHED_PENDING_RESPONSE'
      pendingItems: ScanEntry[]
      response: (InventoryRecord | null | undefined)[]
    }
  | { type: 'MARK_NOT_FOUND_BY_TAGS'; asked: Asked; error?: string }
  | { type: 'RETRY_FAILED_LOOKUPS' }
  | { type: 'MARK_CREATED_BY_TAG'; tag: string; inventoryItem: InventoryRecord }
  | { type: 'RESET_FETCHED_FOR_REFETCH'; isNewLocation: boolean }
  | ({ type: 'REMOVE' } & Scan)
  | { type: 'REMOVE_BY_TAG'; tag: string }
  | { type: 'MANDATORY_FIELDS_CONFIRM'; index: number; data: ConfirmedFields; isSelectionMode: boolean }

/** What the service made of a batch of scans, by tag and by pair key. */
export interface Identification {
  tagToItem: Map<string, InventoryRecord>
  pairToVariant: Map<string, Variant | null>
  pairToError: Map<string, string>
  tagToError: Map<string, string>
}

/** What the mandatory-fields step gives back. */
export interface ConfirmedFields {
  gs1Fields?: Gs1Fields
  variantId?: string
  /** The one that the user picked. */
  variant?: Variant
  quantity?: number
}

/** The same for equal GS1 fields, whatever their order; empty ones don't count. */
export function pairKeyOf(tag = '', gs1: object = {}) {
  const fields = Object.entries(gs1).filter(([, value]) => value !== undefined && value !== null && value !== '')
  return `${tag}__${JSON.stringify(fields.sort(([one], [other]) => (one < other ? -1 : 1)))}`
}

export const pairOf = (entry: ScanEntry) => pairKeyOf(entry.tag, firstUnit(entry))

const waitsFor = (entry: ScanEntry, { tags, pairs }: Asked) =>
  !entry.isFetched && tags.has(entry.tag) && pairs.has(pairOf(entry))

const keyOf = (entry: ScanEntry) => getIdentityKey(entry.tag, firstUnit(entry))

function index({ byKey, byTag }: ScanListState, entry: ScanEntry, position: number) {
  byKey.set(keyOf(entry), position)
  if (!byTag.has(entry.tag)) byTag.set(entry.tag, position)
}

function listOf(items: ScanEntry[]): ScanListState {
  if (!items.length) return initialInventoryState
  const list: ScanListState = { items, byKey: new Map(), byTag: new Map() }
  for (const [position, entry] of items.entries()) index(list, entry, position)
  return list
}

function append(list: ScanListState, entry: ScanEntry): ScanListState {
  if (!list.items.length) return listOf([entry])
  index(list, entry, list.items.length)
  return { ...list, items: [...list.items, entry] }
}

function replaceAt(list: ScanListState, position: number, entry: ScanEntry): ScanListState {
  const items = [...list.items]
  items[position] = entry
  return { ...list, items }
}

/** The list with some entries changed, each into one of the same key. */
function change(state: ScanListState, toNext: (entry: ScanEntry) => ScanEntry): ScanListState {
  let isChanged = false
  const items = state.items.map((entry) => {
    const next = toNext(entry)
    isChanged ||= next !== entry
    return next
  })
  return isChanged ? { ...state, items } : state
}

function keep(state: ScanListState, isKept: (entry: ScanEntry) => boolean): ScanListState {
  const items = state.items.filter(isKept)
  return items.length === state.items.length ? state : listOf(items)
}

/** The position of the entry that a scan belongs to, or -1. */
function findIndexFor({ items, byKey }: ScanListState, { tag, gs1 }: Scan) {
  const position = byKey.get(getIdentityKey(tag, gs1))
  if (position === undefined) return -1
  const entry = items[position]
  return entry && isScanOf(entry, tag, gs1) ? position : items.findIndex((other) => isScanOf(other, tag, gs1))
}

/**
 * The same for an edit, which names its entry by that entry's very first unit. Entries that a scan cannot tell apart
 * stand side by side: they differ in their RFID tag, their variant, or a field of the tenant's own.
 */
function findIndexToEdit(state: ScanListState, scan: Scan) {
  const position = state.items.findIndex(({ tag, items }) => items[0] === scan.gs1 && tag === scan.tag)
  return position < 0 ? findIndexFor(state, scan) : position
}

export const findEntry = (state: ScanListState, tag: string, gs1: Gs1Fields): ScanEntry | undefined =>
  state.items[findIndexFor(state, { tag, gs1 })]

/** An entry of a tag whose item is known; what it says of the item serves every entry of the tag. */
export function findSibling({ items, byTag }: ScanListState, tag: string): ScanEntry | undefined {
  const entry = items[byTag.get(tag) ?? -1]
  return entry?.tag === tag && isFound(entry) ? entry : undefined
}

/** An asset counts once, however often its barcode was scanned before anybody knew that it is one. */
function countAssetOnce(entry: ScanEntry): ScanEntry {
  const items = entry.items.filter((unit, position) => !position || isTagged(unit))
  return items.length === entry.items.length ? entry : { ...entry, items, quantityChange: items.length }
}

/** The entry with the item's fields beneath its own. */
function withItem(inventoryItem: InventoryRecord | null | undefined, entry: ScanEntry): ScanEntry {
  // Of a reply to a save this says "saved"; of an entry it would say "moved".
  const { success, ...fields } = inventoryItem ?? ({} as Partial<InventoryRecord>)
  const { isLookupFailed, ...known } = fields.isAsset ? countAssetOnce(entry) : entry
  return { ...fields, ...known, isFetched: true, notFound: false } as ScanEntry
}

const asNotFound = (entry: ScanEntry, more?: Partial<ScanEntry>): ScanEntry => ({
  ...entry,
  isFetched: true,
  notFound: true,
  ...more,
})

const newEntry = ({ tag, gs1 }: Scan, scanTime = new Date().toISOString()) => ({
  tag,
  items: [gs1],
  quantityChange: 1,
  isUniqueItems: isItemUnique([gs1]),
  scanTime,
})

/** Another variant of an item that is known already. */
function fromSibling(source: ScanEntry, scan: Scan, scanTime?: string): ScanEntry {
  const { variantData, variantError, variantId, ...item } = source
  return { ...item, ...newEntry(scan, scanTime), isFetched: true, notFound: false }
}

function confirmFields(state: ScanListState, index: number, data: ConfirmedFields, isSelectionMode: boolean) {
  const entry = state.items[index]
  if (!entry) return state
  const { gs1Fields = {}, variantId = '', variant, quantity } = data
  const isListed = (other: ScanEntry) =>
    other !== entry && other.tag === entry.tag && firstUnit(other).serialNumber === gs1Fields.serialNumber
  if (gs1Fields.serialNumber && state.items.some(isListed)) return keep(state, (other) => other !== entry)
  const confirmed: ScanEntry = {
    ...entry,
    items: [gs1Fields],
    isUniqueItems: entry.isUniqueItems || isItemUnique([gs1Fields]),
    variantId,
    ...(isSelectionMode && quantity && { quantity }),
    // What is checked has to be what is booked.
    ...(variant && { variantData: variant, variantError: undefined }),
  }
  const isTwin = (other: ScanEntry) =>
    other !== entry &&
    isScanOf(other, entry.tag, gs1Fields) &&
    pairOf(other) === pairOf(confirmed) &&
    (!isSelectionMode || getVariantId(other) === getVariantId(confirmed))
  const twinIndex = state.items.findIndex(isTwin)
  const twin = state.items[twinIndex]
  if (!twin) return listOf(replaceAt(state, index, confirmed).items)
  const quantityChange = twin.quantityChange + entry.quantityChange
  const merged = replaceAt(state, twinIndex, { ...twin, items: [...twin.items, gs1Fields], quantityChange })
  return keep(merged, (other) => other !== entry)
}

export function inventoryReducer(state: ScanListState, action: ScanListAction): ScanListState {
  switch (action.type) {
    case 'CLEAR_ALL':
      return listOf(state.items.filter(isLooseEnd))

    case 'REPLACE_ALL':
      return listOf([...action.items])

    case 'ADD_PLACEHOLDER':
      return append(state, { ...newEntry(action, action.scanTime), isFetched: false })

    case 'ADD_VARIANT_FROM_SIBLING':
      return append(state, fromSibling(action.source, action, action.scanTime))

    case 'INCREMENT_VARIANT': {
      const index = findIndexFor(state, action)
      const entry = state.items[index]
      const { gs1, qty = 1 } = action
      // A unit with a serial number counts once, however often it is scanned.
      if (!entry || (gs1.serialNumber && firstUnit(entry).serialNumber === gs1.serialNumber)) return state
      return replaceAt(state, index, {
        ...entry,
        quantityChange: entry.quantityChange + qty,
        items: [...entry.items, gs1],
        isUniqueItems: entry.isUniqueItems || isItemUnique([gs1]),
      })
    }

    case 'SET_VARIANT_QUANTITY': {
      const index = findIndexToEdit(state, action)
      const entry = state.items[index]
      const quantityChange = Math.max(1, Math.floor(action.quantity))
      if (!entry || !isOpen(entry) || !Number.isFinite(quantityChange) || quantityChange === entry.quantityChange)
        return state
      return replaceAt(state, index, { ...entry, quantityChange })
    }

    case 'MARK_FETCHED':
    case 'MARK_FETCHED_TOLERANCE_OK': {
      const { type, tag, gs1, inventoryItem, isMoveABProcess, locationQuantity = 0, variantId } = action
      const pair = pairKeyOf(tag, gs1)
      return change(state, (entry) => {
        if (!isScanOf(entry, tag, gs1) || pairOf(entry) !== pair) return entry
        const isQuantityKept = type === 'MARK_FETCHED_TOLERANCE_OK' && isMoveABProcess && entry.isFetched
        const quantity = isMoveABProcess ? locationQuantity : inventoryItem.quantity
        return {
          ...withItem(inventoryItem, entry),
          ...(!isQuantityKept && { quantity }),
          ...(variantId !== undefined && { variantId }),
        }
      })
    }

    case 'MARK_FETCHED_ACCEPT': {
      const { tag, gs1, inventoryItem } = action
      return change(state, (entry) => (isScanOf(entry, tag, gs1) ? withItem(inventoryItem, entry) : entry))
    }

    case 'MARK_NOT_FOUND': {
      const index = findIndexToEdit(state, action)
      const entry = state.items[index]
      if (!entry) return state
      return replaceAt(state, index, asNotFound(entry, { notFoundError: action.error, isLookupFailed: undefined }))
    }

    case 'MARK_FETCHED_BATCH_GOODSIN':
      return change(state, (entry) => {
        const isWaiting = !entry.isFetched && !action.heldBack?.has(entry)
        const item = isWaiting ? action.tagToResult.get(entry.tag) : undefined
        if (item === undefined) return entry
        return item?._id ? withItem(item, entry) : asNotFound(entry)
      })

    case 'MARK_FETCHED_BATCH_GOODSOUT':
      return change(state, (entry) => {
        if (!waitsFor(entry, action.asked)) return entry
        const item = action.tagToItem.get(entry.tag)
        if (!item?._id) return asNotFound(entry, { notFoundError: action.tagToError.get(entry.tag) })
        const pair = pairOf(entry)
        return {
          ...withItem(item, entry),
          variantData: action.pairToVariant.get(pair),
          variantError: action.pairToError.get(pair),
        }
      })

    case 'MARK_FETCHED_PENDING_RESPONSE': {
      const answers = new Map(action.pendingItems.map((asked, position) => [keyOf(asked), action.response[position]]))
      return change(state, (entry) => {
        if (!isOpen(entry) || !answers.has(keyOf(entry))) return entry
        const item = answers.get(keyOf(entry)) ?? undefined
        return { ...withItem(item, entry), notFound: !item?._id }
      })
    }

    case 'MARK_NOT_FOUND_BY_TAGS':
      return change(state, (entry) =>
        waitsFor(entry, action.asked)
          ? asNotFound(entry, { isLookupFailed: true, notFoundError: action.error })
          : entry,
      )

    case 'RETRY_FAILED_LOOKUPS':
      return change(state, (entry) => {
        if (!entry.isLookupFailed) return entry
        const { isLookupFailed, notFound, notFoundError, ...scanned } = entry
        return { ...scanned, isFetched: false } as ScanEntry
      })

    case 'MARK_CREATED_BY_TAG':
      return change(state, (entry) => {
        if (entry.tag !== action.tag) return entry
        const { notFoundError, ...known } = withItem(action.inventoryItem, entry)
        return known as ScanEntry
      })

    case 'RESET_FETCHED_FOR_REFETCH':
      return change(state, (entry) => {
        if (entry.notFound || !isOpen(entry)) return entry
        // A variant is the stock at one place: its id would take the goods from the old one.
        const { variantId, variantData, variantError, ...unplaced } = entry
        return { ...(action.isNewLocation ? unplaced : entry), isFetched: false } as ScanEntry
      })

    case 'REMOVE': {
      const removed = state.items[findIndexToEdit(state, action)]
      return keep(state, (entry) => entry !== removed || isKept(entry))
    }

    case 'REMOVE_BY_TAG':
      return keep(state, (entry) => isKept(entry) || entry.tag !== action.tag)

    case 'MANDATORY_FIELDS_CONFIRM':
      return confirmFields(state, action.index, action.data, action.isSelectionMode)

    default:
      return state
  }
}
