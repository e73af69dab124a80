import type { Gs1Fields, Location, Variant } from '@/constants'
import type { RouteName } from './routes'

// What the parameters of several features' screens are made of. A screen's own stand in its props.

/** A scanned item on its way through a process. */
export interface ScannedCode {
  barcode: string
  gs1Fields: Gs1Fields
}

/** Values typed for the batch, by field name. */
export interface EnteredProductData {
  productData: Record<string, unknown>
}

/** Where goods are booked. A location step gives the name alone: the id is empty until somebody looks it up. */
export interface ChosenLocation {
  locationName: string
  locationId: string
}

/** Names the screen that a process comes back to. */
export interface ReturnParams {
  returnScreen: RouteName
}

/** What a screen that opens the camera or the manual entry passes on its way. */
export interface CodeScreenParams {
  title?: string
  name?: string
  processId?: string
  returnScreen?: RouteName
  orderDetails?: object
  isBatch?: boolean
  captureLocation?: boolean
  productData?: Record<string, unknown>
}

export type OnLocationConfirm = (location: { id: string; name: string }) => void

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

/** What the user settled for one unit; the last two come from a variant picked in the list. */
export interface MandatoryFieldsResult {
  tag: string
  gs1Fields: Gs1Fields
  quantity?: number
  variantId?: string
  /** the picked one, for what has to be checked of it */
  variant?: Variant
}
