import type { Gs1Fields, InventoryRecord, Location, ProcessRouteParams, Variant } from '@/constants'

/** What one screen passes to another, beside the names in `routes`. An opener gives the part that it has. */

/** A scanned item on its way through a process. */
interface ScannedCode {
  barcode: string
  gs1Fields: Gs1Fields
}

/** Values typed for the batch, by field name. */
interface EnteredProductData {
  productData: Record<string, unknown>
}

/** Where goods are booked. A location step gives the name alone: the id is empty until somebody looks it up. */
interface ChosenLocation {
  locationName: string
  locationId: string
}

/** Names the screen that a process comes back to. */
interface ReturnParams {
  returnScreen: string
}

type OnLocationConfirm = (location: { id: string; name: string }) => void

/** What the screens that ask for a location are opened with; most of it goes on with the location. */
export interface LocationStepParams
  extends Omit<ProcessRouteParams, 'scanType'>,
    ScannedCode,
    EnteredProductData,
    ReturnParams {
  isLocation: boolean
  /** a move asks where its goods go, not where they come from */
  toLocation: boolean
  /** a list of scans asked, and gets the location in its route */
  isBatch: boolean
  isRFID: boolean
  isKit: boolean
  inventoryId: string
  quantity: number
  confirmScreenProps: { productName?: string }
  /** of a move: the places that goods can come from; asked for when absent */
  presentLocations: Location[]
  onLocationNotFound: (isNotFound: boolean) => void
  /** a caller waits for the location */
  onLocationConfirm: OnLocationConfirm
  /** drop the location screens once the location is handed back */
  popAfterConfirm: boolean
}

/** The scan hub, which asks for an item or, as `Location`, for a location. */
export interface ScanHubParams extends LocationStepParams {
  scanType: ProcessRouteParams['scanType']
  headerTitle: string
  /** chosen already */
  location: { id: string; name: string }
}

export interface LocationReadParams extends ProcessRouteParams, ReturnParams {
  locationName: string
  onLocationConfirm: OnLocationConfirm
}

/** A line of an order while it is picked. */
export interface PickedOrderLine {
  orderItem: {
    tag?: string
    productName?: string
    name?: string
    /** the places that hold the item, the preferred one first */
    locations?: { _id?: string; name?: string; location?: { name?: string }[] }[]
  }
  requiredQuantity?: number
}

/** A location as `LocationCapture` gives it: without an id it is not known to the service yet. */
export type CapturedLocation = Partial<Location> & { name: string; address?: string }

export interface LocationCaptureParams {
  processTitle: string
  /** `variant` is the stock to take when the user settled for less than the line needs */
  onEnter: (location: CapturedLocation, variant?: Variant) => void
  /** looks the location up, and makes it when it is new; on unless switched off */
  shouldVerifyLocationOnServer: boolean
  itemScannedInfo: PickedOrderLine
  skipEnterConfirmation: boolean
}

/** A list of scans: what Home, the code and location steps and the product data editor pass to it. */
export interface BatchScanParams extends ProcessRouteParams, ScannedCode, ChosenLocation, EnteredProductData {}

export interface RFIDScannerParams extends ProcessRouteParams, ChosenLocation, EnteredProductData {
  stockCheckId: string
}

export interface ProductInfoParams
  extends ProcessRouteParams,
    ScannedCode,
    ChosenLocation,
    EnteredProductData,
    ReturnParams {
  isKit: boolean
  location: { id: string; name: string }
  /** the code is a tag's, of the kind that `rfidKey` names */
  isTIDScan: boolean
  rfidKey: 'epc' | 'tid'
}

/** What the user settled for one unit; the last two come from a variant picked in the list. */
export interface MandatoryFieldsResult {
  tag: string
  gs1Fields: Gs1Fields
  quantity?: number
  variantId?: string
}

export interface MandatoryFieldsParams {
  item: Partial<Pick<InventoryRecord, '_id' | 'mandatoryFields'>>
  /** the user picks a variant at the location, in place of entering values */
  isSelectionMode: boolean
  tag: string
  gs1Fields: Gs1Fields
  locationName: string
  processId: string
  /** to pick from, in place of the location's variants */
  options: Variant[]
  /** called once the screen has closed */
  onConfirm: (result: MandatoryFieldsResult) => void
  /** called after the hardware back button has closed the screen */
  onBackPress: () => void
}

export interface ItemNotFoundParams extends ProcessRouteParams, ScannedCode, ChosenLocation, ReturnParams {}

export interface AddNewItemParams extends ItemNotFoundParams {
  onItemCreated: (tag: string) => void
  onItemCreatedWithDetails: (item: InventoryRecord) => void
  /** the user leaves without the item, though its details are required */
  onRemoveConfirm: () => void
}

/** Whatever else the opener passes comes back to its `returnScreen` with the values. */
export interface ProductDataEditorParams extends EnteredProductData, ReturnParams {
  title: string
  [passedBack: string]: unknown
}

export interface RouteParams {
  ScanProduct: ScanHubParams
  Location: ScanHubParams
  LocationCameraScan: LocationStepParams
  LocationManualScan: LocationStepParams
  LocationRead: LocationReadParams
  LocationCapture: LocationCaptureParams
  BatchScan: BatchScanParams
  RFIDScanner: RFIDScannerParams
  ProductInfo: ProductInfoParams
  MandatoryFields: MandatoryFieldsParams
  ItemNotFound: ItemNotFoundParams
  AddNewItem: AddNewItemParams
  ProductDataEditor: ProductDataEditorParams
}

/** Any part of the route's parameters; for a route that has no entry above, whatever it is given. */
export type ParamsOf<Name extends string> = Name extends keyof RouteParams ? Partial<RouteParams[Name]> : object
