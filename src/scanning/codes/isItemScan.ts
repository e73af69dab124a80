import { type CodeSettings, getCodeSettings } from './codeSettings'
import { decodeBarcode, dropVersion, parseScanInput } from './decodeBarcode'
import { readXhex } from './hexToAscii'
import { parseEpc } from './parseEpc'

/** Hexadecimal digits of the shortest EPC. A shorter code read as one could turn a location's name into an item's tag. */
const EPC_LENGTH = 24

function* readTags(scanned: string, settings: CodeSettings) {
  const text = readXhex(scanned)
  yield scanned
  yield text
  yield dropVersion(scanned, text, settings)
  // The two differ where a tenant has GS1 and HIBC, and screens decode by either.
  yield decodeBarcode(text, scanned, settings).code
  yield parseScanInput(text, settings).code
  if (text.length >= EPC_LENGTH) yield parseEpc({ data: text }, settings).inventoryId
  yield* text.split(/[,;]/) // the user may have chosen one of several values
}

/**
 * Whether a code read where a location is asked for is that of an item which `isItemTag` knows, in any form in which its
 * label or tag can give it.
 */
export function isItemScan(scanned: string, isItemTag: (tag: string) => boolean, settings = getCodeSettings()) {
  for (const tag of readTags(scanned, settings)) if (tag && isItemTag(tag)) return true
  return false
}
