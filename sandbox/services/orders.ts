/*
 * Serves customer orders from creation through picking or sale to fulfilment and closing. One
 * route adds to an order: custody orders are tried first, then body.forPos decides between selling
 * and picking. A pick takes stock out, raises the line's filled quantity and stores an entry with
 * its bookings in data.picks, from which a put-back later undoes it. The status goes from '0' to
 * '1' with the first line change, to '2' when fulfilled and to '4' when closed.
 */
import type { CustomerOrderItem, OrderItemScanEntry } from '../../src/constants/records'
import type { Data, Item, StoredOrder } from '../data'
import { filterRows, pagedData, parseFilters } from '../lists'
import { findById, findItem } from '../lookUp'
import { type Call, known, knownById, need, refuse, route } from '../router'
import {
  type Booking,
  ensureLocation,
  fittingVariants,
  nameOf,
  readQuantity,
  ShortOfStock,
  takeBack,
  takeOut,
} from '../stock'
import { isoNow, newId } from '../world'
import { custodyDetails, fulfillCustodyOrder, LOCATION_ERROR, recordCustody } from './custody'

const orderById = (data: Data, id: string): StoredOrder => knownById(data.orders, id, 'Order')

const shownOrder = ({ lines: _, ...order }: StoredOrder) => order

const filledOf = (line: CustomerOrderItem) => line.filledQuantity ?? 0

/** Brings an order up to date after a change of one of its lines, and tells every device that has it open. */
function lineChanged({ sendLive, ...call }: Call, order: StoredOrder, line: CustomerOrderItem) {
  // Only a new order moves on; a later status stays as it is.
  if (order.status === '0') order.status = '1'
  order.updatedAt = isoNow(call)
  // Sends the filled quantity as it is now, so callers must change the line first.
  sendLive(order._id, { type: 'add', itemId: line._id, filledQuantity: filledOf(line) })
}

/**
 * Tries the tag or kit code first, then the sku. The check for undefined keeps an item without a
 * sku from matching a line without a product code.
 */
const itemOfLine = (data: Data, line: CustomerOrderItem): Item | undefined =>
  findItem(data, line.tag ?? line.kitCode) ??
  data.items.find(({ sku }) => sku !== undefined && (sku === line.productCode || sku === line.kitCode))

/** A line with the places where its item lies. */
function shownLine(data: Data, line: CustomerOrderItem): CustomerOrderItem {
  const item = itemOfLine(data, line)
  // A Set made from undefined is empty, so a line whose item isn't found gets no locations.
  // Several variants in one place give that place once.
  const places = new Set(item && fittingVariants(data, item).map(({ locationName }) => locationName))
  return { ...line, locations: [...places].map((name) => ensureLocation(data, name)) }
}

/**
 * Makes its checks first, then takes the stock, and changes the line last, so a refused pick
 * leaves the line and the history untouched.
 */
function pick(call: Call<'id'>, order: StoredOrder) {
  const { data, user, params, body } = call
  const line = knownById(order.lines, params.id, 'Order line')
  const { defaultQuantity: unitKey, locationBarCode, palletId } = body
  // The body names the field of the line that holds the pack size: with 12 in that field, a
  // quantity of 2 means 24 pieces. A field that isn't set counts as 1.
  const packSize = unitKey ? Number(line[unitKey as 'defaultQuantity'] ?? 1) : 1
  const quantity = readQuantity(Number(body.quantity) * packSize)
  // With 10 ordered and 7 filled, 3 are left: picking 3 passes, picking 4 is answered with a
  // message.
  const rest = line.quantity - filledOf(line)
  if (quantity > rest) return { success: false, message: rest > 0 ? `Only ${rest} left to pick` : 'Quantity reached' }

  // Stays empty when no location was scanned or the item isn't found. The line is then filled
  // without stock being taken, and a put-back has no bookings to return.
  let bookings: Booking[] = []
  const item = itemOfLine(data, line)
  if (locationBarCode && item) {
    // Tells a wrong location apart from one that holds the item but too little of it.
    if (!fittingVariants(data, item, {}, locationBarCode).length) throw refuse(LOCATION_ERROR)
    try {
      bookings = takeOut(call, { item, location: locationBarCode, quantity }).map(({ booking }) => booking)
    } catch (error) {
      // Too little stock is an ordinary answer for the user; other errors go on to the caller.
      if (error instanceof ShortOfStock) return { success: false, message: error.message }
      throw error
    }
  }
  line.filledQuantity = filledOf(line) + quantity
  if (palletId) addToPallet(line, palletId, quantity)
  // Keeps the bookings, the quantity and the pallet, since the put-back reads them from here.
  data.picks.push({
    _id: newId('pick'),
    orderId: order._id,
    orderItemId: line._id,
    status: 'picked',
    pickedFromLocation: locationBarCode ?? '',
    userName: nameOf(user),
    userEmail: user.email,
    pickTime: isoNow(call),
    quantity,
    palletId,
    bookings,
  })
  lineChanged(call, order, line)
  return { success: true, filledQuantity: line.filledQuantity }
}

/**
 * The quantity is negative on a put-back. A pallet that falls to 0 is dropped: 5 on it and -5
 * added removes it from the line. The pallet just changed moves to the end of the list.
 */
function addToPallet(line: CustomerOrderItem, palletId: string, quantity: number) {
  const pallets = line.pallets ?? []
  const pallet = pallets.find((one) => one.palletId === palletId) ?? { _id: newId('pallet'), palletId, qty: 0 }
  pallet.qty += quantity
  line.pallets = [...pallets.filter((one) => one !== pallet && one.qty > 0), ...(pallet.qty > 0 ? [pallet] : [])]
}

/** The code after the highest one, since orders may have been deleted. */
function nextSaleCode({ orders }: Data) {
  // A code of another form counts as 0 and so doesn't affect the highest number.
  const numbers = orders.map(({ orderCode }) => Number(/^POS-(\d+)$/.exec(orderCode)?.[1] ?? 0))
  // The first code is POS-1001; after POS-1007 comes POS-1008.
  return `POS-${Math.max(1000, ...numbers) + 1}`
}

/** Adds to a point-of-sale order; a return or a reduction has a negative quantity. */
function sell(call: Call<'id'>, order: StoredOrder) {
  const { data, params, body } = call
  const item = known(findItem(data, params.id), 'Item')
  const quantity = Number(body.quantity) || 0
  // An item has one line in the sale, found by tag. A new line starts at 0, so the addition below
  // serves both cases.
  let line = order.lines.find(({ tag }) => tag === item.tag)
  if (!line) {
    line = {
      _id: newId('line'),
      tag: item.tag,
      productCode: item.sku,
      productName: item.name ?? item.tag,
      category: 'product',
      quantity: 0,
    }
    order.lines.push(line)
  }
  line.quantity += quantity
  // What is sold counts as handed over at once, so both quantities stay equal, below zero too: 2
  // sold and 3 returned gives -1. No stock is booked here.
  line.filledQuantity = line.quantity
  lineChanged(call, order, line)
  return { success: true, filledQuantity: line.quantity }
}

/** The lines of orders with their money value, one row for each. */
function productLines(data: Data, orders: StoredOrder[]) {
  return orders.flatMap(({ customer, lines }) =>
    lines.map((line) => {
      const price = Number(findItem(data, line.tag)?.price ?? 0)
      // Rounded to two decimals, because a price of 0.1 times 3 would otherwise give
      // 0.30000000000000004. An item without a price counts as 0.
      return { customer, orderItems: { ...line, value: Math.round(price * line.quantity * 100) / 100 } }
    }),
  )
}

/**
 * Leaves out the ids of order and line, the bookings and the pallet, which the history shown to
 * users does without.
 */
const shownPick = ({ orderId: _, orderItemId: __, bookings: ___, palletId: ____, ...entry }: Data['picks'][number]) =>
  entry satisfies OrderItemScanEntry

export const orderRoutes = [
  // The point-of-sale list is asked outside the common request function, at times with the cookie alone.
  route(
    'GET order/orders',
    ({ data, query }) => {
      // The event is taken out of the filters because it is compared by itself below.
      const { eventId, ...filters } = parseFilters(query)
      if (query.asProductList === 'true') {
        const lines = productLines(data, filterRows(data.orders, filters))
        return { data: lines, metadata: { total: lines.length } }
      }
      // Without an event in the query, this lists the orders that belong to no event.
      const orders = data.orders.filter((order) => order.eventId === (eventId || undefined))
      return pagedData(orders.map(shownOrder), query, { filters })
    },
    'cookie',
  ),
  route('GET order/order/{orderId}', ({ data, params }) =>
    orderById(data, params.orderId).lines.map((line) => shownLine(data, line)),
  ),
  route('GET order/order/{orderId}/tag/{tag}', ({ data, params }) => {
    const { lines } = orderById(data, params.orderId)
    const item = findItem(data, params.tag)
    // The scanned text may be a code of the line itself or lead to it through the item's sku.
    // Empty codes are skipped, or a missing code would equal a missing sku.
    const fitting = lines.filter(({ tag, productCode, kitCode }) =>
      [tag, productCode, kitCode].some((code) => code && (code === params.tag || code === item?.sku)),
    )
    // If two lines have the same item and the first is full, the second is chosen. If all are
    // full, the first is still shown.
    const line = fitting.find((one) => filledOf(one) < one.quantity) ?? fitting[0]
    return line
      ? { success: true, data: shownLine(data, line) }
      : { success: false, message: 'Item is not on this order' }
  }),

  route('POST order/order/add/v2/{orderId}/{id}', (call) => {
    const { data, params, body } = call
    const custodyOrder = findById(data.custodyOrders, params.orderId)
    if (custodyOrder) return recordCustody(call, custodyOrder)
    const order = orderById(data, params.orderId)
    return body.forPos ? sell(call, order) : pick(call, order)
  }),

  route('POST order/order/fulfill/{orderId}', (call) => {
    const { data, params } = call
    const custodyOrder = findById(data.custodyOrders, params.orderId)
    if (custodyOrder) return fulfillCustodyOrder(call, custodyOrder)
    const order = orderById(data, params.orderId)
    // A repeated call succeeds without changing the order again.
    if (Number(order.status) >= 2) return { success: true }
    // One line short of its quantity holds the order back; an order without lines passes.
    const open = order.lines.find((line) => filledOf(line) < line.quantity)
    if (open) return { success: false, message: `${open.productName} is not complete` }
    order.status = '2'
    order.updatedAt = isoNow(call)
    return { success: true }
  }),

  route('GET order/scanHistory/{orderId}/{orderItemId}', ({ data, params }) =>
    data.picks
      .filter(({ orderId, orderItemId }) => orderId === params.orderId && orderItemId === params.orderItemId)
      .map(shownPick),
  ),
  route('POST order/order/orderHistoryPutBack/{entryId}', (call) => {
    const { data, params } = call
    const entry = knownById(data.picks, params.entryId, 'Entry')
    // Keeps a second put-back of the same entry from returning the stock twice.
    if (entry.status === 'returned') return null
    // Looked up before the stock is returned, so a missing order stops the call with nothing
    // changed.
    const order = orderById(data, entry.orderId)
    const line = findById(order.lines, entry.orderItemId)
    takeBack(call, entry.bookings)
    entry.status = 'returned'
    // The line may have been deleted since the pick; stock and entry are brought up to date all
    // the same.
    if (line) {
      line.filledQuantity = filledOf(line) - entry.quantity
      if (entry.palletId) addToPallet(line, entry.palletId, -entry.quantity)
      lineChanged(call, order, line)
    }
    return { success: true }
  }),

  route('GET order/item/{orderId}', ({ data, params }) => ({ data: custodyDetails(data, params.orderId) })),

  route('POST order/addorder', (call) => {
    const { data, body } = call
    need(body, 'customerCode', 'eventId')
    // Customers of a sale are the teams of the 'pos' process. Without that process the list is
    // empty and the order is turned down below.
    const teams = data.application.processes.find(({ name }) => name === 'pos')?.teamList ?? []
    const customer = findById(teams, body.customerCode)
    const event = findById(data.posEvents, body.eventId)
    if (!customer || !event) return { success: false }
    const order: StoredOrder = {
      _id: newId('order'),
      orderCode: nextSaleCode(data),
      status: '0',
      createdAt: isoNow(call),
      updatedAt: isoNow(call),
      customerCode: customer._id,
      customerName: customer.name,
      customer: { name: customer.name },
      eventId: event._id,
      isReturn: Boolean(body.isReturn),
      lines: [],
    }
    data.orders.push(order)
    // Despite its name, event carries the id and code of the new order.
    return { success: true, event: { _id: order._id, orderCode: order.orderCode, customerCode: order.customerCode } }
  }),
  route('DELETE order/specificOrderDelete/{orderId}/{eventId}', ({ data, params }) => {
    const order = data.orders.find(({ _id, eventId }) => _id === params.orderId && eventId === params.eventId)
    // Orders with status '0' or '1' can be deleted, and the event must match as well as the id.
    if (!order || Number(order.status) > 1) return { success: false }
    data.orders = data.orders.filter((one) => one !== order)
    return { success: true }
  }),
  route('DELETE order/specificItemInOrderDelete/{lineId}/{orderId}/{eventId}', (call) => {
    const order = orderById(call.data, call.params.orderId)
    const line = knownById(order.lines, call.params.lineId, 'Order line')
    order.lines = order.lines.filter((one) => one !== line)
    order.updatedAt = isoNow(call)
  }),
  route(
    'POST order/closeOrder/{orderId}',
    (call) => {
      const order = orderById(call.data, call.params.orderId)
      // Set whatever the lines hold. As 4 is above 2, a later fulfil call succeeds and leaves this
      // status.
      order.status = '4'
      order.updatedAt = isoNow(call)
      return { success: true }
    },
    'cookie',
  ),
]
