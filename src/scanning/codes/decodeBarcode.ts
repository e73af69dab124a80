import type { Gs1Fields } from '@/constants'
import { type CodeSettings, getCodeSettings } from './codeSettings'
import { parseHibc } from './parseHibc'
import { parseSgtin } from './parseSgtin'

/** A scanned code of this length carries a version in its last three characters for the `isQvra` customer. */
export const QVRA_BARCODE_WITH_VERSION_LENGTH = 19

export interface DecodedBarcode {
  /** The code to go on with: the item's id where a decoder found one. */
  code: string
  gs1Fields: Gs1Fields
}

/** For the `isQvra` customer, the code without its version; `code` for everybody else. */
export const dropVersion = (scanned: string, code = scanned, { isQvra }: CodeSettings = getCodeSettings()) =>
  isQvra && scanned.length === QVRA_BARCODE_WITH_VERSION_LENGTH ? scanned.slice(0, -3) : code

/**
 * GS1, then HIBC, each when the tenant enables it; HIBC wins when both accept the code. What neither accepts stays as
 * it is. `scanned` is the code as it came, where `code` has been through another step already: HIBC reads that.
 */
export function decodeBarcode(
  code: string,
  scanned = code,
  settings: CodeSettings = getCodeSettings(),
): DecodedBarcode {
  let decoded: DecodedBarcode = { code, gs1Fields: {} }
  if (settings.isGs1) {
    try {
      const { inventoryId, gs1Fields } = parseSgtin(code, settings)
      decoded = { code: inventoryId, gs1Fields }
    } catch (error) {
      console.log('[decodeBarcode] GS1', error)
    }
  }
  if (settings.isHibc) {
    try {
      const { inventoryId, parsedFields } = parseHibc(scanned)
      decoded = { code: inventoryId, gs1Fields: parsedFields }
    } catch (error) {
      console.log('[decodeBarcode] HIBC', error)
    }
  }
  return decoded
}
