export const MONTHS = 'January February March April May June July August September October November December'.split(' ')

export const twoDigits = (value: number) => String(value).padStart(2, '0')

// Where one mark begins with another, the longer one stands first.
const MARKS: Record<string, (date: Date) => string | number | undefined> = {
  YYYY: (date) => date.getFullYear(),
  YY: (date) => twoDigits(date.getFullYear() % 100),
  MMMM: (date) => MONTHS[date.getMonth()],
  MMM: (date) => MONTHS[date.getMonth()]?.slice(0, 3),
  MM: (date) => twoDigits(date.getMonth() + 1),
  DD: (date) => twoDigits(date.getDate()),
  D: (date) => date.getDate(),
  HH: (date) => twoDigits(date.getHours()),
  hh: (date) => twoDigits(date.getHours() % 12 || 12),
  mm: (date) => twoDigits(date.getMinutes()),
  ss: (date) => twoDigits(date.getSeconds()),
  A: (date) => (date.getHours() < 12 ? 'AM' : 'PM'),
}
const ANY_MARK = new RegExp(Object.keys(MARKS).join('|'), 'g')

/**
 * An instant in the device's time zone and in a fixed form, such as "DD/MM/YYYY HH:mm", whatever the user's language;
 * the empty text for an invalid date. An expiry is no instant: see `formatCalendarDay`.
 */
export const formatDate = (date: Date, form: string) =>
  Number.isNaN(date.getTime()) ? '' : form.replace(ANY_MARK, (mark) => String(MARKS[mark]!(date)))
