import tds from 'epc-tds'
import type { ParsedCode, RfidRead } from '@/constants'
import { type CodeSettings, getCodeSettings } from './codeSettings'
import { getCheckDigit, readSgtin96 } from './decodeEpc'
import { hex_to_ascii, onlyLettersAndNumbers } from './hexToAscii'

/** These customers' tags carry a decimal number behind the prefix; its last three digits are trading information. */
const NUMBER_PREFIXES = ['2704', 'QVRA']

/** Decimal digits of a hexadecimal text of any length; nothing for other texts. */
const hexToDecimal = (hex: string) => (/^[0-9A-F]*$/i.test(hex) ? BigInt(`0x${hex || 0}`).toString() : undefined)

/** A GDTI, SGLN, GRAI or SGCN in partition 0, where the company prefix fills the whole key. */
const KEY_WITHOUT_REFERENCE = /^(2C|3E|32|39|33|37|3F)[02468ACE][0-3]/i

/** The decoder writes a reference of no digits as "0", and works the check digit out with it. */
function mendKey(epc: string, code: string) {
  if (!KEY_WITHOUT_REFERENCE.test(epc)) return code
  const prefix = code.slice(0, 12)
  return prefix + getCheckDigit(prefix) + code.slice(14)
}

/** The code and serial number that a tag carries after the EPC Tag Data Standard; throws when it follows none. */
function readStandardTag(epc: string) {
  if (epc.startsWith('30')) {
    const sgtin = readSgtin96(epc)
    if (!sgtin) throw new Error(`Malformed SGTIN: ${epc}`)
    return { code: sgtin.gtin, serial: sgtin.serial }
  }
  const identity = tds.valueOf(epc)
  // The decoder would fill up a tag that was read in part with zeros.
  if (!/^[0-9A-F]+$/i.test(epc) || epc.length * 4 < identity.getTotalBits()) throw new Error(`Malformed EPC: ${epc}`)
  const serial = 'getSerial' in identity ? String(identity.getSerial()) : undefined
  return { code: mendKey(epc, identity.toBarcode()), serial }
}

/** Decodes one tag read. For many at once, get the settings first and hand them in. Throws for a read without EPC. */
export function parseEpc(
  { data: epc, tid }: Pick<RfidRead, 'data' | 'tid'>,
  settings: CodeSettings = getCodeSettings(),
): ParsedCode {
  if (!epc) throw new Error('A tag read without EPC')
  const orRaw = (text: string) => (onlyLettersAndNumbers(text) ? text : epc)

  if (NUMBER_PREFIXES.includes(epc.slice(0, 4))) {
    const digits = hexToDecimal(epc.slice(4))
    return {
      inventoryId: digits === undefined ? epc : digits.slice(0, -3),
      gs1Fields: { epc, tid, tradingInformation: digits?.slice(-3) },
    }
  }
  if (settings.isGs1) {
    try {
      const { code, serial } = readStandardTag(epc)
      return { inventoryId: orRaw(code), serialNumber: serial, gs1Fields: { epc, tid, serialNumber: serial } }
    } catch (error) {
      console.log('[parseEpc] Error', error)
    }
  }
  return { inventoryId: orRaw(hex_to_ascii(epc)), gs1Fields: { epc, tid } }
}
