/*
 * Takes deliveries in, from scanning goods on pallets to booking them into stock. Receiving raises
 * totalReceivedQty on a pallet line and sets the delivery to IN_PROGRESS; closing sets COMPLETE or
 * PARTLY_COMPLETE, after which nothing more is received. Putting a pallet away books the
 * difference between totalReceivedQty and bookedQuantity, so these two fields must stay in step
 * with the stock. Exception flags sit on the single scans, and lines and pallets show the latest
 * of them.
 */
import type { Delivery, DeliveryPallet, ExceptionFlag, PalletLine } from '../../src/constants/records'
import type { Data, StoredPalletLine } from '../data'
import { pagedData } from '../lists'
import { type Call, known, need, route } from '../router'
import { nameOf, putIn, readQuantity } from '../stock'
import { isoNow, newId } from '../world'
import { locationNameOf } from './locations'
import { PRINTER_OFFLINE, print } from './printing'

const NO_FLAG: ExceptionFlag = { flagColourCode: '', flagColourId: '', flagName: '' }

/**
 * A line that has had no scan yet counts as 0.
 */
const receivedOf = ({ totalReceivedQty = 0 }: Pick<PalletLine, 'totalReceivedQty'>) => Number(totalReceivedQty)

const isClosed = ({ status }: Delivery) => status === 'COMPLETE' || status === 'PARTLY_COMPLETE'

const deliveryNumbered = (data: Data, number: unknown): Delivery =>
  known(
    data.deliveries.find(({ deliveryNumber }) => deliveryNumber === number),
    'Delivery',
  )

const itemOfSku = (data: Data, sku: string) => data.items.find((item) => item.sku === sku || item.tag === sku)

/**
 * Pallets have no record of their own here; they are put together from the lines that share a
 * PalletID, in the order first met. Lines of 10 and 5 with 4 and nothing received give totals of
 * 15 and 4.
 */
function palletRecords(data: Data, deliveryNumber: string): DeliveryPallet[] {
  const lines = data.palletLines.filter((line) => line.deliveryNumber === deliveryNumber)
  return [...new Set(lines.map(({ PalletID }) => PalletID))].map((palletId) => {
    const own = lines.filter(({ PalletID }) => PalletID === palletId)
    return {
      _id: palletId,
      records: own.map(({ PO, Quantity, totalReceivedQty }) => ({ PO, Quantity, totalReceivedQty })),
      totalQty: own.reduce((sum, { Quantity }) => sum + Quantity, 0),
      totalReceivedQty: own.reduce((sum, line) => sum + receivedOf(line), 0),
      flag: latestFlag(own),
    }
  })
}

/** The flag that was set last on a scan of the lines, if it still stands. */
function latestFlag(lines: StoredPalletLine[]): ExceptionFlag | undefined {
  const scans = lines.flatMap(({ scannedInfo = [] }) => scannedInfo)
  const flagged = scans.filter(({ hasScannedException }) => hasScannedException?.flagName)
  // Compares the times as text, latest first. A flag given while receiving has no flaggedAt and so
  // ranks behind those set afterwards. The sort works on the filtered copy and leaves the stored
  // scans in their order.
  return flagged.sort((a, b) => ((a.flaggedAt ?? '') < (b.flaggedAt ?? '') ? 1 : -1))[0]?.hasScannedException
}

const shownLine = (line: StoredPalletLine): PalletLine => ({
  ...line,
  hasScannedException: latestFlag([line]) ?? NO_FLAG,
})

/**
 * Serves two requests: with defaultQuantity=true in the query it only tells the pack sizes and
 * what is still due, otherwise it books a scan on the line.
 */
function receive(call: Call) {
  const { data, body, query, user } = call
  need(body, 'PalletID', 'deliveryNumber', 'tag')
  const delivery = deliveryNumbered(data, body.deliveryNumber)
  const line = data.palletLines.find(
    ({ deliveryNumber, PalletID, SKU }) =>
      deliveryNumber === delivery.deliveryNumber && PalletID === body.PalletID && SKU === body.tag,
  )
  if (!line) return { data: { success: false }, message: 'Not on pallet' }
  const item = itemOfSku(data, line.SKU)
  // A default quantity of 0 becomes 1. The second pack is left out entirely when the item has
  // none.
  const packs = {
    defaultQuantity: item?.defaultQuantity || 1,
    defaultUnitName: item?.unitName ?? 'box',
    ...(item?.defaultSecondaryQuantity && {
      defaultSecondaryQuantity: item.defaultSecondaryQuantity,
      secondaryUnitName: item.secondaryUnitName ?? 'pallet',
    }),
  }
  // Answered before the check for a closed delivery, so pack sizes can still be asked then. With
  // 10 expected and 12 received, 0 is due, not -2.
  if (query.defaultQuantity === 'true') {
    return { data: { ...packs, requiredQuantity: Math.max(0, line.Quantity - receivedOf(line)) } }
  }
  if (isClosed(delivery)) return { data: { success: false }, message: 'Delivery is closed' }
  // The key names a field of packs: with a defaultQuantity of 12, a quantity of 2 becomes 24. A
  // pack the item doesn't have counts as 1.
  const packSize = body.PickDefaultQuantityKey
    ? Number(packs[body.PickDefaultQuantityKey as 'defaultQuantity'] ?? 1)
    : 1
  const quantity = readQuantity(Number(body.quantity) * packSize)
  line.totalReceivedQty = receivedOf(line) + quantity
  // New goods make the pallet due for putting away again, even if that was done before.
  line.isPutAway = false
  line.scannedInfo = [
    ...(line.scannedInfo ?? []),
    {
      _id: newId('scan'),
      receivedQuantity: quantity,
      user: { userName: nameOf(user) },
      modifiedDate: isoNow(call),
      hasScannedException: body.hasScannedException ?? NO_FLAG,
    },
  ]
  delivery.status = 'IN_PROGRESS'
  delivery.updatedAt = isoNow(call)
  return { data: { success: true } }
}

/**
 * Changes the flag of one scan, found within its delivery and pallet. A body without a flag clears
 * the old one, and flaggedAt is renewed either way.
 */
function flagScan(call: Call) {
  const { data, body } = call
  need(body, 'PalletID', 'deliveryNumber', 'scannedId')
  const scan = data.palletLines
    .filter(({ deliveryNumber, PalletID }) => deliveryNumber === body.deliveryNumber && PalletID === body.PalletID)
    .flatMap(({ scannedInfo = [] }) => scannedInfo)
    .find(({ _id }) => _id === body.scannedId)
  if (!scan) return { data: { success: false }, message: 'Scan not found' }
  Object.assign(scan, { hasScannedException: body.hasScannedException ?? NO_FLAG, flaggedAt: isoNow(call) })
  return { data: { success: true } }
}

function closeDelivery(call: Call) {
  const { data, body } = call
  need(body, 'deliveryNumber')
  const delivery = deliveryNumbered(data, body.deliveryNumber)
  const lines = data.palletLines.filter(({ deliveryNumber }) => deliveryNumber === delivery.deliveryNumber)
  // A received quantity of 0 is falsy, so this asks whether anything came in at all.
  if (!lines.some(receivedOf)) return { message: 'Nothing received' }
  // One line short makes the delivery partly complete: 10 of 10 and 3 of 5 give PARTLY_COMPLETE.
  // More than expected counts as complete.
  const isComplete = lines.every((line) => receivedOf(line) >= line.Quantity)
  delivery.status = isComplete ? 'COMPLETE' : 'PARTLY_COMPLETE'
  delivery.updatedAt = isoNow(call)
  return { data: { status: delivery.status } }
}

const receivedLines = (data: Data, palletId: unknown) =>
  data.palletLines.filter((line) => line.PalletID === palletId && receivedOf(line) > 0)

/** Books what was received on a pallet into the stock; sent again, it books only what has come in since. */
export function putPalletAway(call: Call) {
  const { data, body } = call
  need(body, 'palletId', 'locationId')
  // An unknown location stops the call here, before any line is booked.
  const location = locationNameOf(data, body.locationId)
  for (const line of receivedLines(data, body.palletId)) {
    // With 10 received and 6 booked earlier, 4 are booked now; with nothing new the line is
    // skipped.
    const quantity = receivedOf(line) - (line.bookedQuantity ?? 0)
    if (quantity <= 0) continue
    let item = itemOfSku(data, line.SKU)
    // Goods not known yet get an item under their SKU, which a later line with the same SKU then
    // finds.
    if (!item) {
      item = { _id: newId('item'), tag: line.SKU, sku: line.SKU, name: line.SKU }
      data.items.push(item)
    }
    putIn(call, { item, location, quantity })
    // Set after putIn, so if the booking throws, the quantity is still due at the next try.
    line.bookedQuantity = receivedOf(line)
  }
  return { success: true }
}

function printPallets(call: Call, tags: string[]) {
  const { printerName, templateName } = call.body
  // Stops at the first label that fails; those before it have already been sent, and those after
  // it are not tried. An empty list counts as printed.
  const isPrinted = tags.every((tag) => print(call, printerName, templateName, tag))
  return isPrinted ? { success: true } : { success: false, message: PRINTER_OFFLINE }
}

export const ordersInRoutes = [
  route('GET orders-in/getOrderInList', ({ data, query }) => {
    const page = pagedData(data.deliveries, query)
    // A scanned number is looked up through the search.
    const isExact = ({ deliveryNumber }: Delivery) => deliveryNumber === query.search
    // Exact matches are put in front on the first page, where the offset is 0 or missing. Below
    // they are taken out of the normal page, so they don't show twice.
    const exact = Number(query.offset) ? [] : pagedData(data.deliveries.filter(isExact), query).data
    return { ...page, data: [...exact, ...page.data.filter((delivery) => !isExact(delivery))] }
  }),
  route('GET orders-in-items/getOrderInItemList/{deliveryNumber}', ({ data, params }) => {
    const pallets = palletRecords(data, deliveryNumbered(data, params.deliveryNumber).deliveryNumber)
    return { data: pallets, metadata: { total: pallets.length } }
  }),
  route('GET orders-in-items/getProductListOnEachPalletId/{palletId}/{deliveryNumber}', ({ data, params }) => ({
    data: data.palletLines
      .filter((line) => line.PalletID === params.palletId && line.deliveryNumber === params.deliveryNumber)
      .map(shownLine),
  })),
  route('POST orders-in-items/scanned-orders', receive),
  route('POST orders-in-items/flag-update-scanned', flagScan),
  route('POST orders-in-items/close-pallet', closeDelivery),

  route('GET orders-in-items/itemsDetailsViaPalletId/{palletId}', ({ data, params }) => {
    // Kept apart from the received lines to tell an unknown pallet from one on which nothing has
    // come in.
    const lines = data.palletLines.filter(({ PalletID }) => PalletID === params.palletId)
    const received = receivedLines(data, params.palletId)
    if (!lines.length) return { success: false, message: 'Pallet not found' }
    if (!received.length) return { success: false, message: 'Nothing was received on this pallet' }
    if (received.every(({ isPutAway }) => isPutAway)) return { success: false, message: 'Pallet is put away already' }
    return { success: true, palletId: params.palletId, data: received.map(shownLine) }
  }),
  route('PUT orders-in-items/updatePalletStatus/{palletId}', ({ data, params }) => {
    const lines = data.palletLines.filter(({ PalletID }) => PalletID === params.palletId)
    known(lines[0], 'Pallet')
    // Marks lines without received goods too; the stock itself is booked by putPalletAway.
    for (const line of lines) line.isPutAway = true
  }),

  route('POST orders-in/PrintPalletOrdersIn', (call) => {
    need(call.body, 'deliveryNumber', 'printerName', 'templateName')
    const { deliveryNumber } = deliveryNumbered(call.data, call.body.deliveryNumber)
    return printPallets(
      call,
      palletRecords(call.data, deliveryNumber).map(({ _id }) => _id),
    )
  }),
  route('POST orders-in/individualPalletIdPrint', (call) => {
    need(call.body, 'palletId', 'printerName', 'templateName')
    return printPallets(call, [call.body.palletId])
  }),
]
