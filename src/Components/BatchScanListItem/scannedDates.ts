// Texts that the scan processes carry: six digits year first as GS1 writes them, "DD/MM/YY" as typed, "DD/MM/YY HH:mm",
// or an ISO timestamp once converted.

const ISO_TIMESTAMP = /^\d{4}-\d\d-\d\dT\d\d:\d\d:\d\d\.\d{3}Z$/

function isIsoTimestamp(text: string) {
  const date = new Date(ISO_TIMESTAMP.test(text) ? text : Number.NaN)
  return !Number.isNaN(date.getTime()) && date.toISOString() === text
}

const readNumber = (text: string, start: number) => Number.parseInt(text.slice(start, start + 2), 10)
const readYear = (text: string, start: number) => Number.parseInt(`20${text.slice(start, start + 2)}`, 10)

/** Local midnight of the day; an ISO timestamp comes back as it is. */
export function parseDate(text: string): Date | string {
  if (text.indexOf('/') > 0) {
    const digits = text.replaceAll('/', '')
    return new Date(readYear(digits, 4), readNumber(digits, 2) - 1, readNumber(digits, 0))
  }
  if (isIsoTimestamp(text)) return text
  const [year, month, day] = [readYear(text, 0), readNumber(text, 2), readNumber(text, 4)]
  // GS1 writes "some time in this month" as day 00 and means its last day.
  return day === 0 ? new Date(year, month, 0) : new Date(year, month - 1, day)
}

/** Local time; an ISO timestamp comes back as it is, and a text without slashes is now. */
export function parseDateTime(text: string): Date | string {
  if (!text.includes('/')) return isIsoTimestamp(text) ? text : new Date()
  const digits = text.replaceAll('/', '')
  const hour = digits.length > 7 ? readNumber(digits, 7) : 0
  const minute = digits.length > 10 ? readNumber(digits, 10) : 0
  return new Date(readYear(digits, 4), readNumber(digits, 2) - 1, readNumber(digits, 0), hour, minute)
}
