import type { Gs1Fields, ParsedCode } from '@/constants'
import { readXhex } from './hexToAscii'
import { GROUP_SEPARATOR } from './readElementString'

const TAB = '\t'

// The first prefix that fits a field wins.
const TAB_FIELDS: [prefix: string, member: keyof Gs1Fields | 'inventoryId'][] = [
  ['90', 'tradingInformation'],
  ['91', 'companyInformation'],
  ['7003', 'expirationDateTime'],
  ['92', 'companyInformation92'],
  ['93', 'companyInformation93'],
  ['94', 'companyInformation94'],
  ['95', 'companyInformation95'],
  ['17', 'expirationDate'],
  ['01', 'inventoryId'],
  ['11', 'cookDate'],
]
const IDENTIFIERS = ['10', '11', '17', '21', '90', '91', '92', '93', '94', '95', '7003']

type PlomeFields = Gs1Fields & { inventoryId: string }

const failure = () => new Error('Invalid GTIN format')

function readTabFields(code: string): PlomeFields {
  const fields: PlomeFields = { inventoryId: '' }
  for (const part of code.split(TAB)) {
    if (!part) continue
    const firstDigit = part.search(/\d/)
    const text = part.slice(firstDigit)
    const field = firstDigit >= 0 && TAB_FIELDS.find(([prefix]) => text.startsWith(prefix))
    if (!field) throw failure()
    const [prefix, member] = field
    const value = text.slice(prefix.length)
    fields[member] = member === 'inventoryId' ? value.slice(0, 14) : value
  }
  return fields
}

/** These codes have no mark at the end of the batch: it ends where the next identifier, in list order, seems to begin. */
function findBatchEnd(text: string, identifiers: string[]) {
  for (const identifier of identifiers) {
    const position = identifier === '10' ? -1 : text.indexOf(identifier, 8)
    if (position >= 0) return position
  }
  return text.length
}

const withoutSeparators = (text: string) => text.replaceAll(GROUP_SEPARATOR, '')

function readIdentifierString(code: string): PlomeFields {
  const text = code.includes(GROUP_SEPARATOR) ? code.slice(1) : code
  if (!text.startsWith('01')) throw failure()
  const fields: PlomeFields = { inventoryId: text.slice(2, 16) }
  let identifiers = IDENTIFIERS
  let rest = text.slice(16)
  while (rest) {
    const identifier = identifiers.find((candidate) => candidate === rest.slice(0, 2))
    let end = 8
    if (identifier === '11') {
      fields.productionDate = rest.slice(2, end)
      fields.cookDate = fields.productionDate
    } else if (identifier === '17') {
      fields.expirationDate = rest.slice(2, end)
    } else if (identifier === '10') {
      end = findBatchEnd(rest, identifiers)
      fields.batchNumber = withoutSeparators(rest.slice(2, end))
    } else if (identifier === '21') {
      end = rest.length
      fields.serialNumber = withoutSeparators(rest.slice(2)).replace(/^0+(?=\d+$)/, '')
    } else throw failure()
    identifiers = identifiers.filter((candidate) => candidate !== identifier)
    rest = rest.slice(end)
  }
  return fields
}

/** The `plome` tenant's own grammar: fields between tabs, or one string of application identifiers. */
export function parsePlomeCode(scanned: string): ParsedCode {
  // The camera writes "]C1" for the separator that opens a GS1-128 code.
  const code = readXhex(scanned).replace(/^\]C1/, GROUP_SEPARATOR)
  const { inventoryId, ...fields } = code.includes(TAB) ? readTabFields(code) : readIdentifierString(code)
  const { serialNumber, batchNumber, productionDate, expirationDate } = fields
  return {
    inventoryId,
    serialNumber,
    batchNumber,
    productionDate,
    expirationDate,
    // Every member is there, with or without a value: lists take such a code for a single unit.
    gs1Fields: {
      serialNumber,
      batchNumber,
      productionDate,
      expirationDate,
      tradingInformation: fields.tradingInformation,
      expirationDateTime: fields.expirationDateTime,
      companyInformation: fields.companyInformation,
      companyInformation92: fields.companyInformation92,
      companyInformation93: fields.companyInformation93,
      companyInformation94: fields.companyInformation94,
      companyInformation95: fields.companyInformation95,
      cookDate: fields.cookDate,
    },
  }
}
