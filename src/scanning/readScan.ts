// The usual orders of the steps. A screen with another order puts them together itself: `decodeXhex`, `chooseValue`,
// `decodeGs1` (GS1 alone), `decodeBarcode` (HIBC before GS1), `parseScanInput` (GS1 before HIBC), `dropVersion`.

import { chooseValue } from './chooseValue'
import { type DecodedBarcode, decodeBarcode, dropVersion } from './codes/decodeBarcode'
import { decodeXhex } from './codes/hexToAscii'

/** A hardware scan through every decoder that the tenant has: "XHEX", GS1, HIBC, and the version dropped. */
export async function decodeScan(scanned: string): Promise<DecodedBarcode> {
  const { code, gs1Fields } = decodeBarcode(await decodeXhex(scanned), scanned)
  return { code: dropVersion(scanned, code), gs1Fields }
}

/** The same, after the choice among several values; nothing when the user closes that. */
export async function chooseAndDecodeScan(scanned: string) {
  const text = await decodeXhex(scanned)
  const value = await chooseValue(text)
  return value === undefined ? undefined : decodeScan(value === text ? scanned : value)
}
