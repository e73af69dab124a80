import { type HistoryEntry, ProcessName, processIconMapping } from '@/constants'
import { formatDate } from '@/utils/formatDate'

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
export const formatTimestamp = (value: string) => formatDate(new Date(value), 'D MMMM YYYY at HH:mm:ss') || value

export function searchEntries(entries: HistoryEntry[], search: string) {
  const wanted = search.trim().toLowerCase()
  if (!wanted) return entries
  return entries.filter(({ message, user }) => [message, user].some((text) => text?.toLowerCase().includes(wanted)))
}
