import type { VariantSummaryItem } from '@/Components/VariantSummaryCard/VariantSummaryCard'
import type { Application, FieldDefinition } from '@/constants'
import { getExpiryClass, getNoExpiryClass } from '@/database/expiryClass'
import type { UnitFields } from '@/database/records'
import { formatScannedDay } from '@/utils/formatGs1Dates'
import { formatDayAndTime, formatPlainValue, getPlainName, readField } from '../fieldText'
import { getEntryPosition, type Positioned } from '../OrderItemEntriesModal/entryFields'

/** The row that was pressed. */
export interface SelectedItem {
  tag: string
  name?: string
  _sku?: string
  inventoryId?: string
  /** JSON text */
  inventoryDetails?: string
}

/** A row of the local database, or of the list of a count without expected stock. */
export interface SheetVariant extends UnitFields, Positioned {
  id: string
  tag: string
  quantity: number
  availableIds?: string | null
}

interface Tenant {
  /** the variant-level fields that the tenant shows */
  fields: FieldDefinition[]
  application?: Pick<Application, 'warningAlertConfig' | 'rfidIdentification'> | null
  tagLabel: string
}

function formatValue(field: FieldDefinition, value: unknown) {
  if (field.type !== 'date') return formatPlainValue(field, value)
  const isDay = getPlainName(field) === 'expirationDate'
  return (isDay && formatScannedDay(value)) || formatDayAndTime(value).replace(/ \d\d:\d\d$/, '')
}

/** What a card shows of a variant. */
export function describeVariant(
  item: SelectedItem,
  variant: SheetVariant,
  { fields, application, tagLabel }: Tenant,
): VariantSummaryItem {
  const alerts = application?.warningAlertConfig
  const rows = fields.map((field) => {
    const value = field.name !== 'quantity' && readField(field, variant)
    const isExpiry = getPlainName(field) === 'expirationDate'
    return { label: field.label, value: value ? formatValue(field, value) : '', isExpiry }
  })
  const alternatives = { label: 'TID', value: (!variant.tid && variant.availableIds) || '', isOneLine: true }
  const position = getEntryPosition(variant)
  return {
    id: variant.id,
    title: [item._sku, item.name].filter(Boolean).join(' - ') || item.tag,
    count: variant.quantity,
    gs1: {},
    fields: [{ label: tagLabel, value: variant.tag }, ...rows, alternatives].filter(({ value }) => value),
    gps: position && { latitude: position.lat, longitude: position.lng },
    expiry: alerts?.expiryAlertEnabled ? getExpiryClass(variant.expirationDate, alerts) : getNoExpiryClass(alerts),
    locateDisabled: !(application?.rfidIdentification === 'tid' ? variant.tid : variant.epc),
  }
}
