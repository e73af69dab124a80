import type { FieldDefinition } from '@/constants'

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
