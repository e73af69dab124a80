// An expiry is a calendar day, not an instant: the services keep it as that day at 00:00 UTC, and it is the same day
// in every time zone. In this module a calendar day is a Date at 00:00 UTC.

type ScannedDateFormat = 'YYMMDD' | 'DD/MM/YY'

export const DAY_MS = 24 * 60 * 60 * 1000
const ISO_DATE = /^(\d{4})-?(\d\d)-?(\d\d)(?:[T ](\d\d):?(\d\d)(?::?(\d\d)(?:[.,]\d+)?)?(Z|[+-]\d\d(?::?\d\d)?)?)?$/

/** The century of a year in two digits: 68 is 2068, 69 is 1969. */
export const getFullYear = (twoDigits: number) => twoDigits + (twoDigits <= 68 ? 2000 : 1900)

/** The day, if the calendar has it. */
function makeDay(year: number, month: number, day: number) {
  const date = new Date(Date.UTC(year, month - 1, day))
  return date.getUTCMonth() === month - 1 && date.getUTCDate() === day ? date : undefined
}

function readScannedDay(text: string, format: ScannedDateFormat) {
  const parts = (format === 'YYMMDD' ? /^(\d\d)(\d\d)(\d\d)$/ : /^(\d\d)\/(\d\d)\/(\d\d)$/).exec(text)
  if (!parts) return undefined
  const [first, month, last] = parts.slice(1).map(Number) as [number, number, number]
  if (format === 'DD/MM/YY') return makeDay(getFullYear(last), month, first)
  const year = getFullYear(first)
  // GS1 writes "some time in this month" as day 00 and means its last day.
  if (last === 0 && month >= 1 && month <= 12) return new Date(Date.UTC(year, month, 0))
  return makeDay(year, month, last)
}

function readIsoDay(text: string) {
  const parts = ISO_DATE.exec(text)
  if (!parts) return undefined
  const day = makeDay(Number(parts[1]), Number(parts[2]), Number(parts[3]))
  const offset = parts[7]
  if (!day || !offset || offset === 'Z') return day
  const hours = Number(offset.slice(1, 3))
  const minutes = Number(offset.slice(3).replace(':', ''))
  const offsetMs = (hours * 60 + minutes) * 60_000 * (offset[0] === '-' ? -1 : 1)
  const instant = day.getTime() + (Number(parts[4]) * 60 + Number(parts[5])) * 60_000 - offsetMs
  return new Date(Math.floor(instant / DAY_MS) * DAY_MS)
}

/** The instant of an ISO date or date-time. Other forms are not left to the engine: Android's reads none of them. */
export function readIsoDate(text: string) {
  const date = new Date(/^\d{4}-\d\d-\d\d([T ]\d|$)/.test(text) ? text.replace(' ', 'T') : Number.NaN)
  return Number.isNaN(date.getTime()) ? undefined : date
}

/** The calendar day that a value names: "YYMMDD", "DD/MM/YY", an ISO date or date-time, or a Date. */
export function readCalendarDay(value: unknown): Date | undefined {
  if (value instanceof Date) {
    return Number.isNaN(value.getTime()) ? undefined : new Date(Math.floor(value.getTime() / DAY_MS) * DAY_MS)
  }
  if (typeof value !== 'string') return undefined
  return readScannedDay(value, 'YYMMDD') ?? readScannedDay(value, 'DD/MM/YY') ?? readIsoDay(value)
}

/** Other programs may keep an expiry as an instant of their own, such as local midnight: it falls on a day of the device. */
function readStoredInstant(value: unknown) {
  const instant = typeof value === 'string' ? readIsoDate(value) : undefined
  return instant && instant.getTime() % DAY_MS !== 0 ? toCalendarDay(instant) : undefined
}

/** "YYYY-MM-DD", as every card, list and label shows an expiry; the empty text for a value that names no day. */
export const formatCalendarDay = (value: unknown) =>
  (readStoredInstant(value) ?? readCalendarDay(value))?.toISOString().slice(0, 10) ?? ''

/** "DD/MM/YY", as scanned codes carry dates and people read them; the empty text for a value that names no day. */
export function formatScannedDay(value: unknown) {
  const day = readCalendarDay(value)?.toISOString()
  return day ? `${day.slice(8, 10)}/${day.slice(5, 7)}/${day.slice(2, 4)}` : ''
}

/** The calendar day on which an instant falls on this device: today, or what a date picker gave. */
export const toCalendarDay = (instant: Date) =>
  new Date(Date.UTC(instant.getFullYear(), instant.getMonth(), instant.getDate()))

/** Local midnight of a calendar day, as date pickers and local date formats want it. */
export const toLocalDate = (day: Date) => new Date(day.getUTCFullYear(), day.getUTCMonth(), day.getUTCDate())

/** Whole days from today to the day that the value names: 0 today, negative once it has passed. */
export function getDaysUntil(value: unknown, now = new Date()) {
  const day = readCalendarDay(value)
  return day && Math.round((day.getTime() - toCalendarDay(now).getTime()) / DAY_MS)
}

/** The services' form of a scanned expiry, or null for a text that is no such date. */
export const getExpirationDate = (text: string, format: ScannedDateFormat) =>
  readScannedDay(text, format)?.toISOString() ?? null

/** Reads "DD/MM/YY HH:mm", or its day alone, as local time; separators are free, and the time may be missing. */
function toInstant(value: unknown, isDay = false) {
  if (typeof value !== 'string' || readIsoDay(value)) return value
  const parts = (value.match(/\d\d?/g) ?? []).map(Number)
  const [day, month, year, hour = 0, minute = 0] = isDay ? parts.slice(0, 3) : parts
  if (day === undefined || month === undefined || year === undefined) return null
  if (!makeDay(getFullYear(year), month, day) || hour > 23 || minute > 59) return null
  return new Date(getFullYear(year), month - 1, day, hour, minute).toISOString()
}

/**
 * A copy of a record with GS1 fields whose dates are in the services' form. Converting twice changes nothing. An
 * expiry that cannot be read is left out; any other date that cannot be read becomes null.
 */
export function formatGs1Dates<Fields extends object>(fields: Fields): Fields {
  const copy = { ...fields } as Record<string, unknown>
  const { expirationDate, expirationDateTime, cookDate } = copy
  // A filter may hold a range or a list here; those go out as they are.
  if (!expirationDate || typeof expirationDate === 'string' || expirationDate instanceof Date) {
    const day = readCalendarDay(expirationDate)
    if (day) copy.expirationDate = day.toISOString()
    else delete copy.expirationDate
  }
  if (expirationDateTime) copy.expirationDateTime = toInstant(expirationDateTime)
  else delete copy.expirationDateTime
  if (cookDate) copy.cookDate = toInstant(cookDate, true)
  return copy as Fields
}
