import { formatDate } from '@/utils/formatDate'

/** The names stay English: the codes are made from them. */
export interface CateringOption {
  _id: string
  name: string
}
/** Its `_id` is its date. */
type DayOption = CateringOption
/** Its `_id` is its hours. */
type SittingOption = CateringOption

export const cateringSittingOptions: SittingOption[] = [
  { name: 'BREAKFAST', _id: '06.30 - 09.30' },
  { name: 'LUNCH', _id: '12.00 - 14.30' },
  { name: 'DINNER', _id: '17.30 - 22.00' },
]

const DAY_NAMES = ['Thursday', 'Friday', 'Saturday', 'Sunday']
const MONDAY = 1
const THURSDAY = 4

/**
 * Thursday to Sunday of an event's week, which starts on a Sunday, in the device's time zone. An event dated on a Monday
 * counts to the week before; one without a readable date, to that of `today`.
 */
export function handleDays(eventDate: string | undefined, today = new Date()): DayOption[] {
  const given = new Date(eventDate ?? Number.NaN)
  const date = Number.isNaN(given.getTime()) ? today : given
  const thursday = date.getDate() - date.getDay() + THURSDAY - (date.getDay() === MONDAY ? 7 : 0)
  return DAY_NAMES.map((name, index) => {
    // At noon: where summer time begins at midnight, that Sunday has none.
    const day = new Date(date.getFullYear(), date.getMonth(), thursday + index, 12)
    return { name, _id: formatDate(day, 'DD/MM/YYYY') }
  })
}

/** What the service calls a sitting of a day: "TB" is Thursday's breakfast, "SUL" Sunday's lunch. */
export const getSittingCode = (day: string, sitting: string) =>
  (day === 'Sunday' ? 'SU' : day.charAt(0)) + sitting.charAt(0)

/** The name under which the device counts the meals of a sitting. */
export const getCountKey = (eventId: string, sittingCode: string) => `${eventId}-${sittingCode}`
