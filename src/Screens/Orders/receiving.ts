import { toCounter } from '@/Components/OrderLines/orderLines'
import { type Delivery, OrderInStatus, type PalletLine } from '@/constants'

type Counted = Pick<PalletLine, 'Quantity' | 'totalReceivedQty'>

/** The service sends quantities as numbers or as text, and leaves out what is not received yet. */
export const toQuantity = (value: unknown) => Number(value) || 0

export const isDeliveryClosed = (delivery?: Pick<Delivery, 'status'>) =>
  delivery?.status === OrderInStatus.PART_FULFILLED || delivery?.status === OrderInStatus.FULFILLED

/** How far a line or a pallet has come. With nothing received it is not begun, even when nothing is expected. */
export function getProgress(received: unknown, expected: unknown) {
  if (!toQuantity(received)) return 'none'
  return toQuantity(received) >= toQuantity(expected) ? 'all' : 'part'
}

export const isAllReceived = (lines: Counted[]) =>
  lines.length > 0 && lines.every((line) => getProgress(line.totalReceivedQty, line.Quantity) === 'all')

/** The counter over a pallet's lines, or over the records of all pallets of a delivery. */
export function getFooterData(lines: Counted[]) {
  const completed = lines.reduce((sum, line) => sum + toQuantity(line.totalReceivedQty), 0)
  const total = lines.reduce((sum, line) => sum + toQuantity(line.Quantity), 0)
  return toCounter(completed, total)
}
