import { isFilled } from '@/Components/fieldValues'
import { type FieldDefinition, inventoryItemFieldsFilter, type PhotoFile } from '@/constants'

/** By field name; dates as the services write them. */
export type NewItemValues = Record<string, string | undefined>

export const MANDATORY = '*Mandatory'

const TYPES: FieldDefinition['type'][] = ['text', 'number', 'list', 'list_filtered', 'photo', 'date']

export const getNewItemFields = (definitions: FieldDefinition[] | null) =>
  (definitions ?? []).filter(
    ({ name, type, appendToProductData, displayNewItem }) =>
      appendToProductData && displayNewItem && !inventoryItemFieldsFilter.includes(name) && TYPES.includes(type),
  )

/** What the form starts with: values of the last new item, as far as its fields keep them. */
export function getRememberedValues(fields: FieldDefinition[], lastValues: Record<string, unknown> = {}) {
  const isTaken = ({ name, type, options, rememberLastSelectedValue }: FieldDefinition) =>
    type === 'list_filtered'
      ? !!options?.some(({ label, value }) => [label, value].includes(lastValues[name] as string))
      : rememberLastSelectedValue && isFilled(lastValues[name])
  return Object.fromEntries(fields.filter(isTaken).map(({ name }) => [name, lastValues[name]])) as NewItemValues
}

export const getValuesToRemember = (fields: FieldDefinition[], values: NewItemValues): NewItemValues =>
  Object.fromEntries(
    fields
      .filter(({ type, rememberLastSelectedValue }) => type === 'list_filtered' || rememberLastSelectedValue)
      .filter(({ name }) => isFilled(values[name]))
      .map(({ name }) => [name, values[name]]),
  )

/** The message for each mandatory field without a value; blanks are none. */
export function findMissing(fields: FieldDefinition[], values: NewItemValues, photo?: PhotoFile) {
  const isGiven = ({ name, type }: FieldDefinition) => (type === 'photo' ? !!photo : !!values[name]?.trim())
  const missing = fields.filter((field) => field.mandatoryNewItem && !isGiven(field))
  return Object.fromEntries(missing.map(({ name }) => [name, MANDATORY])) as Record<string, string | undefined>
}
