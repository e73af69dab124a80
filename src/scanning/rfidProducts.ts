import type { Gs1Fields, ParsedCode, RfidRead } from '@/constants'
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
  const seen = new Set<string>()
  for (const { rfid, inventoryId, gs1Fields } of products) {
    const key = `${inventoryId}\n${gs1Fields.tid}\n${gs1Fields.epc}`
    if (seen.has(key)) continue
    seen.add(key)
    const group = groups.get(inventoryId)
    if (group) group.variants.push(gs1Fields)
    else groups.set(inventoryId, { tag: inventoryId, epc: rfid, variants: [gs1Fields] })
  }
  return [...groups.values()]
}
