/*
 * Handles custody orders from the first recording to the departure. Recording marks single entries
 * as fulfilled or lost and moves the order from status 0 to 1; completing it, or the departure for
 * orders with wristbands, brings it to 2. The status is kept both on the order and in its details,
 * and the two differ for a while when a wristband order is complete but hasn't departed.
 */
import type { ExitOrderDetails } from '../../src/constants/records'
import type { Data, StoredCustodyOrder } from '../data'
import { pagedData } from '../lists'
import { findById, findItem } from '../lookUp'
import { type Call, known, knownById, refuse, route } from '../router'
import { putIn } from '../stock'
import { isoNow } from '../world'

/** Location codes with a meaning of their own in the custody processes. */
const ARCHIVED = 'DC022'
const LOST = 'PC-8888'
const FOUND_AGAIN = 'PC-0077'

/** Refuses a pick, of goods or of property, at a place where they do not lie. */
export const LOCATION_ERROR = 'CFM_LOCATION_ERROR'

export const custodyDetails = (data: Data, orderId: string): ExitOrderDetails =>
  knownById(data.custodyOrders, orderId, 'Order').details

interface Entry {
  _id: string
  fulfilled?: boolean
  isLost?: boolean
  location: string | string[]
}

const placeOf = ({ location }: Entry) => (Array.isArray(location) ? location[0] : location) ?? ''
/**
 * An archived entry needs no recording to count as done.
 */
const isDone = (entry: Entry) => Boolean(entry.fulfilled) || placeOf(entry) === ARCHIVED

/** The entry that a recording names: by the item's id, whatever the kind of entry calls it. */
function findEntry({ orderItems = [], data = [] }: ExitOrderDetails, id: string): Entry | undefined {
  return (
    orderItems.find(({ inventory_id }) => inventory_id === id) ??
    data.find(({ wristband_id }) => wristband_id === id) ??
    data.flatMap(({ propertyTags }) => propertyTags).find(({ property_id }) => property_id === id)
  )
}

export function recordCustody(call: Call<'id'>, order: StoredCustodyOrder) {
  const { params, body, sendLive } = call
  const entry = known(findEntry(order.details, params.id), 'Order entry')
  const place = body.locationBarCode ?? ''
  // Checked before anything changes. An entry can be recorded where it lies, as lost or as found
  // again; any other place is refused. Without a place the location stays as it is.
  if (place && ![placeOf(entry), FOUND_AGAIN, LOST].includes(place)) throw refuse(LOCATION_ERROR)
  if (place) entry.location = Array.isArray(entry.location) ? [place] : place
  // Recording a lost entry again elsewhere clears the mark: at PC-0077 it becomes fulfilled and is
  // no longer lost.
  entry.isLost = place === LOST
  entry.fulfilled = !entry.isLost
  const { details } = order
  // Worked out anew each time, so a wristband recorded as lost later turns it back to false. Only
  // the wristbands count here, not their property.
  if (details.isComplex) details.fulfilledStatus = (details.data ?? []).every(isDone)
  if (order.status === '0') setStatus(order, '1')
  order.updatedAt = isoNow(call)
  sendLive(order._id, { type: 'add', itemId: entry._id, filledQuantity: entry.fulfilled ? 1 : 0 })
  return { success: true, filledQuantity: entry.fulfilled ? 1 : 0 }
}

function setStatus(order: StoredCustodyOrder, status: StoredCustodyOrder['status']) {
  order.status = status
  order.details.orderDetails.status = status
  if (order.details.isComplex) order.details.status = status
}

export function fulfillCustodyOrder(call: Call, order: StoredCustodyOrder) {
  const { details } = order
  // Completing an order twice succeeds without touching it again.
  if (Number(details.orderDetails.status) >= 2) return { success: true }
  const entries: Entry[] = details.isComplex ? (details.data ?? []) : (details.orderItems ?? [])
  if (!entries.every(isDone)) return { success: false, message: 'Order has open entries' }
  // With wristbands the order itself stays open until the departure.
  if (details.isComplex) details.orderDetails.status = '2'
  else setStatus(order, '2')
  order.updatedAt = isoNow(call)
  return { success: true }
}

function depart(call: Call) {
  const { data, body } = call
  const order = findById(data.custodyOrders, body?.orderId)
  const destination = findById(data.locations, body?.finalDestination)
  // A departure needs all wristbands done, as worked out while recording, and a known destination;
  // otherwise nothing changes.
  if (!order?.details.fulfilledStatus || !destination) return { status: false }
  setStatus(order, '2')
  order.updatedAt = isoNow(call)
  for (const wristband of order.details.data ?? []) {
    // Lost and archived entries stay behind. Of a wristband with three pieces of property, one
    // lost and one archived, the wristband and one piece move.
    const gone = [wristband, ...wristband.propertyTags].filter((entry) => !entry.isLost && placeOf(entry) !== ARCHIVED)
    for (const { tag } of gone) {
      const item = findItem(data, tag)
      // Tags without an inventory item are passed over, and the departure still succeeds.
      if (item) putIn(call, { item, location: destination.name, quantity: 1 })
    }
  }
  return { status: true }
}

export const cloudRoutes = [
  route('GET prod/orders-out', ({ data, query }) => {
    const orders = data.custodyOrders.filter(({ kind }) => !query.filter || kind === query.filter)
    return pagedData(
      orders.map(({ kind: _, details: __, ...order }) => order),
      query,
    )
  }),
  route('POST prod/order-out/order-out-complete', depart),
]
