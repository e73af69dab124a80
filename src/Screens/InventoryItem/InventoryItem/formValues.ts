import type { FieldDefinition, InventoryRecord } from '@/constants'

export type FormValues = Record<string, string | Date>

const INPUT_TYPES = ['text', 'number', 'list', 'list_filtered', 'photo', 'date']

/** A field without an input is no form value: as a text, a list of labels or a flag would be saved back spoilt. */
export const hasInput = ({ type }: FieldDefinition) => INPUT_TYPES.includes(type)

export function toFormValues(item: InventoryRecord | undefined, fields: FieldDefinition[]): FormValues {
  const read = ({ name, type }: FieldDefinition) => {
    const value = type === 'photo' ? (item?.[name] as InventoryRecord['photo'])?.url : item?.[name]
    return value === false ? '' : String(value ?? '')
  }
  return Object.fromEntries(fields.map((field) => [field.name, read(field)]))
}
