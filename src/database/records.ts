import { DATE_AND_COMPANY_MEMBERS } from '@/constants'

export type ListRowType = 'incomplete' | 'complete' | 'extra' | 'archive'

/** The inventory id of an extra whose item is still being looked up. One that has no item holds the empty text. */
export const LOADING = 'loading'

const GS1_VALUES = ['serialNumber', 'batchNumber', ...DATE_AND_COMPANY_MEMBERS, 'tradingInformation'] as const

/** The columns that identify a unit. */
export const GS1_FIELDS_DB = [...GS1_VALUES, 'tid', 'imei'] as const

const ENTRY_TEXTS = [
  'fromLocationBarCode',
  'toLocationBarCode',
  'productId',
  'variantIdentifier',
  'identifierType',
  ...GS1_VALUES,
  'tid',
  'epc',
] as const

export const VARIANT_TEXTS = [
  'productId',
  'locationName',
  'locationId',
  'variantStatus',
  'status',
  ...GS1_FIELDS_DB,
  'epc',
  'inventoryFieldType',
] as const

type Texts<Names extends readonly string[]> = Record<Names[number], string | null>
type Flag = 0 | 1 | null

/** What is known of a unit. A field that is left out says nothing; null says that the unit has no such value. */
export type UnitFields = Partial<Texts<typeof GS1_FIELDS_DB>> & { epc?: string | null }

/** An entry that the service has recorded for the job. */
export interface FlowTypeStockCheckEnteries extends Texts<typeof ENTRY_TEXTS> {
  id: string
  name: string
  tag: string
  inventoryId: string
  quantity: number
}

/** An item in one tab; its variants are those with the same `tag` and `type`. */
export interface ListItems {
  id: string
  /** JSON text, or empty */
  inventoryDetails: string
  inventoryId: string
  tag: string
  name: string | null
  type: ListRowType
  isAsset: Flag
  inventoryFieldType: string | null
}

export interface ListVariants extends Texts<typeof VARIANT_TEXTS> {
  id: string
  tag: string
  inventoryId: string
  quantity: number
  /** recorded by the service, or handed to the sync queue */
  isSubmitted: Flag
  type: ListRowType
  isChangeLocation: Flag
}

/** A TID that may stand for an expected variant. */
export interface ListVariantAvailableIds {
  id: string
  tag: string
  inventoryId: string
  variantId: string
  tid: string
  type: ListRowType
}

export interface Tables {
  flow_type_enteries_items: FlowTypeStockCheckEnteries
  list_items: ListItems
  variant_items: ListVariants
  variant_available_ids: ListVariantAvailableIds
}

export const COLUMNS: { [Table in keyof Tables]: (keyof Tables[Table] & string)[] } = {
  flow_type_enteries_items: ['id', 'name', 'tag', 'inventoryId', 'quantity', ...ENTRY_TEXTS],
  list_items: ['id', 'inventoryDetails', 'inventoryId', 'tag', 'name', 'type', 'isAsset', 'inventoryFieldType'],
  variant_items: ['id', 'tag', 'inventoryId', 'quantity', 'isSubmitted', 'type', 'isChangeLocation', ...VARIANT_TEXTS],
  variant_available_ids: ['id', 'tag', 'inventoryId', 'variantId', 'tid', 'type'],
}
