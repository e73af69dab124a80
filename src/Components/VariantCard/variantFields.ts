import { isMissing, readDate } from '@/Components/VariantItem/fieldDisplay'
import { type FieldDefinition, type Variant } from '@/constants'
import { formatDate } from '@/utils/formatDate'
import { formatCalendarDay } from '@/utils/formatGs1Dates'
import { toText } from '@/utils/toText'

function formatMoment(value: unknown) {
  const time = readDate(value)
  return time ? formatDate(time, 'MMM DD, YYYY HH:mm') : String(value)
}

export function formatVariantValue({ type, name }: FieldDefinition, value: unknown) {
  if (isMissing(value)) return ''
  if (type === 'date')
    return name === 'expirationDate' ? formatCalendarDay(value) || String(value) : formatMoment(value)
  return toText(value)
}

/** The rows of a card, in the order of the fields; quantity and location stand in its head line. */
export function getVariantRows(variant: Variant, fields: FieldDefinition[], tag: string, isWithEmpty: boolean) {
  return fields.flatMap((field) => {
    const { name } = field
    if (name === 'quantity' || name === 'location') return []
    const own = name === 'tag' ? tag : formatVariantValue(field, variant[name])
    // Some servers send a field without the mark of a derived one.
    const plain = variant[name.slice(1)]
    const text = own || (name.startsWith('_') && !isMissing(plain) ? String(plain) : '')
    return text || isWithEmpty ? [{ field, text }] : []
  })
}

/** Whether the variant has a tag that a reader can find. */
export const hasTag = ({ tid, epc, _epc }: Partial<Variant>) => !!(tid || epc || _epc)
