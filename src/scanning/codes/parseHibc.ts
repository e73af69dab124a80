import { type Gs1Fields } from '@/constants'
import { formatDate } from '@/utils/formatDate'
import { HibcDecoder } from './HibcDecoder'

interface HibcCode {
  inventoryId: string
  expirationDate: string // "YYMMDD"; empty for a day that does not exist
  batchNumber: string
  parsedFields: Gs1Fields
}

/** Decodes a HIBC code that holds product, expiry and batch; throws for every other code. */
export function parseHibc(code: string): HibcCode {
  const { product, date, batch } = HibcDecoder.decode(code)
  if (!product || !date || !batch) throw new Error('Invalid HIBCC format')
  const expirationDate = formatDate(date, 'YYMMDD')
  // The services know the batch without its last three characters.
  const batchNumber = batch.slice(0, -3)
  return { inventoryId: product, expirationDate, batchNumber, parsedFields: { expirationDate, batchNumber } }
}
