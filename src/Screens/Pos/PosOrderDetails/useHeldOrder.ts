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
 * and from any gap in the live updates, until lines and totals have been read again. Its reads must not overlap.
 */
export function useHeldOrder(orderId: string) {
  const [shown, setShown] = useState<HeldOrder>({ lines: [], parts: 0, price: 0, hasFailed: false })
  const held = useRef({
    order: shown,
    changeCount: 0,
    changesRead: -1,
    /** Products of own changes after which the lines have not been read. */
    unreadTags: new Set<string>(),
  }).current

  function update(part: Partial<HeldOrder>) {
    held.order = { ...held.order, ...part }
    setShown(held.order)
  }

  /** `tag` is the product of a change made here. */
  function doubt(tag?: string) {
    held.changeCount++
    if (tag) held.unreadTags.add(tag)
  }

  async function readLines() {
    const lines = await getPosOrderDetails(orderId)
    throwRefusal(lines)
    if (!Array.isArray(lines)) throw new Error()
    held.unreadTags.clear()
    update({ lines })
    return lines
  }

  /** Reads the lines, then the totals. A failure throws, and leaves what it could not read as it was. */
  async function read() {
    const { changeCount } = held
    held.changesRead = -1
    await readLines()

    const products = await getPosProductItem(orderId)
    throwRefusal(products)
    if (!products?.metadata) throw new Error()
    const parts = products.metadata.total
    const price =
      parts > 0 ? products.data.reduce((sum, { orderItems }) => sum + (Number(orderItems?.value) || 0), 0) : 0
    const customerName = products.data[0]?.customer?.name ?? held.order.customerName
    update({ parts, price, customerName, hasFailed: false })
    held.changesRead = changeCount
  }

  const handleGetOrderDetails = () => read().catch(() => update({ hasFailed: true }))

  /** For what must not rest on old figures: the total to be signed. */
  async function getCurrent() {
    if (held.changesRead !== held.changeCount) await read()
    return held.order
  }

  useOrderUpdates(
    orderId,
    ({ itemId, filledQuantity }) => {
      const { lines } = held.order
      // The device hears of its own changes too.
      if (lines.some((line) => line._id === itemId && line.filledQuantity === filledQuantity)) return
      doubt()
      update({ lines: withFilledQuantity(lines, itemId, filledQuantity) })
    },
    () => doubt(),
  )

  const changeLines = (change: (lines: CustomerOrderItem[]) => CustomerOrderItem[]) =>
    update({ lines: change(held.order.lines) })

  const findLine = (lineId: string) => held.order.lines.find(({ _id }) => _id === lineId)
  const isUnread = (tag = '') => held.unreadTags.has(tag)

  /** The number on the screen; none while an own change may be missing from it, as after a lost reply. */
  function getShownQuantity(lineId: string) {
    const line = findLine(lineId)
    return line && !isUnread(line.tag) ? line.quantity : undefined
  }

  return {
    shown,
    read,
    readLines,
    handleGetOrderDetails,
    getCurrent,
    doubt,
    changeLines,
    findLine,
    isUnread,
    getShownQuantity,
  }
}
