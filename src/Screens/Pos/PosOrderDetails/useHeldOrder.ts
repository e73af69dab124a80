import { useRef, useState } from 'react'
import { getPosOrderDetails, getPosProductItem } from '@/api/pos'
import { throwRefusal } from '@/api/throwRefusal'
import { withFilledQuantity } from '@/Components/OrderLines/orderLines'
import type { CustomerOrderItem } from '@/constants'
import { useOrderUpdates } from '@/services/liveUpdates/useOrderUpdates'

interface HeldOrder {
  lines: CustomerOrderItem[]
  parts: number
  price: number
  customerName?: string
  /** A load has failed, and no read has succeeded since. */
  hasFailed: boolean
}

/**
 * The device's copy of an order, and whether it can be trusted: it is in doubt from any change, made here or elsewhere,
 * until lines and totals have been read again. Its reads must not overlap.
 */
export function useHeldOrder(orderId: string) {
  const [shown, setShown] = useState<HeldOrder>({ lines: [], parts: 0, price: 0, hasFailed: false })
  const held = useRef({ order: shown, changeCount: 0, changesRead: -1 }).current

  function update(part: Partial<HeldOrder>) {
    held.order = { ...held.order, ...part }
    setShown(held.order)
  }

  function doubt() {
    held.changeCount++
  }

  /** Reads the lines, then the totals. A failure throws, and leaves what it could not read as it was. */
  async function read(onLinesRead?: () => void) {
    const { changeCount } = held
    held.changesRead = -1
    const lines = await getPosOrderDetails(orderId)
    throwRefusal(lines)
    if (!Array.isArray(lines)) throw new Error()
    update({ lines })
    onLinesRead?.()

    const products = await getPosProductItem(orderId)
    throwRefusal(products)
    if (!products?.metadata) throw new Error()
    const parts = products.metadata.total
    const price = parts > 0 ? products.data.reduce((sum, { orderItems }) => sum + orderItems.value, 0) : 0
    const customerName = products.data[0]?.customer?.name ?? held.order.customerName
    update({ parts, price, customerName, hasFailed: false })
    held.changesRead = changeCount
  }

  const handleGetOrderDetails = () => read().catch(() => update({ hasFailed: true }))

  /** For what must not rest on old figures: the difference to a typed quantity, the total to be signed. */
  async function getCurrent() {
    if (held.changesRead !== held.changeCount) await read()
    return held.order
  }

  useOrderUpdates(orderId, ({ itemId, filledQuantity }) => {
    const { lines } = held.order
    // The device hears of its own changes too.
    if (lines.some((line) => line._id === itemId && line.filledQuantity === filledQuantity)) return
    doubt()
    update({ lines: withFilledQuantity(lines, itemId, filledQuantity) })
  })

  const changeLines = (change: (lines: CustomerOrderItem[]) => CustomerOrderItem[]) =>
    update({ lines: change(held.order.lines) })

  return { shown, read, handleGetOrderDetails, getCurrent, doubt, changeLines }
}
