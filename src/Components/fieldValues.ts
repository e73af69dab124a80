import { isMissing } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition } from '@/constants'
import { toCalendarDay } from '@/utils/formatGs1Dates'

export const isFilled = (value: unknown) => !isMissing(value)

/** The values by field name, without the empty ones. */
export const keepFilled = <Values extends object>(values?: Values) =>
  Object.fromEntries(Object.entries(values ?? {}).filter(([, value]) => isFilled(value))) as Values

/** A field's choices that are written as one text, "a,b,c"; each is its own label. */
export const splitListElements = ({ listElements }: Pick<FieldDefinition, 'listElements'>) =>
  listElements?.split(',').map((element) => ({ label: element, value: element })) ?? []

/** A picked date as it is sent; a day without a time is the same day in every time zone. */
export const toSentDate = (date: Date, mode: 'date' | 'datetime') =>
  (mode === 'date' ? toCalendarDay(date) : date).toISOString()
