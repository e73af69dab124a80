import type { FlowOrderItem } from '@/constants'

/** What the screen needs to know of a tapped order line in one step. */
export function readOrderLine(line: FlowOrderItem, stepKey: string) {
  const { inventoryDetails: item, originalInventoryDetails: ordered } = line
  const filled = line.stepStatus?.find((status) => status.stepKey === stepKey)?.filledQuantity ?? 0
  const trackBy = item?.trackBy || ordered?.trackBy
  const defaultQuantity = item?.defaultQuantity ?? ordered?.defaultQuantity
  return {
    tag: item?.tag,
    name: item?.name,
    remaining: Math.max(0, (line.quantity ?? 0) - filled),
    trackBy,
    defaultQuantity,
    // What is tracked singly gets a label for each piece in the box.
    labelsPerUnit: (trackBy === 'SINGLE' && defaultQuantity) || 1,
  }
}
