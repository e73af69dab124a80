// Health-industry bar codes after the HIBCC Supplier Labeling Standard.

import { getFullYear } from '@/utils/formatGs1Dates'

export interface HibcDecodeResult {
  barcode: unknown
  type?: number
  labelerId?: string
  product?: string
  uom?: number
  check?: string
  link?: string
  date?: Date
  batch?: string
  serial?: string
  quantity?: number
  error?: number
}

const errors = {
  BarcodeNotAString: 1,
  EmptyBarcode: 2,
  BarcodeNotHIBC: 3,
  InvalidBarcode: 4,
  InvalidDate: 5,
  EmptyCheckCharacter: 6,
  EmptyLinkCharacter: 7,
  InvalidQuantity: 8,
  InvalidLine1: 9,
}
const type = { Concatenated: 1, Line1: 2, Line2: 3 }

type Line = Omit<HibcDecodeResult, 'barcode'>

/** Flag digit to the date that follows. Under 0 and 1 the flag is the first digit of the month itself. */
const DATE_FORMATS = ['MMYY', 'MMYY', 'MMDDYY', 'YYMMDD', 'YYMMDDHH', 'YYJJJ', 'YYJJJHH']

/** A local date, invalid when the calendar has no such day. The day of the year is written JJJ. */
function readDate(text: string, format: string) {
  const part = (name: string, otherwise: number) => {
    const start = format.indexOf(name)
    return start < 0 ? otherwise : Number(text.slice(start, start + name.length))
  }
  const year = getFullYear(part('YY', Number.NaN))
  const month = part('MM', 1)
  const day = part('DD', part('JJJ', 1))
  const date = new Date(year, month - 1, day, part('HH', 0))
  const exists = format.includes('JJJ')
    ? day > 0 && date.getFullYear() === year
    : date.getMonth() === month - 1 && date.getDate() === day
  return exists ? date : new Date(Number.NaN)
}

function readPrimary(lineType: number, text: string): Line {
  const line: Line = { type: lineType }
  if (text.length < 4) return { ...line, error: errors.InvalidLine1 }
  line.labelerId = text.slice(0, 4)
  let rest = text.slice(4)
  if (rest && lineType === type.Line1) {
    line.check = rest.slice(-1)
    rest = rest.slice(0, -1)
  }
  if (!rest) return { ...line, error: errors.InvalidLine1 }
  line.uom = Number.parseInt(rest.slice(-1), 10)
  if (rest.length === 1) return { ...line, error: errors.InvalidLine1 }
  return { ...line, product: rest.slice(0, -1) }
}

/** Quantity, batch or serial number, link and check character. */
function readUnit(lineType: number, text: string, member: 'batch' | 'serial'): Line {
  if (!text) return { error: errors.EmptyCheckCharacter }
  const line: Line = { batch: text }
  let rest = text
  const quantityLength = { 8: 2, 9: 5 }[text[0]!]
  if (quantityLength) {
    const quantity = text.slice(1, 1 + quantityLength)
    if (/^\d/.test(quantity)) line.quantity = Number.parseInt(quantity, 10)
    else line.error = errors.InvalidQuantity
    rest = text.slice(1 + quantityLength)
  }
  // A code cut short may end with its quantity.
  if (rest) line.check = rest.slice(-1)
  rest = rest.slice(0, -1)
  if (lineType === type.Line2) {
    if (!rest) return { ...line, error: errors.EmptyLinkCharacter }
    line.link = rest.slice(-1)
    rest = rest.slice(0, -1)
  }
  return { ...line, [member]: rest }
}

/** Takes the date off the start of the batch or serial number. */
function takeDate(line: Line, member: 'batch' | 'serial'): Line {
  const text = line[member]
  if (!text) return line
  if (!/^\d/.test(text)) return { ...line, error: errors.InvalidDate }
  const flag = Number(text[0])
  if (flag === 7) return { ...line, [member]: text.slice(1) }
  const format = DATE_FORMATS[flag]
  if (!format) return line
  const dated = flag < 2 ? text : text.slice(1)
  if (dated.length < format.length) return { ...line, error: errors.InvalidDate }
  return { ...line, date: readDate(dated, format), [member]: dated.slice(format.length) }
}

function readSecondary(lineType: number, text: string): Line {
  const withType = (line: Line): Line => ({ ...line, type: lineType })
  if (/^\d/.test(text)) {
    if (text.length < 5) return withType({ error: errors.InvalidDate })
    return withType({ date: readDate(text, 'YYJJJ'), ...readUnit(lineType, text.slice(5), 'batch') })
  }
  if (/^\$\d./s.test(text)) return withType(readUnit(lineType, text.slice(1), 'batch'))
  if (/^\$\+\d./s.test(text)) return withType(readUnit(lineType, text.slice(2), 'serial'))
  if (/^\$\$\d./s.test(text)) {
    const line = readUnit(lineType, text.slice(2), 'batch')
    return withType(line.error ? line : takeDate(line, 'batch'))
  }
  if (/^\$\$\+./s.test(text)) return withType(takeDate(readUnit(lineType, text.slice(3), 'serial'), 'serial'))
  return withType({ error: errors.InvalidBarcode })
}

/** Never throws: what is wrong with a code stands in `error`, beside the members read so far. */
function decode(barcode: unknown): HibcDecodeResult {
  if (typeof barcode !== 'string') return { barcode, error: errors.BarcodeNotAString }
  // Code 39 frames its codes with asterisks.
  const code = barcode.replace(/^\*/, '').replace(/\*$/, '')
  if (!code) return { barcode, error: errors.EmptyBarcode }
  if (code[0] !== '+') return { barcode, error: errors.BarcodeNotHIBC }
  const body = code.slice(1)
  if (body.length < 4) return { barcode, error: errors.InvalidBarcode }
  // Link and check character may be a slash themselves.
  const ending = body.slice(-2)
  const [first = '', second, ...more] = body.slice(0, -2).split('/')
  if (more.length) return { barcode, error: errors.InvalidBarcode }
  if (second === undefined) {
    const line = /^[A-Za-z]/.test(first)
      ? readPrimary(type.Line1, first + ending)
      : readSecondary(type.Line2, first + ending)
    return { barcode, ...line }
  }
  return {
    barcode,
    ...readPrimary(type.Concatenated, first),
    ...readSecondary(type.Concatenated, second + ending),
  }
}

/** Whether a secondary line belongs to a primary one. */
const isMatch = (primary: HibcDecodeResult, secondary: HibcDecodeResult) =>
  primary.type === type.Line1 && secondary.type === type.Line2 && primary.check === secondary.link

export const HibcDecoder = { decode, isMatch, errors, type }
