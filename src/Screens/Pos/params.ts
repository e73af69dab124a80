/** What the screens that open a new order hand on to each other. */
export interface NewOrderParams {
  title: string
  /** The event's id. */
  name: string
  /** No amount, but the return flag: null for a sale, true for a return. */
  quantity: boolean | null
}

export interface PosOrderParams {
  orderId: string
  /** The order's code. */
  orderName: string
  title: string
  /** Absent for a new order. */
  orderStatus: string
  isReturn: boolean
  /** The customer's name, as the order list holds it. */
  customerCode: string
  /** The customer as scanned for a new order. */
  customerName: string
  eventId: string
}

/** What the screens that add a product hand on to each other. */
export interface ProductEntryParams extends Pick<PosOrderParams, 'orderId' | 'orderName' | 'title'> {
  /** No amount, but the order's return flag. */
  quantity: boolean
  /** A code that the camera has read. */
  barCode: string
}
