import type {
  Application,
  FieldDefinition,
  Flow,
  HistoryEntry,
  InventoryRecord,
  Label,
  Location,
  StockCheck,
  User,
  UserServiceSettings,
  Variant,
} from '../src/constants/records'

/** An item as it is kept: quantity, places, parent and children are worked out from the stock when it is read. */
export type Item = Partial<InventoryRecord> & { _id: string; tag: string }

/** A stock unit or batch at one place. Locations are known by their names, which never change. */
export interface StockVariant extends Variant {
  inventoryId: string
  locationName: string
  updatedAt: string
}

export interface StoredLocation extends Location {
  /** The title of the place it belongs to, such as "Main warehouse". */
  root?: string
}

export interface StoredHistory extends HistoryEntry {
  itemId: string
  serialNumber?: string
}

/** Everything that the services know: what `/sandbox/data` shows and changes. */
export interface Data {
  users: User[]
  /** Tenant id to company name. */
  tenantNames: Record<string, string>
  userSettings: UserServiceSettings
  application: Application
  fields: FieldDefinition[]
  labels: Label[]
  flows: Flow[]
  locations: StoredLocation[]
  items: Item[]
  variants: StockVariant[]
  history: StoredHistory[]
  stockChecks: StockCheck[]
  templates: { fileName: string; fileContent: string }[]
}
