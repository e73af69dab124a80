import { type FieldDefinition, type Gs1Fields, type Variant } from '@/constants'
import { formatDate, MONTHS } from '@/utils/formatDate'
import { getFullYear, readCalendarDay, readIsoDate, toLocalDate } from '@/utils/formatGs1Dates'

/** One labelled row of a product's data. */
interface FieldDisplayRow {
  label: string
  value: string
}

const INACTIVE = ['archived', 'inactive', 'paused']
const NOTHING = '—'

export function resolveLocationName({ location, locationName }: Partial<Variant>): string {
  if (typeof location === 'string') return location
  return location?.[0]?.name || locationName || ''
}

export const isActive = ({ status, variantStatus }: Partial<Variant>) =>
  !INACTIVE.includes(String(status ?? variantStatus).toLowerCase())

export const isMissing = (value: unknown) => value === undefined || value === null || value === ''
const fullYear = (year: string) => (year.length > 2 ? Number(year) : getFullYear(Number(year)))

/** Local time, or nothing when the calendar or the clock does not have it. */
function makeTime(year: string, month: string, day: string, hour = '0', minute = '0', second = '0') {
  const time = new Date(fullYear(year), Number(month) - 1, Number(day), Number(hour), Number(minute), Number(second))
  const isReal =
    time.getMonth() === Number(month) - 1 &&
    time.getDate() === Number(day) &&
    Number(hour) < 24 &&
    Number(minute) < 60 &&
    Number(second) < 60
  return isReal ? time : undefined
}

function readDigits(text: string) {
  const yearLength = text.length === 8 ? 4 : 2
  const [month, day, ...clock] = text.slice(yearLength).match(/\d\d/g) ?? []
  if (![6, 8, 10, 12].includes(text.length) || !month || !day) return undefined
  // GS1 dates may leave the day open.
  return makeTime(text.slice(0, yearLength), month, day === '00' && !clock.length ? '01' : day, ...clock)
}

function readWritten(text: string) {
  const dayFirst = /^(\d\d)([/-])(\d\d)\2(\d\d|\d{4})$/.exec(text)
  if (dayFirst) return makeTime(dayFirst[4]!, dayFirst[3]!, dayFirst[1]!)
  const yearFirst = /^(\d{4})[/-](\d\d?)[/-](\d\d?)(?:[T ](\d\d):(\d\d)(?::(\d\d)(?:\.\d+)?)?)?$/.exec(text)
  if (yearFirst) return makeTime(...(yearFirst.slice(1) as [string, string, string]))
  return readIsoDate(text) ?? readMonthName(text)
}

/** "15 March 2024" or "Mar 15, 2024", with or without a time of day. */
function readMonthName(text: string) {
  const dayFirst = text.replace(/^([a-z]+)\.? (\d\d?)\b/i, '$2 $1')
  const parts = /^(\d\d?)[ -]([a-z]{3,})[.,]*[ -](\d{4})(?:,? (?:at )?(\d\d?):(\d\d)(?::(\d\d))?)?$/i.exec(dayFirst)
  if (!parts) return undefined
  const [, day, name, year, ...clock] = parts
  const month = MONTHS.findIndex((month) => month.toLowerCase().startsWith(name!.toLowerCase())) + 1
  return makeTime(year!, String(month), day!, ...clock)
}

/** A date as scanned, typed or sent by the services, in the device's time zone. */
export function parseScannedDate(value: unknown): Date | undefined {
  if (isMissing(value)) return undefined
  if (value instanceof Date) return Number.isNaN(value.getTime()) ? undefined : value
  if (typeof value === 'number' && value > 100_000_000_000) return new Date(value)
  const text = String(value).trim()
  if (!/^\d+$/.test(text)) return readWritten(text)
  const instant = new Date(text.length >= 12 ? Number(text) : Number.NaN)
  return readDigits(text) ?? (Number.isNaN(instant.getTime()) ? undefined : instant)
}

// The services write a calendar day as midnight in UTC; it is the same day everywhere.
const readSentDay = (value: unknown) => {
  const day = /^\d{4}-\d\d-\d\dT00:00:00(\.0+)?Z$/.test(String(value)) ? readCalendarDay(value) : undefined
  return day && toLocalDate(day)
}

/** A date to show: as `parseScannedDate` reads it, with the services' calendar days kept as they are. */
export const readDate = (value: unknown) => readSentDay(value) ?? parseScannedDate(value)

export function formatTimestamp(value: unknown): string {
  const time = readDate(value)
  if (!time) return isMissing(value) ? NOTHING : String(value)
  const isMidnight = !time.getHours() && !time.getMinutes() && !time.getSeconds()
  return formatDate(time, isMidnight ? 'D MMMM YYYY' : 'D MMMM YYYY at HH:mm:ss')
}

export function formatExpirationDate(value: unknown): string {
  const day = readDate(value)
  if (!day) return isMissing(value) ? NOTHING : String(value)
  return formatDate(day, 'DD/MM/YYYY')
}

/** A field's value as a text to show, or null when there is nothing to show. */
export function formatFieldValue(field: FieldDefinition, value: unknown): string | null {
  if (isMissing(value)) return null
  switch (field.type) {
    case 'date':
      return field.name === 'expirationDate' ? formatExpirationDate(value) : formatTimestamp(value)
    case 'location':
      return (value as { name?: string }).name || null
    case 'boolean':
      return String(value).toLowerCase() === 'true' ? 'Yes' : 'No'
    case 'list':
    case 'list_filtered':
    case 'select':
      return String(field.options?.find((option) => option.value === value)?.label || value)
    case 'labels':
      if (!Array.isArray(value)) return String(value)
      return value
        .map((label) => (typeof label === 'string' ? label : label?.text))
        .filter(Boolean)
        .join(', ')
    case 'photo':
    case 'attachment':
      return null
    default:
      // Records, such as a position, have no text of their own.
      return typeof value === 'object' && !Array.isArray(value) ? null : String(value)
  }
}

/** What is shown of a field that the tenant has not defined. */
export const fallbackField = (name: string): FieldDefinition => ({
  _id: name,
  name,
  label: name,
  type: 'text',
  showInApp: true,
  showInSummary: true,
  sortable: false,
  filterable: false,
  displayNewItem: false,
})

export function formatGs1Fields(
  gs1Fields: Gs1Fields | undefined,
  settingsFields: FieldDefinition[],
  excludeKeys: string[] = [],
): FieldDisplayRow[] {
  const fields = new Map(settingsFields.map((field) => [field.name, field]))
  return Object.entries(gs1Fields ?? {}).flatMap(([name, held]) => {
    const field = fields.get(name) ?? fallbackField(name)
    const value = excludeKeys.includes(name) ? null : formatFieldValue(field, held)
    return value === null ? [] : [{ label: field.label, value }]
  })
}
