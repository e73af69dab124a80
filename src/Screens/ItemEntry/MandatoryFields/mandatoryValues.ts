import { isFilled, keepFilled } from '@/Components/fieldValues'
import type { FieldDefinition, Gs1Fields, Variant } from '@/constants'
import { formatScannedDay } from '@/utils/formatGs1Dates'
import { toText } from '@/utils/toText'
import type { MandatoryFieldsParams } from './MandatoryFields'

/** By field name. Every name in it has to get a value. */
type MandatoryValues = Record<string, unknown>

type Item = MandatoryFieldsParams['item']

const getMandatoryNames = (item: Item = {}) =>
  (item.mandatoryFields ?? []).filter(({ mandatoryField }) => mandatoryField).map(({ name }) => name)

/** The fields of a unit, as against those of its item, that the tenant lets people enter. */
export const getUnitFields = (definitions: FieldDefinition[] | null) =>
  (definitions ?? []).filter(({ aggregate, appendToProductData }) => aggregate && appendToProductData)

/** The fields to ask for: the item or the tenant insists on them, and the scan did not bring them. */
export function getMissingFields(unitFields: FieldDefinition[], item: Item | undefined, gs1Fields: Gs1Fields = {}) {
  const mandatory = getMandatoryNames(item)
  const scanned = keepFilled(gs1Fields)
  return unitFields.filter(
    ({ name, mandatoryItemVarriants }) => (mandatoryItemVarriants || mandatory.includes(name)) && !(name in scanned),
  )
}

/** The values to start from: what the item insists on, and what the user entered last time. */
export function getFirstValues(
  item: Item | undefined,
  gs1Fields: Gs1Fields = {},
  missingFields: FieldDefinition[] = [],
  lastValues: Record<string, unknown> = {},
): MandatoryValues {
  const scanned = keepFilled(gs1Fields)
  const insisted = getMandatoryNames(item).filter((name) => !(name in scanned))
  const remembered = missingFields.filter(
    ({ name, rememberLastSelectedValue }) => rememberLastSelectedValue && isFilled(lastValues[name]),
  )
  return Object.fromEntries([
    ...insisted.map((name) => [name, undefined]),
    ...remembered.map(({ name }) => [name, lastValues[name]]),
  ])
}

/** What the GS1 fields of a code say about the fields asked for. */
export const getScannedValues = (fields: FieldDefinition[], gs1Fields: Gs1Fields): MandatoryValues =>
  Object.fromEntries(
    Object.entries(keepFilled(gs1Fields)).filter(([scanned]) => fields.some(({ name }) => name === scanned)),
  )

export const isComplete = (values: MandatoryValues) => Object.values(values).every(isFilled)

/** The unit's fields: what was scanned counts before what was entered. */
export function toUnitFields(values: MandatoryValues, gs1Fields?: Gs1Fields): Gs1Fields {
  const entered = Object.entries(values).map(([name, value]) => [
    name,
    value instanceof Date ? formatScannedDay(value) : value,
  ])
  return { ...keepFilled(Object.fromEntries(entered)), ...keepFilled(gs1Fields) }
}

/** The fields by which a variant is told from the others. */
const getVariantFields = (unitFields: FieldDefinition[], variant: Variant) =>
  unitFields.filter(({ name, readOnly }) => !readOnly && isFilled(variant[name]))

/** The fields to show of a variant: those of its unit that people enter, else whatever sets it apart. */
export function getShownFields(definitions: FieldDefinition[], variant: Variant) {
  const entered = getVariantFields(getUnitFields(definitions), variant)
  return entered.length ? entered : definitions.filter(({ name, aggregate }) => aggregate && isFilled(variant[name]))
}

export const toPickedFields = (unitFields: FieldDefinition[], variant: Variant, gs1Fields?: Gs1Fields) =>
  toUnitFields(
    Object.fromEntries(getVariantFields(unitFields, variant).map(({ name }) => [name, variant[name]])),
    gs1Fields,
  )

export function formatVariantValue({ type }: FieldDefinition, value: unknown) {
  if (type === 'date') return formatScannedDay(value) || String(value)
  return toText(value)
}
