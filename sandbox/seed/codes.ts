import { readCalendarDay } from '@/utils/formatGs1Dates'
import type { Gs1Fields } from '../../src/constants/records'

// 952 is the prefix that the standard keeps for examples.
const COMPANY_PREFIX = '9521234'

const checkDigit = (digits: string) => {
  const sum = [...digits].reverse().reduce((total, digit, i) => total + Number(digit) * (i % 2 ? 1 : 3), 0)
  return (10 - (sum % 10)) % 10
}

/** The 14-digit GTIN of an item reference. */
export function gtin(reference: number) {
  const digits = `0${COMPANY_PREFIX}${String(reference).padStart(5, '0')}`
  return `${digits}${checkDigit(digits)}`
}

/** Kits bear a GTIN, since only a GS1 code carries the serial number that tells their instances apart. */
export const EMERGENCY_BAG = gtin(901)
export const AIRWAY_SET = gtin(902)

/** The EPC of one unit: SGTIN-96 with a company prefix of seven digits. */
export function sgtin96(code: string, serial: number) {
  const reference = code[0] + code.slice(8, -1)
  const fields: [value: number, bits: number][] = [
    [0x30, 8],
    [0, 3],
    [5, 3],
    [Number(COMPANY_PREFIX), 24],
    [Number(reference), 20],
    [serial, 38],
  ]
  const bits = fields.reduce((all, [value, length]) => (all << BigInt(length)) | BigInt(value), 0n)
  return bits.toString(16).toUpperCase()
}

/** The EPC of a thing with a code of our own: its letters and digits as they stand. */
export const textEpc = (code: string) => Buffer.from(code).toString('hex').toUpperCase().padEnd(24, '0')

/** The chip's own number. */
export const tidOf = (serial: number) => `E28011602000${(0x7a0000000000 + serial).toString(16).toUpperCase()}`

const sixDigits = (date: string) => date.slice(2, 10).replaceAll('-', '')

/** The code on a box: GTIN and expiry, then the batch or the serial number, which may be of any length. */
export function elementString(code: string, { expirationDate, serialNumber, batchNumber }: Gs1Fields) {
  const expires = expirationDate ? `17${sixDigits(expirationDate)}` : ''
  return `01${code}${expires}${serialNumber ? `21${serialNumber}` : `10${batchNumber}`}`
}

const HIBC_CHARACTERS = '0123456789ABCDEFGHIJKLMNOPQRSTUVWXYZ-. $/+%'

/** A health-industry code: product, expiry and batch; makers add three characters of their own to the batch. */
export function hibc(product: string, { expirationDate = '', batchNumber = '' }: Gs1Fields) {
  const text = `+H952${product}0/$$3${sixDigits(expirationDate)}${batchNumber}-01`
  const sum = [...text].reduce((total, character) => total + HIBC_CHARACTERS.indexOf(character), 0)
  return text + HIBC_CHARACTERS[sum % 43]
}

/** A calendar day, counted from the day the warehouse is opened. */
export const dayFrom = (now: number, days: number) => readCalendarDay(new Date(now + days * 86_400_000))!.toISOString()
