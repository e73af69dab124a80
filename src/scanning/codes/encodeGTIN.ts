import { formatCalendarDay } from '@/utils/formatGs1Dates'

/** A label's data for printing. */
export interface Gs1Label {
  name?: string
  tag?: string
  serialNumber?: string
  batchNumber?: string
  expirationDate?: string
}

/** The label of a variant, its expiry as "YYYY-MM-DD". */
export const encodeGTIN = ({ name, tag, serialNumber, batchNumber, expirationDate }: Gs1Label): Gs1Label => ({
  name,
  tag,
  serialNumber,
  batchNumber,
  expirationDate: expirationDate && formatCalendarDay(expirationDate),
})
