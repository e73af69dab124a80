/*
 * Derives what is displayed about one scanned entry of an order line: title, tag, value rows,
 * expiry and position, and whether its tag can be located. The functions share no state. The same
 * fact may sit in several records, so they try these in order, mostly with `||`, which lets an
 * empty string fall through to the next.
 */
import { formatVariantValue } from '@/Components/VariantCard/variantFields'
import type { Application, FieldDefinition, FlowOrderEntry, FlowOrderItem } from '@/constants'
import { formatPlainValue, readField } from '../fieldText'

export function getEntryTitle(line: FlowOrderItem, entry: FlowOrderEntry) {
  const code = line._sku || line.code || line.productCode || line.inventoryDetails?.sku
  const name = line.name || line.inventoryDetails?.name || entry.inventoryDetails?.name
  // With only a code 'S1' the title is 'S1', without a dash. The tag stands in when both code and
  // name are empty.
  return [code, name].filter(Boolean).join(' - ') || line.tag || line.inventoryDetails?.tag || ''
}

export const getEntryTag = (line: FlowOrderItem, entry: FlowOrderEntry) =>
  line.inventoryDetails?.tag || entry.inventoryDetails?.tag || entry.tag

/** What the scan carried goes before what its variant holds. */
export const getEntryRows = (entry: FlowOrderEntry, fields: FieldDefinition[]) =>
  fields.flatMap((field) => {
    const value = field.name !== 'quantity' && readField(field, entry.extraScanData, entry.productDetails)
    if (!value) return []
    const text = field.type === 'date' ? formatVariantValue(field, value) : formatPlainValue(field, value)
    return text ? [{ label: field.label, value: text }] : []
  })

export const getEntryExpiry = (entry: FlowOrderEntry) =>
  entry.extraScanData?.expirationDate || entry.productDetails?.expirationDate || entry.expirationDate

export type Positioned = Pick<FlowOrderEntry, 'extraScanData' | 'gpsLocation' | 'location'>

export function getEntryPosition(entry: Positioned) {
  // Unlike `||`, `??` settles on the first record that exists, and only that one is then checked
  // for numbers.
  const position = entry.extraScanData?.gpsLocation ?? entry.gpsLocation ?? entry.location?.coordinates
  return typeof position?.lat === 'number' && typeof position.lng === 'number' ? position : undefined
}

/** Whether the entry carries the identifier by which the tenant's readers find a tag. */
export function isLocatable(entry: FlowOrderEntry, identification: Application['rfidIdentification']) {
  // Everything except 'tid' is looked up as an epc, including 'epc_tid' and an identification that
  // is not set.
  const name = identification === 'tid' ? 'tid' : 'epc'
  const records = [entry.extraScanData, entry.productDetails, entry.itemDetails, entry] as Record<string, unknown>[]
  return records.some((record) => record?.[name] || record?.[`_${name}`])
}
