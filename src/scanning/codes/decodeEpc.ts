const HEADER = 0x30
const SERIAL_BITS = 38

/** By partition: bits and digits of the company prefix, then of the item reference with its indicator digit. */
const PARTITIONS = [
  [40, 12, 4, 1],
  [37, 11, 7, 2],
  [34, 10, 10, 3],
  [30, 9, 14, 4],
  [27, 8, 17, 5],
  [24, 7, 20, 6],
  [20, 6, 24, 7],
] as const

/** The SGTIN-96 EPC of a 14-digit GTIN and a decimal serial number; nothing for codes that have none. */
export function decodeEpc(gtin: string, serial: string | number, filter = 1, partition = 6): string | undefined {
  const layout = PARTITIONS[partition]
  if (!layout || !/^\d{14}$/.test(gtin) || !/^\d+$/.test(String(serial))) return undefined
  const [companyBits, companyDigits, referenceBits] = layout
  const company = gtin.slice(1, 1 + companyDigits)
  const reference = gtin[0] + gtin.slice(1 + companyDigits, -1)
  if (BigInt(serial) >> BigInt(SERIAL_BITS)) return undefined
  let bits = BigInt((HEADER << 6) | (filter << 3) | partition)
  bits = (bits << BigInt(companyBits)) | BigInt(company)
  bits = (bits << BigInt(referenceBits)) | BigInt(reference)
  bits = (bits << BigInt(SERIAL_BITS)) | BigInt(serial)
  return bits.toString(16).toUpperCase()
}

/** Of any GS1 key: the weights count from its end. */
export function getCheckDigit(digits: string) {
  let sum = 0
  for (let i = 0; i < digits.length; i++) sum += Number(digits[i]) * ((digits.length - i) % 2 ? 3 : 1)
  return (10 - (sum % 10)) % 10
}

/**
 * GTIN and serial number of an SGTIN-96 EPC; nothing for other tags. Nearly all tags are of this kind and a pallet
 * brings two thousand at once, so this does without big integers: each piece read stays below 2^53.
 */
export function readSgtin96(epc: string) {
  if (!/^30[0-9A-F]{22}/i.test(epc)) return undefined
  const layout = PARTITIONS[(Number.parseInt(epc.slice(2, 4), 16) >> 2) & 7]
  if (!layout) return undefined
  const [, companyDigits, referenceBits, referenceDigits] = layout
  const item = Math.floor(Number.parseInt(epc.slice(3, 15), 16) / 4) % 2 ** 44
  const company = String(Math.floor(item / 2 ** referenceBits)).padStart(companyDigits, '0')
  const reference = String(item % 2 ** referenceBits).padStart(referenceDigits, '0')
  if (company.length > companyDigits || reference.length > referenceDigits) return undefined
  const digits = reference[0] + company + reference.slice(1)
  return {
    gtin: digits + getCheckDigit(digits),
    serial: String(Number.parseInt(epc.slice(14, 24), 16) % 2 ** SERIAL_BITS),
  }
}
