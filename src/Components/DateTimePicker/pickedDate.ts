import type { FormatDateOptions, IntlShape } from 'react-intl'
import { DAY_MS, readIsoDate, toLocalDate } from '@/utils/formatGs1Dates'

export type PickerMode = 'date' | 'time' | 'datetime'

/** What a field holds, as a date: one object, ISO text or number in, nothing for what is empty or no date. */
export function readDate(value: Date | string | number | null | undefined) {
  if (!value) return undefined
  if (typeof value === 'string') return readIsoDate(value)
  const date = new Date(value)
  return Number.isNaN(date.getTime()) ? undefined : date
}

/**
 * The local date to show for a calendar day. The services keep such a day as its midnight in UTC, which is still the
 * evening before in the Americas.
 */
export const toShownDay = (date: Date) => (date.getTime() % DAY_MS === 0 ? toLocalDate(date) : date)

const time: FormatDateOptions = { hour: 'numeric', minute: 'numeric' }
const day: FormatDateOptions = { day: 'numeric', month: 'short', year: 'numeric' }
const formats = { time, date: day, datetime: { ...day, ...time } }

/** What a date field shows of its date. */
export const formatPicked = (date: Date, mode: PickerMode, { formatDate }: Pick<IntlShape, 'formatDate'>) =>
  formatDate(mode === 'date' ? toShownDay(date) : date, formats[mode] ?? day)

/** An instant that lies on the local date's calendar day both on this device and in UTC. */
export function toPickedDay(date: Date) {
  const local = new Date(date.getFullYear(), date.getMonth(), date.getDate())
  const utc = Date.UTC(date.getFullYear(), date.getMonth(), date.getDate())
  return new Date(Math.max(local.getTime(), utc))
}

/** The month's days in rows of a week that starts on Monday; empty places are undefined. */
export function getWeeks(year: number, month: number) {
  const offset = (new Date(year, month, 1).getDay() + 6) % 7
  const days = new Date(year, month + 1, 0).getDate()
  return Array.from({ length: Math.ceil((offset + days) / 7) }, (_, week) =>
    Array.from({ length: 7 }, (_, weekday) => {
      const day = week * 7 + weekday - offset + 1
      return day >= 1 && day <= days ? day : undefined
    }),
  )
}

/** The same day so many months on, or that month's last one. */
export function addMonths(date: Date, months: number) {
  const lastDay = new Date(date.getFullYear(), date.getMonth() + months + 1, 0).getDate()
  const moved = new Date(date)
  moved.setFullYear(date.getFullYear(), date.getMonth() + months, Math.min(date.getDate(), lastDay))
  return moved
}
