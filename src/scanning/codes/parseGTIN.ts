/*
 * Splits a scanned code into GS1 elements, requires one that names an item, and only then copies
 * the elements it knows into fields; the others are dropped.
 */
import type { Gs1Fields, ParsedCode } from '@/constants'
import { formatScannedDay } from '@/utils/formatGs1Dates'
import { type Gs1Element, readElementString } from './readElementString'

const GTIN = /^\d{14}$/
const GIAI = /^[!"%&'()*+,\-./0-9:;<=>?A-Z_a-z]{1,30}$/

const namesItem = ({ ai, data }: Gs1Element) => (ai === '01' && GTIN.test(data)) || (ai === '8004' && GIAI.test(data))

/** Reads a GS1 element string. A code that is none, or names no item, comes back as it is. Never fails. */
export function parseGTIN(code: string): ParsedCode {
  const unknown: ParsedCode = { inventoryId: code, gs1Fields: {} }
  let elements: Gs1Element[]
  try {
    // Only the parser sees the trimmed text; a code handed back keeps its spaces.
    elements = readElementString(code.trim())
  } catch {
    return unknown
  }
  // A plain code can happen to parse: "101234" reads as batch "1234", but as it names no item it
  // comes back whole.
  if (!elements.some(namesItem)) return unknown

  let inventoryId = code
  const gs1Fields: Gs1Fields = {}
  for (const { ai, data } of elements) {
    if (ai === '01' || ai === '8004') inventoryId = data
    else if (ai === '10') gs1Fields.batchNumber = data
    else if (ai === '11') gs1Fields.productionDate = formatScannedDay(data) || undefined
    else if (ai === '17') gs1Fields.expirationDate = data
    else if (ai === '21') gs1Fields.serialNumber = data
    else if (ai === '91') gs1Fields.companyInformation = data
    else if (ai === '92') gs1Fields.companyInformation92 = data
  }
  const { serialNumber, expirationDate, batchNumber } = gs1Fields
  return { inventoryId, serialNumber, expirationDate, batchNumber, gs1Fields }
}
