import { MONTHS } from '@/Components/VariantItem/fieldDisplay'
import { type HistoryEntry, ProcessName, processIconMapping, twoDigits } from '@/constants'

const ICONS: Partial<Record<string, string>> = {
  photo: 'images',
  comment: 'message-square-text',
  signature: 'pen',
  [ProcessName.GoodsIn]: processIconMapping[ProcessName.GoodsIn],
  [ProcessName.GoodsOut]: processIconMapping[ProcessName.GoodsOut],
}

export const iconForEntry = ({ type, user }: HistoryEntry) =>
  ICONS[type] ?? (/reader|rfid/i.test(user ?? '') ? 'smartphone' : 'pen')

/** As in "5 March 2024 at 14:03:09". An entry is an instant, not a calendar day: midnight keeps its clock time too. */
export function formatTimestamp(value: string) {
  const time = new Date(value)
  if (Number.isNaN(time.getTime())) return value
  const clock = [time.getHours(), time.getMinutes(), time.getSeconds()].map(twoDigits).join(':')
  return `${time.getDate()} ${MONTHS[time.getMonth()]} ${time.getFullYear()} at ${clock}`
}

export function searchEntries(entries: HistoryEntry[], search: string) {
  const wanted = search.trim().toLowerCase()
  if (!wanted) return entries
  return entries.filter(({ message, user }) => [message, user].some((text) => text?.toLowerCase().includes(wanted)))
}
