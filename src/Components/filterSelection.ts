import type { FieldDefinition } from '@/constants'
import { formatScannedDay, readCalendarDay, toCalendarDay } from '@/utils/formatGs1Dates'
import { parseScannedDate } from './VariantItem/fieldDisplay'

export interface RangeFilter {
  from?: string
  to?: string
}

/** A list's applied filters: field name to value. Which form a value has follows the field's type. */
export type FilterSelection = Record<string, unknown>

/** A field to filter by: one of the tenant's definitions, or a record of the same form. */
export interface FilterField {
  _id?: string
  name: string
  label: string
  type: FieldDefinition['type']
  options?: { value: string; label: string }[]
}

export interface SortOption {
  _id?: string
  name: string
  label: string
}

/** Which control a field is filtered with; none for types that are not filtered by hand. */
type FilterControl = 'choices' | 'text' | 'range' | 'date'

const CONTROLS: Partial<Record<FilterField['type'], FilterControl>> = {
  list: 'choices',
  labels: 'choices',
  select: 'choices',
  text: 'text',
  number: 'text',
  range: 'range',
  date: 'date',
}

export const controlOf = ({ type }: FilterField) => CONTROLS[type]

/** A select hands out its options' values, every other list their labels. */
export const choiceFieldOf = ({ type }: FilterField) => (type === 'select' ? 'value' : 'label')

const isRange = (value: unknown): value is RangeFilter =>
  typeof value === 'object' && value !== null && !Array.isArray(value) && !(value instanceof Date)

export function isFilterSet(value: unknown) {
  if (Array.isArray(value)) return value.length > 0
  if (isRange(value)) return !!value.from || !!value.to
  return !!value
}

export const hasActiveFilters = (selection: FilterSelection = {}) => Object.values(selection).some(isFilterSet)

/** The filters that narrow a list, as they go into its request. */
export const getActiveFilters = (selection: FilterSelection = {}) =>
  Object.fromEntries(Object.entries(selection).filter(([, value]) => isFilterSet(value)))

/** One key for each field, without a choice. `emptyList` is what an empty list filter holds. */
export function clearFilters(fields: FilterField[], emptyList: [] | undefined): FilterSelection {
  const emptyOf = ({ type }: FilterField) => {
    if (type === 'select') return []
    if (type === 'list' || type === 'labels') return emptyList
    return type === 'range' ? { from: '', to: '' } : undefined
  }
  return Object.fromEntries(fields.map((field) => [field.name, emptyOf(field)]))
}

/** Equal in content. A key without a value differs from a missing one: a cleared filter is a change to apply. */
export function isSameSelection(one: unknown, other: unknown): boolean {
  if (Object.is(one, other)) return true
  if (typeof one !== 'object' || typeof other !== 'object' || !one || !other) return false
  if (one instanceof Date || other instanceof Date) return Number(one) === Number(other)
  if (Array.isArray(one) !== Array.isArray(other)) return false
  const keys = Object.keys(one)
  return (
    keys.length === Object.keys(other).length &&
    keys.every(
      (key) =>
        key in other && isSameSelection((one as Record<string, unknown>)[key], (other as Record<string, unknown>)[key]),
    )
  )
}

/** The chosen entries with one more, or without it if it was there. */
export const toggleChoice = (chosen: string[], entry: string) =>
  chosen.includes(entry) ? chosen.filter((other) => other !== entry) : [...chosen, entry]

/** The filter for a day chosen in a date picker: that calendar day, whatever the device's time zone. */
export const toDayFilter = (picked: Date) => toCalendarDay(picked).toISOString()

/** The calendar day of a date filter, as it was chosen, scanned or typed. */
export function readDayFilter(value: unknown): Date | undefined {
  const written = parseScannedDate(value)
  return readCalendarDay(value) ?? (written && toCalendarDay(written))
}

/** A date filter as DD/MM/YY; a text that names no day stands as it is. */
export function formatDayFilter(value: unknown): string {
  return formatScannedDay(readDayFilter(value)) || (value ? String(value) : '')
}
