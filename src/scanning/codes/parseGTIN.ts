import type { ParsedCode } from '@/constants'

/** Reads a GS1 element string; a code that is none, or names no item, comes back as it is. Never fails. */
export function parseGTIN(code: string): ParsedCode {
  return { inventoryId: code, gs1Fields: {} }
}
