/*
 * Takes orders through the steps of a flow: scans are matched to order lines, booked on the stock
 * as the step demands, and counted. addScans hands each scan to addScan, which checks limits,
 * books stock, stores an entry and lets fill raise the counts; steps that are now filled go to
 * fulfillStep. An entry keeps its stock bookings, so removeEntry can reverse stock and counts
 * together. A refused scan becomes a part of the answer and does not stop the scans after it.
 */
import type {
  Flow,
  FlowAddItemResult,
  FlowOrder,
  FlowOrderItem,
  FlowScanPayload,
  FlowStep,
  StepStatus,
} from '../../src/constants/records'
import type { Data, Item, StoredFlowEntry } from '../data'
import { pagedContent } from '../lists'
import { findById, findItem } from '../lookUp'
import { itemDetails, newStepStatus, variantRecord } from '../records'
import { type Call, known, knownById, need, Refusal, refuse, route } from '../router'
import {
  addHistory,
  type Booking,
  fittingVariants,
  gs1Fields,
  move,
  putIn,
  readQuantity,
  takeBack,
  takeOut,
  unitFields,
} from '../stock'
import { isoNow, newId } from '../world'
import { addLabel, removeLabel } from './labels'
import { addHistoryPicture } from './pictures'
import { PRINTER_OFFLINE, print } from './printing'

const flowById = (data: Data, id: string): Flow => knownById(data.flows, id, 'Flow')

/**
 * The order must belong to the flow in the address, so the id of an order from another flow is not
 * found.
 */
const orderById = (data: Data, flowId: string, orderId: string): FlowOrder =>
  known(
    data.flowOrders.find((order) => order._id === orderId && order.flowId === flowId),
    'Order',
  )

const lineById = (order: FlowOrder, itemId: string): FlowOrderItem => knownById(order.orderItems, itemId, 'Order line')

const stepOf = (flow: Flow, key: string): FlowStep =>
  known(
    flow.steps.find((step) => step.key === key),
    'Step',
  )

/** The state of a step, of an order or of one of its lines. */
function statusOf(record: { stepStatus: StepStatus[] }, stepKey: string): StepStatus {
  let status = record.stepStatus.find((step) => step.stepKey === stepKey)
  // A missing state is created and stored on the record, so callers can change what they get. Even
  // a plain read can therefore add a pending state at the end of the list.
  if (!status) {
    status = { stepKey, status: 'pending', filledQuantity: 0 }
    record.stepStatus.push(status)
  }
  return status
}

/** An order with the stock of its items as it is now. */
function orderRecord(data: Data, order: FlowOrder): FlowOrder {
  const orderItems = order.orderItems.map((line) => {
    const item = findItem(data, line.inventoryDetails?.tag)
    // Built from the variants at the time of the call and put on a copy of the line, so the stored
    // order carries no stock figures that could grow stale.
    const productDetails = (item ? fittingVariants(data, item) : []).map((variant) => ({
      location: data.locations
        .filter(({ name }) => name === variant.locationName)
        .map(({ _id, name }) => ({ _id, name })),
      count: variant.quantity,
      expirationDate: variant.expirationDate,
    }))
    return { ...line, productDetails }
  })
  return { ...order, orderItems }
}

/** The item that a scan means. The number of a known tag decides before the code. */
function scannedItem(data: Data, { product = {}, productBarCode }: FlowScanPayload): Item | undefined {
  // Each comparison first needs a number in the scan; otherwise a scan without a tid would match a
  // variant without one.
  const tagged = data.variants.find(
    ({ tid, epc }) => (product.tid && tid === product.tid) || (product.epc && epc === product.epc),
  )
  if (tagged) return findById(data.items, tagged.inventoryId)
  return findItem(data, productBarCode) ?? findById(data.items, product.inventoryId)
}

/** The order line for an item: by its code, or by its SKU where the line names no code; the first unfilled one. */
function findLine(order: FlowOrder, item: Item, stepKey: string): FlowOrderItem | undefined {
  const lines = order.orderItems.filter(({ inventoryDetails, originalInventoryDetails }) => {
    // A line that names a code is compared by that code alone, even where the SKUs agree. An item
    // without a SKU matches no line by SKU, so two missing values do not count as equal.
    if (inventoryDetails?.tag) return inventoryDetails.tag === item.tag
    return Boolean(item.sku) && originalInventoryDetails?.sku === item.sku
  })
  // With two lines for one item, the first filled 2 of 2 and the second 0 of 3, the second is
  // taken. If no line is open, the first match is still returned, and addScan decides whether more
  // may be booked on it.
  return lines.find((line) => !line.isExtra && statusOf(line, stepKey).filledQuantity < line.quantity) ?? lines[0]
}

/**
 * An extra line has nothing ordered, hence quantity 0. Its isExtra flag exempts it from the
 * quantity limit and from the test whether a step is filled.
 */
function addExtraLine(data: Data, flow: Flow, order: FlowOrder, item: Item): FlowOrderItem {
  const line: FlowOrderItem = {
    _id: newId('line'),
    quantity: 0,
    isExtra: true,
    inventoryId: item._id,
    inventoryDetails: itemDetails(data, item),
    stepStatus: newStepStatus(flow),
  }
  order.orderItems.push(line)
  return line
}

/**
 * Increase puts goods in at the destination, move takes them from the source to the destination,
 * and what remains is a plain withdrawal. The last two can touch several variants, so the result
 * is a list, which removeEntry later hands to takeBack.
 */
function bookStock(call: Call, step: FlowStep, item: Item, scan: FlowScanPayload): Booking[] {
  const { data } = call
  const operation = step.settings.inventoryOperation ?? 'none'
  // Without an operation the scan still counts on the order, but the stock stays as it is and the
  // entry has no bookings to reverse.
  if (operation === 'none') return []
  const { quantity, fromLocationBarCode, toLocationBarCode, product = {} } = scan
  const fields = unitFields(data, product)
  if (operation === 'increase') return [putIn(call, { item, location: toLocationBarCode, quantity, fields }).booking]
  const source = { item, location: fromLocationBarCode, quantity, variantId: product._id, fields }
  const taken = operation === 'move' ? move(call, { ...source, to: toLocationBarCode }) : takeOut(call, source)
  return taken.map(({ booking }) => booking)
}

/** Books one scan on an order, or throws why not. */
function addScan(
  call: Call,
  flow: Flow,
  order: FlowOrder,
  scan: FlowScanPayload,
  canChoose: boolean,
): FlowAddItemResult {
  const { data } = call
  const { stepKey, product = {}, fromLocationBarCode, toLocationBarCode } = scan
  const step = stepOf(flow, stepKey)
  const orderStatus = statusOf(order, stepKey)
  if (orderStatus.status === 'fulfilled') throw refuse('Step is fulfilled')
  const quantity = readQuantity(scan.quantity)
  const item = scannedItem(data, scan)
  const found = item && findLine(order, item, stepKey)
  // An item that is on no line is accepted as an extra one unless the flow ignores extra items.
  if (!item || (!found && flow.settings.ignoreExtraItems)) throw refuse('Item not on list')

  if (found && !found.isExtra && !flow.settings.allowGreaterQuantityScans) {
    // With 5 ordered and 3 filled the rest is 2: a scan of 2 passes, a scan of 3 is refused with
    // 'Only 2 left to scan'.
    const rest = found.quantity - statusOf(found, stepKey).filledQuantity
    if (rest <= 0) throw refuse('Quantity reached')
    if (quantity > rest) throw refuse(`Only ${rest} left to scan`)
  }

  const operation = step.settings.inventoryOperation
  // Goods that leave a place can come from several batches. If the caller can choose and named no
  // variant, the candidates go back and nothing is booked; a repeated scan with product._id skips
  // this question. An increase takes from no batch and needs no choice.
  if (canChoose && !product._id && (operation === 'decrease' || operation === 'move')) {
    const variants = fittingVariants(data, item, unitFields(data, product), fromLocationBarCode)
    if (variants.length > 1) {
      return { isSuccess: false, item: scan, variants: variants.map((variant) => variantRecord(data, variant)) }
    }
  }

  // The stock is booked before the order gets a line, an entry or a count, so a booking that
  // throws leaves none of these behind.
  const bookings = bookStock(call, step, item, scan)
  const line = found ?? addExtraLine(data, flow, order, item)
  // Where a scan was spread over several variants, the entry describes the first one, while its
  // bookings still hold them all.
  const booked = findById(data.variants, bookings[0]?.variantId)
  // The unit fields of the scan are spread after those of the booked variant, so they win where
  // both name the same field.
  const entry: StoredFlowEntry = {
    _id: newId('entry'),
    orderId: order._id,
    orderItemId: line._id,
    stepKey,
    quantity,
    createDate: isoNow(call),
    tag: item.tag,
    ...(booked && gs1Fields(booked)),
    ...unitFields(data, product),
    fromLocationBarCode,
    toLocationBarCode,
    product: unitFields(data, product),
    productDetails: booked && variantRecord(data, booked),
    inventoryDetails: itemDetails(data, item),
    bookings,
  }
  data.flowOrderEntries.push(entry)
  fill(order, line, entry, quantity)
  orderStatus.status = 'processing'
  statusOf(line, stepKey).status = 'processing'
  if (order.status === 'pending') order.status = 'processing'
  order.updatedAt = isoNow(call)
  return { isSuccess: true, item: scan, inventoryItem: shownEntry(entry) }
}

/**
 * The stock bookings serve to undo an entry and are left out of what clients get.
 */
const shownEntry = ({ bookings: _, ...entry }: StoredFlowEntry) => entry

/** Counts a quantity, or a negative one when an entry is removed. */
function fill(order: FlowOrder, line: FlowOrderItem, entry: StoredFlowEntry, quantity: number) {
  // Order and line keep separate counts per step; both change by the same amount here, which keeps
  // them in agreement.
  statusOf(order, entry.stepKey).filledQuantity += quantity
  statusOf(line, entry.stepKey).filledQuantity += quantity
  const places = line.settings?.allowedPlaces ?? []
  // The destination stored on the entry picks the place, so a removal lowers the same count that
  // the scan raised while the line's places are unchanged. A line without allowed places skips
  // this count.
  const place =
    places.find(({ locationName }) => locationName && locationName === entry.toLocationBarCode) ??
    places.find(({ locationName }) => locationName === '')
  if (place) place.currentCount += quantity
}

/** Books scans one after the other. Where nobody can choose between batches, the earliest expiry is taken. */
function addScans(call: Call, flow: Flow, order: FlowOrder, scans: FlowScanPayload[], canChoose: boolean) {
  // Each scan sees the counts and stock left by the one before it. Where the limit applies and a
  // line has 1 left, two scans of 1 give one success and one 'Quantity reached'.
  const responses = scans.map((scan): FlowAddItemResult => {
    try {
      return addScan(call, flow, order, scan, canChoose)
    } catch (error) {
      // A Refusal concerns one scan and becomes its response; other errors end the whole call.
      if (!(error instanceof Refusal)) throw error
      return { isSuccess: false, item: scan, error: error.message }
    }
  })
  // Steps are closed after the last scan of the batch. Closing one in between would make addScan
  // refuse the remaining scans for it, such as extra items.
  const booked = new Set(responses.filter(({ isSuccess }) => isSuccess).map(({ item }) => item.stepKey))
  for (const stepKey of booked) {
    const { podSettings } = stepOf(flow, stepKey).settings
    const ordered = order.orderItems.filter(({ isExtra }) => !isExtra)
    // The length test is needed because every is true for an empty list: an order with nothing but
    // extra lines would otherwise close its step after the first batch.
    const isFilled =
      ordered.length > 0 && ordered.every((line) => statusOf(line, stepKey).filledQuantity >= line.quantity)
    if (isFilled && !flow.settings.preventAutoFulfill && !podSettings?.isRequired)
      fulfillStep(call, flow, order, stepKey)
  }
  return responses
}

/**
 * Closes a step for the order and its lines and lets the next one start. A step that is already
 * closed returns early, so a repeated call changes nothing.
 */
function fulfillStep(call: Pick<Call, 'now'>, flow: Flow, order: FlowOrder, stepKey: string) {
  // Called for its check alone: statusOf would otherwise add a state for a key that the flow does
  // not have.
  stepOf(flow, stepKey)
  const status = statusOf(order, stepKey)
  if (status.status === 'fulfilled') return
  status.status = 'fulfilled'
  for (const line of order.orderItems) statusOf(line, stepKey).status = 'fulfilled'
  // The next step is whatever state is stored after this one, so stepStatus has to keep the order
  // of the flow's steps. After the last step the index is past the end and next is undefined.
  const next = order.stepStatus[order.stepStatus.indexOf(status) + 1]
  if (next) next._canStartStep = true
  if (order.status === 'pending') order.status = 'processing'
  // The client has no button that closes an order of a single step.
  if (flow.steps.length === 1) order.status = 'fulfilled'
  order.updatedAt = isoNow(call)
}

function removeEntry(call: Call, order: FlowOrder, entryId: string) {
  const { data } = call
  const entry = known(
    data.flowOrderEntries.find(({ _id, orderId }) => _id === entryId && orderId === order._id),
    'Entry',
  )
  if (statusOf(order, entry.stepKey).status === 'fulfilled') throw refuse('Step is fulfilled')
  // The stock is reversed first, so if that throws, the entry and its counts are still in place.
  takeBack(call, entry.bookings)
  const line = lineById(order, entry.orderItemId)
  fill(order, line, entry, -entry.quantity)
  data.flowOrderEntries = data.flowOrderEntries.filter((one) => one !== entry)
  // Tested after the entry has left the list, as it would otherwise find itself. An extra line
  // goes with its last entry; an ordered line stays even when nothing is booked on it.
  const isEmpty = !data.flowOrderEntries.some(({ orderItemId }) => orderItemId === line._id)
  if (line.isExtra && isEmpty) order.orderItems = order.orderItems.filter((one) => one !== line)
  order.updatedAt = isoNow(call)
}

/** The flow and the order that an address names. */
const opened = ({ data, params }: Call<'flowId' | 'orderId'>) => ({
  flow: flowById(data, params.flowId),
  order: orderById(data, params.flowId, params.orderId),
})

const ORDER = 'flow-orders/{flowId}/orders/{orderId}'

export const flowOrderRoutes = [
  route('GET flow-orders/{flowId}/orders', ({ data, params, query }) => {
    const { _id } = flowById(data, params.flowId)
    return pagedContent(
      data.flowOrders.filter(({ flowId }) => flowId === _id),
      query,
      { limit: 20 },
    )
  }),
  route(`GET ${ORDER}`, (call) => orderRecord(call.data, opened(call).order)),

  route('POST flow-orders/{flowId}/create', (call) => {
    const { data, params, body } = call
    const flow = flowById(data, params.flowId)
    need(body, 'orderCode')
    // Codes are compared with the orders of all flows, not just those of this one.
    if (data.flowOrders.some(({ orderCode }) => orderCode === body.orderCode)) throw refuse('Duplicate order code')
    data.flowOrders.push({
      _id: newId('order'),
      flowId: flow._id,
      orderCode: body.orderCode,
      status: 'pending',
      customerName: body.customerName,
      customerEmail: body.customerEmail,
      createdAt: isoNow(call),
      updatedAt: isoNow(call),
      orderItems: [],
      stepStatus: newStepStatus(flow),
    })
  }),

  route(`POST ${ORDER}/add`, (call) => {
    const { flow, order } = opened(call)
    need(call.body, 'items')
    // A request without an idempotency key can be answered with variants to choose from; one that
    // carries a key is booked without asking.
    const responses = addScans(call, flow, order, call.body.items, !call.headers['idempotency-key'])
    return { order: orderRecord(call.data, order), responses }
  }),

  route(`GET ${ORDER}/entries`, (call) => {
    const { order } = opened(call)
    const entries = call.data.flowOrderEntries.filter(({ orderId }) => orderId === order._id)
    return pagedContent(entries.map(shownEntry), call.query, { limit: 1000 })
  }),

  route('DELETE flow-orders/{flowId}/remove-entry/{orderId}/item/{itemId}/step/{stepKey}/{entryId}', (call) => {
    removeEntry(call, opened(call).order, call.params.entryId)
  }),
  route('DELETE flow-orders/{flowId}/remove-entries/{orderId}', (call) => {
    need(call.body, 'orderEntryIds')
    for (const entryId of call.body.orderEntryIds) removeEntry(call, opened(call).order, entryId)
  }),

  route(`POST ${ORDER}/steps/{stepKey}/fulfill`, (call) => {
    const { flow, order } = opened(call)
    fulfillStep(call, flow, order, call.params.stepKey)
  }),

  route(`POST ${ORDER}/steps/{stepKey}/submit-pod`, (call) => {
    const { flow, order } = opened(call)
    const { stepKey } = call.params
    stepOf(flow, stepKey)
    need(call.body, 'signatureBase64')
    const { customerEmail = '', customerName = '', signatureBase64, receivedBy = '' } = call.body
    // A text such as 'data:image/png;base64,AAAA' splits into the type image/png and the content
    // AAAA. Text of another form matches nothing, which leaves no content and leads to the refusal
    // below.
    const [, type = 'image/jpeg', content = ''] = /^data:([^;]+);base64,(.*)$/s.exec(signatureBase64) ?? []
    if (!content) throw refuse('The signature is no picture')
    const image = newId('signature')
    call.pictures.set(image, { type, content: Buffer.from(content, 'base64') })
    // The step holds the id of the picture; its bytes stay in call.pictures under that id.
    statusOf(order, stepKey).podData = { userId: call.user._id, image, customerName, customerEmail, receivedBy }
    fulfillStep(call, flow, order, stepKey)
    // An order whose last open step is closed by a signature is closed with it and needs no
    // separate call to fulfill.
    if (order.stepStatus.every(({ status }) => status === 'fulfilled')) order.status = 'fulfilled'
  }),

  route(`POST ${ORDER}/fulfill`, (call) => {
    const { order } = opened(call)
    if (order.stepStatus.some(({ status }) => status !== 'fulfilled')) throw refuse('Order has open steps')
    order.status = 'fulfilled'
    order.updatedAt = isoNow(call)
  }),

  route(`POST ${ORDER}/items/{itemId}/create-and-print`, (call) => {
    const { flow, order } = opened(call)
    const { body } = call
    const line = lineById(order, call.params.itemId)
    need(body, 'quantity', 'stepKey')
    const { quantity, stepKey, fromLocationBarCode = '', toLocationBarCode = '', printerName, filePath } = body
    // A line that names only a product code is printed for the item given, else for the one it was ordered as.
    const ordered = findById(call.data.items, line.inventoryId)
    const productBarCode = line.inventoryDetails?.tag ?? (body.productBarCode || ordered?.tag)
    const product = unitFields(call.data, body)
    const scan = { productBarCode, quantity, stepKey, fromLocationBarCode, toLocationBarCode, product }
    // Passing false rules out an answer with variants to choose from, so the single response is
    // either a booking or an error.
    const [response] = addScans(call, flow, order, [scan], false)
    if (response?.error) throw refuse(response.error)
    // Printing comes after the booking, so a failed print is reported as printError while the
    // booking stands. Without a printer name nothing is printed and no error is given.
    const isPrinted = !printerName || print(call, printerName, filePath, productBarCode, quantity)
    return isPrinted ? {} : { printError: PRINTER_OFFLINE }
  }),

  route(`POST ${ORDER}/addNotes`, (call) => {
    opened(call).order.notes = call.body?.notes ?? ''
  }),
  route(`POST ${ORDER}/orderComment/{itemId}`, (call) => {
    const line = lineById(opened(call).order, call.params.itemId)
    need(call.body, 'comment')
    const item = findItem(call.data, line.inventoryDetails?.tag)
    if (item) addHistory(call, item._id, 'comment', call.body.comment)
    return { success: true }
  }),
  route(`POST ${ORDER}/item/{itemId}/addLabel/{labelId}`, (call) => {
    addLabel(call.data, lineById(opened(call).order, call.params.itemId), call.params.labelId)
  }),
  route(`POST ${ORDER}/item/{itemId}/removeLabel/{labelId}`, (call) => {
    removeLabel(lineById(opened(call).order, call.params.itemId), call.params.labelId)
  }),
  route(`POST ${ORDER}/item/{itemId}/photo`, (call) => {
    const line = lineById(opened(call).order, call.params.itemId)
    const item = findItem(call.data, line.inventoryDetails?.tag)
    // If the line's item is not found, the photo is filed under the id of the line.
    addHistoryPicture(call, item?._id ?? line._id, 'photo')
  }),
]
