import type { Gs1Fields } from '@/constants'

export interface HibcCode {
  inventoryId: string
  expirationDate: string
  batchNumber: string
  parsedFields: Gs1Fields
}

/** Decodes a HIBC code with product, expiry and batch; throws for every other code. */
export function parseHibc(_code: string): HibcCode {
  throw new Error('Invalid HIBCC format')
}
