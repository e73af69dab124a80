import { MAX_TYPED_QUANTITY } from '@/Components/BatchList/useBatchList'
import type { Gs1Fields } from '@/constants'
import type { DetailedItem } from '@/scanning/productDetails'
import type { CountedItems } from '@/services/readings/posts'

/** A counted code. It has no item when the inventory knows none, or could not be asked. */
export interface StockCheckScanEntry extends Partial<DetailedItem> {
  tag: string
  /** one for each counted unit */
  products: Gs1Fields[]
}

type Entries = StockCheckScanEntry[]

const MAX_NUMBERED = 2 ** 32 - 2

/** Codes that are small plain numbers stand first, in rising order; all others follow as they came. */
const rankOf = (tag: string) => (/^(0|[1-9]\d*)$/.test(tag) && Number(tag) <= MAX_NUMBERED ? Number(tag) : Infinity)

/** Counts one scan. What an earlier look-up found stays when this one found nothing. */
export function updateScannedItemsList(entries: Entries, tag: string, fields: Gs1Fields, found?: DetailedItem) {
  if (entries.some((entry) => entry.tag === tag)) {
    return entries.map((entry) =>
      entry.tag === tag ? { ...entry, ...found, products: [...entry.products, fields] } : entry,
    )
  }
  const rank = rankOf(tag)
  const next = rank === Infinity ? -1 : entries.findIndex((entry) => rankOf(entry.tag) > rank)
  const place = next < 0 ? entries.length : next
  return [...entries.slice(0, place), { tag, ...found, products: [fields] }, ...entries.slice(place)]
}

/** Typed units have no fields. An empty text is 0; what is no quantity changes nothing. */
export function setTypedQuantity(entries: Entries, tag: string, text: string, keepsDetails = true) {
  if (!/^\d*$/.test(text) || Number(text) > MAX_TYPED_QUANTITY) return entries
  const products = new Array<Gs1Fields>(Number(text)).fill({})
  return entries.map((entry) =>
    entry.tag === tag ? { ...entry, products, productDetails: keepsDetails ? entry.productDetails : undefined } : entry,
  )
}

export const setItems = (entries: Entries, items: Map<string, Partial<DetailedItem>>) =>
  entries.map((entry) => (items.has(entry.tag) ? { ...entry, ...items.get(entry.tag) } : entry))

export const toStockCheckItems = (entries: Entries): CountedItems =>
  entries.map(({ tag, item, products }) => ({ tag, itemId: item?._id, products }))
