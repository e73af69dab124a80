// Every value travels unchanged in requests, replies and stored data, odd spellings included.

export enum ProcessName {
  GoodsIn = 'goods-in',
  GoodsOut = 'goods-out',
  Search = 'search',
  Inventory = 'inventory',
  Orders = 'orders',
  StockCheck = 'stock-check',
  POS = 'pos',
  Catering = 'catering',
  OrdersIn = 'orders-in',
  PutAway = 'put-away',
  MoveAB = 'move-a-to-b',
  /**
   * The value shares no word with the member's name, so a search for one does not find the other.
   */
  ChangeBagOwner = 'unlinkParentLink',
  WristBandPicklist = 'wristband-picklist',
  PropertyPicklist = 'property-picklist',
  DepatureProcess = 'departure-process',
  KitSettings = 'kitSettings',
  ConfirmProperty = 'confirmProperty',
  FlowOrders = 'flow-orders',
  AssociateTag = 'associate-tag-vestiko',
  Locationing = 'locationing',
}

/**
 * These differ from the process names in places: 'confirmProperty' is guarded by
 * 'confirm-property' and 'unlinkParentLink' by 'property-parent-unlink'. Go through
 * `PERMISSION_PROCESS_MAP` instead of reusing the process name as a permission.
 */
export enum PERMISSION_NAMES {
  PROPERTY_PARENT_LINK = 'property-parent-unlink',
  PROPERTY_PICKLIST = 'property-picklist',
  WRISTBAND_PICKLIST = 'wristband-picklist',
  DEPARTURE_PROCESS = 'departure-process',
  CONFIRM_PROPERTY = 'confirm-property',
}

/** Processes that only a user with `write` under the named permission sees. */
export const PERMISSION_PROCESS_MAP: Partial<Record<string, PERMISSION_NAMES>> = {
  [ProcessName.ChangeBagOwner]: PERMISSION_NAMES.PROPERTY_PARENT_LINK,
  [ProcessName.PropertyPicklist]: PERMISSION_NAMES.PROPERTY_PICKLIST,
  [ProcessName.WristBandPicklist]: PERMISSION_NAMES.WRISTBAND_PICKLIST,
  [ProcessName.DepatureProcess]: PERMISSION_NAMES.DEPARTURE_PROCESS,
  [ProcessName.ConfirmProperty]: PERMISSION_NAMES.CONFIRM_PROPERTY,
}

export enum RFIDIdentificationMethod {
  EPC = 'epc',
  TID = 'tid',
  EPC_TID = 'epc_tid',
}

export enum WebPrintingType {
  Zebra = 'Z',
  NiceLabel = 'N',
  Local = 'L',
  Bartender = 'B',
}

/**
 * Of these, `getNoExpiryClass` takes 'critical' and 'warning' as classes; 'none' gives no class,
 * just like a missing setting.
 */
export enum WarningTypeForNoExpiry {
  NONE = 'none',
  WARNING = 'warning',
  CRITICAL = 'critical',
}

export enum ScannerMode {
  BARCODE = 'BARCODE',
  RFID = 'RFID',
}

export enum FlowOrderStatusEnum {
  PENDING = 'pending',
  PROCESSING = 'processing',
  FULFILLED = 'fulfilled',
  /**
   * Compare with the member, not with a typed-out text: 'archived' does not equal this value.
   */
  ARCHIVED = 'archieved',
  CLOSED = 'closed',
  CANCELLED = 'cancelled',
}

export enum FlowOrderStepStatusEnum {
  PENDING = 'pending',
  PROCESSING = 'processing',
  FULFILLED = 'fulfilled',
}

/**
 * The values are digits as text, so a numeric 2 is not strictly equal to `fulfilled`.
 */
export enum OrderStatus {
  pending = '0',
  processing = '1',
  fulfilled = '2',
  archived = '3',
  closed = '4',
  cancelled = '5',
}

export enum EOrderItem {
  Product = 'product',
  Kit = 'kit',
}

/**
 * Names and values diverge here: 'IN_PROGRESS' is `PROCESSING` and 'PARTLY_COMPLETE' is
 * `PART_FULFILLED`.
 */
export enum OrderInStatus {
  PENDING = 'PENDING',
  PROCESSING = 'IN_PROGRESS',
  PART_FULFILLED = 'PARTLY_COMPLETE',
  FULFILLED = 'COMPLETE',
}

export enum VariantStatus {
  ARCHIVED = 'ARCHIVED',
  ACTIVE = 'ACTIVE',
  PAUSED = 'PAUSED',
}

/**
 * The state of the check as a whole; how far one user has got is a `JoinStockCheckStatus`.
 */
export enum StockCheckStatus {
  PENDING = 'PENDING',
  IN_PROGRESS = 'IN_PROGRESS',
  COMPLETE = 'COMPLETE',
}

export enum PosStatus {
  PENDING = 'PENDING',
  IN_PROGRESS = 'IN_PROGRESS',
  COMPLETE = 'COMPLETE',
}

/**
 * `getJoinStockCheckStatus` derives this for one user. `NOT_JOINED` is 0 and therefore falsy, so
 * compare with the member instead of testing for truth.
 */
export enum JoinStockCheckStatus {
  NOT_JOINED = 0,
  JOINED = 1,
  COMPLETED = 2,
}

/**
 * The numbers match those of `JoinStockCheckStatus`, and the status tests rely on it: they hold
 * both results against the same expected value.
 */
export enum JoinPosStatus {
  NOT_JOINED = 0,
  JOINED = 1,
  COMPLETED = 2,
}

/**
 * Not interchangeable with `StockCheckStatus`: the case differs, and the last state is 'completed'
 * here but 'COMPLETE' there.
 */
export enum StockCheckFlowJobStatus {
  PENDING = 'pending',
  PROCESSING = 'processing',
  COMPLETING = 'completing',
  COMPLETED = 'completed',
}

export enum TenantID {
  PLOME = 'plome',
  VESTIKO = 'vestiko',
}

export enum FieldType {
  TEXT = 'text',
  NUMBER = 'number',
  DATE = 'date',
  LIST = 'list',
  LIST_FILTERED = 'list_filtered',
  SELECT = 'select',
  MULTISELECT = 'multiselect',
  BOOLEAN = 'boolean',
  RANGE = 'range',
  LABELS = 'labels',
  PHOTO = 'photo',
  LOCATION = 'location',
  ATTACHMENT = 'attachment',
}
