import type { Gs1Fields, ParsedCode, RfidRead, ScanSettings } from '@/constants'
import { getCodeSettings } from './codes/codeSettings'
import { parseEpc } from './codes/parseEpc'

/** A tag read and what its EPC says. */
export type RfidProduct = Pick<ParsedCode, 'inventoryId' | 'serialNumber' | 'gs1Fields'> & { rfid: string }

/** The reads that share one inventory id, with every distinct pair of EPC and TID. */
export interface RfidGroup {
  tag: string
  epc: string
  variants: Gs1Fields[]
}

/** The same text for reads of the same tag: neither its EPC nor its TID alone need be unique. */
export const getTagKey = ({ epc, tid }: Gs1Fields) => `${tid}\n${epc}`

/** The variants and those of `more` that are not among them; the very same list when there are none. */
export function addNewVariants(variants: Gs1Fields[], more: Gs1Fields[]) {
  const seen = new Set(variants.map(getTagKey))
  const fresh = more.filter((variant) => {
    const key = getTagKey(variant)
    return !seen.has(key) && seen.add(key)
  })
  return fresh.length ? [...variants, ...fresh] : variants
}

/** A read that cannot be decoded goes by its EPC. */
export function getProductsFromEpcs(reads: RfidRead[]): RfidProduct[] {
  const settings = getCodeSettings()
  return reads.map((read) => {
    try {
      return { rfid: read.data, ...parseEpc(read, settings) }
    } catch (error) {
      console.log('[getProductsFromEpcs]', error)
      return { rfid: read.data, inventoryId: read.data, gs1Fields: { epc: read.data, tid: read.tid } }
    }
  })
}

/** The tenant's pattern for the codes of the tags it works with; none while it is switched off. */
export const getRfidItemPattern = (settings?: ScanSettings) =>
  (settings?.enabled && settings.itemPatternRfid) || undefined

/** The tags that the tenant works with; all of them when there is no pattern, or a broken one. */
export function filterProducsWithTagValidationPattern(products: RfidProduct[], pattern?: string) {
  if (!pattern) return products
  try {
    const expression = new RegExp(pattern)
    return products.filter(({ inventoryId }) => expression.test(inventoryId))
  } catch (error) {
    console.log('[filterProducsWithTagValidationPattern]', error)
    return products
  }
}

export function getGroupedProducts(products: RfidProduct[]): RfidGroup[] {
  const groups = new Map<string, RfidGroup>()
  for (const { rfid, inventoryId, gs1Fields } of products) {
    const group = groups.get(inventoryId)
    if (group) group.variants.push(gs1Fields)
    else groups.set(inventoryId, { tag: inventoryId, epc: rfid ?? '', variants: [gs1Fields] })
  }
  return [...groups.values()].map((group) => ({ ...group, variants: addNewVariants([], group.variants) }))
}
