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

/** What a decoder makes of a code; nothing when it refuses. */
function attempt(decode: () => DecodedBarcode) {
  try {
    return decode()
  } catch (error) {
    console.log('[decodeBarcode]', error)
    return undefined
  }
}

const readGs1 = (barcode: string, settings: CodeSettings) =>
  settings.isGs1
    ? attempt(() => {
        const { inventoryId, gs1Fields } = parseSgtin(barcode, settings)
        return { code: inventoryId, gs1Fields }
      })
    : undefined

const readHibc = (barcode: string, settings: CodeSettings) =>
  settings.isHibc
    ? attempt(() => {
        const { inventoryId, parsedFields } = parseHibc(barcode)
        return { code: inventoryId, gs1Fields: parsedFields }
      })
    : undefined

/**
 * Decodes by the kinds of code that the tenant enables; HIBC wins over GS1. What neither reads stays as it is.
 * `scanned` is the code as it came, where `code` has been through another step already: HIBC reads that.
 */
export const decodeBarcode = (code: string, scanned = code, settings: CodeSettings = getCodeSettings()) =>
  readHibc(scanned, settings) ?? readGs1(code, settings) ?? { code, gs1Fields: {} }

/** The same the other way round: HIBC counts only where GS1 is off or fails. */
export const parseScanInput = (code: string, settings: CodeSettings = getCodeSettings()) =>
  readGs1(code, settings) ?? readHibc(code, settings) ?? { code, gs1Fields: {} }

/** GS1 alone, for a tenant who has it. What it cannot read stays as it is. */
export const decodeGs1 = (code: string, settings: CodeSettings = getCodeSettings()): DecodedBarcode =>
  readGs1(code, settings) ?? { code, gs1Fields: {} }
