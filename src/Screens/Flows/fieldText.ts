import { formatFieldValue, readDate } from '@/Components/VariantItem/fieldDisplay'
import { type FieldDefinition } from '@/constants'
import { formatDate } from '@/utils/formatDate'

/** Some servers send a derived field, such as "_sku", without its mark. */
export const getPlainName = (field: FieldDefinition) => field.name.replace(/^_/, '')

/** A field's value in the first of the records that has one. */
export function readField(field: FieldDefinition, ...records: (object | null | undefined)[]): unknown {
  const read = (name: string) => records.map((record) => (record as Record<string, unknown>)?.[name]).find(Boolean)
  return read(field.name) ?? read(getPlainName(field))
}

/** "DD/MM/YY HH:mm"; a value that names no time is shown as it is. */
export function formatDayAndTime(value: unknown) {
  const time = readDate(value)
  return time ? formatDate(time, 'DD/MM/YY HH:mm') : String(value)
}

/** A value that is no date. Records, such as labels or a location, show what names them. */
export const formatPlainValue = (field: FieldDefinition, value: unknown) =>
  typeof value === 'object' ? (formatFieldValue(field, value) ?? '') : String(value)
