/*
 * Chooses which fields of a scanned unit are shown and turns their values into text. Dates may
 * arrive in several notations, so they are parsed first and then formatted for the locale; what
 * cannot be read is shown as scanned.
 */
import type { IntlShape } from 'react-intl'
import { isFilled } from '@/Components/fieldValues'
import { readDate } from '@/Components/VariantItem/fieldDisplay'
import type { Gs1Fields } from '@/constants'
import { fieldMessages } from './messages'
import { parseDate, parseDateTime } from './scannedDates'

type Name = keyof typeof fieldMessages
type Format = Pick<IntlShape, 'formatDate' | 'formatTime'>

export function formatField(name: string, text: string, { formatDate, formatTime }: Format) {
  if (name === 'expirationDateTime') {
    // `parseDateTime` takes a text without slashes for now, so '2701311405' has to go to
    // `readDate`.
    const time = text.includes('/') ? parseDateTime(text) : readDate(text)
    return time ? `${formatDate(time)} ${formatTime(time)}` : text
  }
  if (name !== 'expirationDate' && name !== 'productionDate') return text
  const parsed = parseDate(text)
  // `parseDate` hands an ISO timestamp back as a string, which still needs reading. An invalid
  // Date is truthy, hence the check of its time below.
  const day = typeof parsed === 'string' ? readDate(parsed) : parsed
  return day && !Number.isNaN(day.getTime()) ? formatDate(day) : text
}

/** The fields of a unit that have a value and a name to show, in the unit's own order. */
export const getShownFields = (unit: Gs1Fields) =>
  Object.entries(unit).filter(([name, value]) => name in fieldMessages && isFilled(value)) as [Name, string][]
