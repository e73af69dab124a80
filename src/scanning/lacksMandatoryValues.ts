import type { FieldDefinition, Gs1Fields, InventoryRecord } from '@/constants'

/** Whether a unit's fields lack a value that its item or the tenant insists on. */
export function lacksMandatoryValues(
  item: Pick<InventoryRecord, 'mandatoryFields'>,
  gs1Fields: Gs1Fields,
  definitions: FieldDefinition[],
) {
  const isMissing = ({ name }: { name: string }) => !(gs1Fields as Record<string, unknown>)[name]
  return (
    !!item.mandatoryFields?.some((field) => field.mandatoryField && isMissing(field)) ||
    definitions.some((field) => field.mandatoryItemVarriants && isMissing(field))
  )
}
