import type {
  Application,
  CustomerOrder,
  CustomerOrderItem,
  Delivery,
  ExitOrderDetails,
  FieldDefinition,
  Flow,
  FlowOrder,
  FlowOrderEntry,
  FlowStockCheckEntryGroup,
  FlowStockCheckJob,
  HistoryEntry,
  InventoryRecord,
  KitComponent,
  Label,
  Location,
  OrderItemScanEntry,
  PalletLine,
  PalletLineScan,
  PosEvent,
  StockCheck,
  StockCheckReadings,
  User,
  UserServiceSettings,
  Variant,
} from '../src/constants/records'
import type { Booking } from './stock'

/** The locations that always exist. */
export const DEFAULT_LOCATION = 'default'
export const WRITE_OFF_LOCATION = 'LOC-WRITE-OFF'

export interface Picture {
  type: string
  content: Buffer
}

/** An item as it is kept: quantity, places, parent and children are worked out from the stock when it is read. */
export type Item = Partial<InventoryRecord> & {
  _id: string
  tag: string
  /** What an instance of a kit holds when it is full. */
  kitComponents?: { tag: string; quantity: number }[]
}

/** A stock unit or batch at one place. Locations are known by their names, which never change. */
export interface StockVariant extends Variant {
  inventoryId: string
  locationName: string
  updatedAt: string
}

export interface StoredLocation extends Location {
  /** The title of the site it belongs to, such as "Main warehouse". */
  root?: string
}

export interface StoredHistory extends HistoryEntry {
  itemId: string
  serialNumber?: string
}

export interface StoredKit {
  _id: string
  inventoryId: string
  serialNumber: string
  components: KitComponent[]
}

export interface StoredFlowEntry extends FlowOrderEntry {
  orderId: string
  bookings: Booking[]
}

export interface StoredStockCheckJob extends FlowStockCheckJob {
  flowId: string
}

export type StoredStockCheckEntry = FlowStockCheckEntryGroup['entries'][number] & {
  jobId: string
  tag: string
  /** When the operation ends that records it, in milliseconds. */
  listedFrom?: number
}

/** A goods-out order, or one of a point-of-sale event. */
export interface StoredOrder extends CustomerOrder {
  lines: CustomerOrderItem[]
}

interface StoredPick extends OrderItemScanEntry {
  orderId: string
  orderItemId: string
  palletId?: string
  bookings: Booking[]
}

export interface StoredCustodyOrder extends CustomerOrder {
  kind: 'property' | 'wristband' | 'exit'
  details: ExitOrderDetails
}

export interface StoredPalletLine extends PalletLine {
  PO: string
  scannedInfo?: (PalletLineScan & { flaggedAt?: string })[]
  /** How much of what was received is in the stock. */
  bookedQuantity?: number
  isPutAway?: boolean
}

interface PrintJob {
  time: string
  printerName: string
  templateName: string
  tag: string
  copies: number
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
  kits: StoredKit[]
  printers: { PrinterName: string }[]
  templates: { fileName: string; fileContent: string }[]
  printJobs: PrintJob[]
  flowOrders: FlowOrder[]
  flowOrderEntries: StoredFlowEntry[]
  flowStockChecks: StoredStockCheckJob[]
  flowStockCheckEntries: StoredStockCheckEntry[]
  stockChecks: StockCheck[]
  stockCheckReadings: (StockCheckReadings & { stockCheckId: string; userId: string; time: string })[]
  orders: StoredOrder[]
  picks: StoredPick[]
  custodyOrders: StoredCustodyOrder[]
  posEvents: PosEvent[]
  cateringEvents: PosEvent[]
  mealCards: { cardNumber: string; team: string; allowance: number }[]
  meals: { cardNumber: string; eventId: string; sitting: string }[]
  deliveries: Delivery[]
  palletLines: StoredPalletLine[]
}

/** Runs a booking. When it is turned down halfway, everything is as it was before. */
export function allOrNothing<Result>(data: Data, book: () => Result): Result {
  const { variants, history, ...rest } = data
  // The two long lists hold flat records; their entries need no deep copies.
  const before = { ...structuredClone(rest), variants: variants.map((one) => ({ ...one })), history: [...history] }
  try {
    return book()
  } catch (error) {
    Object.assign(data, before)
    throw error
  }
}
