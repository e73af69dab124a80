import type { ParsedCode } from '@/constants'

/** The `plome` tenant's own code grammar. */
export function parsePlomeCode(code: string): ParsedCode {
  return { inventoryId: code, gs1Fields: {} }
}
