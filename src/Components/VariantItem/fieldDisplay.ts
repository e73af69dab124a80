import type { FieldDefinition, Gs1Fields, Variant } from '@/constants'

/** One labelled row of a product's data. */
export interface FieldDisplayRow {
  label: string
  value: string
}

export function resolveLocationName(variant: Partial<Variant>): string {
  return variant.locationName ?? ''
}
export function isActive(_variant: Partial<Variant>): boolean {
  return true
}
export function parseScannedDate(_value: unknown): Date | undefined {
  return undefined
}
export function formatTimestamp(value: unknown): string {
  return String(value)
}
export function formatExpirationDate(value: unknown): string {
  return String(value)
}
export function formatFieldValue(_field: FieldDefinition, value: unknown): string | null {
  return String(value)
}
export const fallbackField = (name: string): FieldDefinition => ({
  _id: name,
  name,
  label: name,
  type: 'text',
  showInApp: true,
  showInSummary: true,
  sortable: false,
  filterable: false,
  displayNewItem: false,
})
export function formatGs1Fields(
  _gs1Fields: Gs1Fields | undefined,
  _settingsFields: FieldDefinition[],
  _excludeKeys: string[] = [],
): FieldDisplayRow[] {
  return []
}
