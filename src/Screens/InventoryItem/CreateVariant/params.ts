import type { FlowOrderItem, InventoryRecord } from '@/constants'

/** Variants of an item are put into stock. */
export interface StockParams {
  inventoryItem: InventoryRecord
  /** after every creation, also one whose reply was lost */
  onCreated: () => void
}

/** Units of a tapped order line are added to a step of a flow order. */
export interface FlowParams {
  mode: 'flow-tap-to-select'
  orderItem: FlowOrderItem
  orderId: string
  flowId: string
  stepKey: string
  fromLocation: { name?: string } | null
  toLocation: { name?: string } | null
  /** closing the printer sheet also leaves the screen */
  autoBackOnSuccess: boolean
  /** after every call that the service accepted, or whose reply was lost */
  onDone: () => void
}
