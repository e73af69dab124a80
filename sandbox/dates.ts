/** The calendar day of a date as it is scanned (`YYMMDD`, `DD/MM/YY`) or kept (ISO 8601): `YYYY-MM-DD`. */
export function readDay(text: unknown): string | undefined {
  if (typeof text !== 'string') return undefined
  const scanned = /^(\d\d)(\d\d)(\d\d)$/.exec(text)
  if (scanned) return dayOf(scanned[1]!, scanned[2]!, scanned[3]!)
  const written = /^(\d\d)\/(\d\d)\/(\d\d)$/.exec(text)
  if (written) return dayOf(written[3]!, written[2]!, written[1]!)
  return /^\d{4}-\d\d-\d\d/.exec(text)?.[0]
}

function dayOf(year: string, month: string, day: string) {
  // A code that names only the month means its last day.
  const date = new Date(Date.UTC(2000 + Number(year), Number(month) - (day === '00' ? 0 : 1), Number(day)))
  return date.toISOString().slice(0, 10)
}

export const isoDay = (day: string) => `${day}T00:00:00.000Z`
