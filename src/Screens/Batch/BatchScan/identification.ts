import type { IdentifyRequestItem } from '@/api/inventory'
import type { Gs1Fields, IdentifyResponse, InventoryRecord, Variant } from '@/constants'
import { type Identification, pairKeyOf } from './scanList'

/** A scan that waits to be looked up. */
export interface QueuedScan {
  tag: string
  parsedGs1Fields: Gs1Fields
}

/** An item, with the variant that the scanned fields name when there is one. */
type IdentifiedItem = InventoryRecord & { variantData?: Variant | null; variantError?: string }

export const toIdentifyRequest = ({ tag, parsedGs1Fields }: QueuedScan, locationName: string): IdentifyRequestItem => ({
  tag,
  filters: { ...parsedGs1Fields, ...(locationName && { location: locationName }) },
  exactMatch: true,
})

/** Elements answer the tags by their own tag, or by position where they carry none. */
export function readItemsByTag(tags: string[], reply: (InventoryRecord | null)[]) {
  const tagToResult = new Map<string, InventoryRecord | null>(tags.map((tag) => [tag, null]))
  reply.forEach((item, position) => {
    const tag = item?.tag || tags[position]
    if (item && tag) tagToResult.set(tag, item)
  })
  return tagToResult
}

/** The key by which an entry finds the answer to its scan: the location was only the question's. */
function answerKey(tag: string, filters: object = {}) {
  const { location, ...gs1 } = filters as { location?: string }
  return pairKeyOf(tag, gs1)
}

export function readIdentification({ results = [], errors = [] }: Partial<IdentifyResponse>): Identification {
  const found: Identification = {
    tagToItem: new Map(),
    pairToVariant: new Map(),
    pairToError: new Map(),
    tagToError: new Map(),
  }
  for (const { tag, inventoryItem, products = [] } of results) {
    if (tag) found.tagToItem.set(tag, inventoryItem)
    for (const { request, response } of products)
      found.pairToVariant.set(answerKey(tag, request?.filters), response ?? null)
  }
  for (const { tag, filters, inventoryItem, error } of errors) {
    if (!inventoryItem) {
      if (error) found.tagToError.set(tag, error)
      continue
    }
    const pair = answerKey(tag, filters)
    if (!found.tagToItem.has(tag)) found.tagToItem.set(tag, inventoryItem)
    found.pairToVariant.set(pair, null)
    if (error) found.pairToError.set(pair, error)
  }
  return found
}

/** The answer to a single scan. */
export function readIdentifiedItem({ results, errors }: Partial<IdentifyResponse>): IdentifiedItem | undefined {
  const result = results?.[0]
  if (result?.inventoryItem?._id) return { ...result.inventoryItem, variantData: result.products?.[0]?.response }
  const { inventoryItem, error } = errors?.[0] ?? {}
  return inventoryItem?._id ? { ...inventoryItem, variantData: null, variantError: error } : undefined
}
