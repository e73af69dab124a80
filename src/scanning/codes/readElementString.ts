export interface Gs1Element {
  ai: string
  data: string
}

export const GROUP_SEPARATOR = String.fromCharCode(29)

// The application identifiers of the GS1 General Specifications by the length of their data: "18" is exactly 18
// characters, "-20" is 1 to 20. "n" stands for the place of the decimal point, "a..b" for a range.
const LENGTHS: Record<string, string> = {
  32: '8042',
  18: '00 8006 8017 8018 8026',
  17: '402',
  15: '8040..8041',
  14: '01..03 8001',
  13: '410..417 7001',
  12: '7251',
  10: '7003 4324..4325',
  8: '7250',
  6: '11..13 15..17 310n..316n 320n..337n 340n..357n 360n..369n 395n 4326 7006 8005',
  4: '394n 7040 8111',
  3: '422 424 426 7258',
  2: '20 4307 4317 7241',
  1: '4321..4323 7252',
  '-90': '91..99 7256 8030',
  '-70': '4302..4306 4312..4316 7257 8110 8112 8200',
  '-50': '8009',
  '-40': '7253..7254 7259',
  '-35': '4300..4301 4310..4311 4320',
  '-34': '8007',
  '-30': '240..241 250..251 253 400..401 403 4308 4319 7002 7023 7030..7039 7230..7239 8003..8004 8010 90',
  '-28': '235',
  '-25': '255 7242 8013..8014 8020',
  '-20': '10 21..22 243 254 420 4309 4318 7020..7022 710..717 7240 8002 8012 8043',
  '-18': '391n 393n',
  '-15': '390n 392n 423 425',
  '-12': '421 7005 7007 8008 8011',
  '-10': '7009 7011 7255 8019',
  '-8': '30 37',
  '-7': '4330..4333',
  '-6': '242',
  '-4': '7004 7041',
  '-3': '427 7008',
  '-2': '7010',
}

/** Of the identifiers with a fixed length, the only ones whose data are not digits. */
const FIXED_TEXTS = ['4307', '4317', '7040', '7258']

interface Format {
  aiLength: number
  isFixed: boolean
  length: number
}

const formats = new Map<string, Format>()
for (const [length, identifiers] of Object.entries(LENGTHS)) {
  for (const range of identifiers.split(' ')) {
    const [first = '', last = first] = range.split('..')
    const digits = first.replace('n', '')
    const format = { aiLength: first.length, isFixed: length[0] !== '-', length: Math.abs(Number(length)) }
    for (let ai = Number(digits); ai <= Number(last.replace('n', '')); ai++)
      formats.set(String(ai).padStart(digits.length, '0'), format)
  }
}

const formatAt = (text: string) =>
  formats.get(text.slice(0, 2)) ?? formats.get(text.slice(0, 3)) ?? formats.get(text.slice(0, 4))

/**
 * The elements of a GS1 element string, in order, with or without a symbology identifier. Throws for an unknown
 * identifier or data of the wrong length, so for nearly every code that is no element string.
 */
export function readElementString(code: string): Gs1Element[] {
  let rest = code.replace(/^\](C1|e[012]|d2|Q3)/, '')
  const elements: Gs1Element[] = []
  // Some scanners report the mark at the start of a GS1 symbol as a separator; one may follow any element too.
  while (rest.startsWith(GROUP_SEPARATOR)) rest = rest.slice(1)
  while (rest) {
    const format = formatAt(rest)
    if (!format) throw new Error(`Unknown application identifier: ${rest.slice(0, 4)}`)
    const start = format.aiLength
    const separator = rest.indexOf(GROUP_SEPARATOR)
    const elementEnd = separator < 0 ? rest.length : separator
    const end = format.isFixed ? start + format.length : elementEnd
    const ai = rest.slice(0, start)
    const data = rest.slice(start, end)
    const isNumeric = format.isFixed && !FIXED_TEXTS.includes(ai)
    if (end > elementEnd || !data || data.length > format.length || !/^\d+$/.test(isNumeric ? ai + data : ai))
      throw new Error(`Malformed element: ${ai}`)
    elements.push({ ai, data })
    rest = rest.slice(end)
    while (rest.startsWith(GROUP_SEPARATOR)) rest = rest.slice(1)
  }
  return elements
}
