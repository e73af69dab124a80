/*
 * Reduces the warehouse data to a flat map from a subject in plain words to one number or text,
 * and compares two such maps. `factsOf` goes through the lists one after another and either adds
 * to a number or sets a text. `changesBetween` knows nothing of records: it relies on a subject
 * being worded the same in both maps.
 */
import type { Data } from './data'

/** Something that was booked, in plain words. Without `before` it is new; without `now`, gone. */
export interface Change {
  subject: string
  before?: string | number
  now?: string | number
}

/** What a person would look up after a booking: quantities and states, each under a name of its own. */
export type Facts = Map<string, string | number>

/**
 * Looked up by the numeric status of an order, so the positions matter: status 2 reads
 * "fulfilled".
 */
const ORDER_STATES = ['pending', 'processing', 'fulfilled', 'archived', 'closed', 'cancelled']

export function factsOf(data: Data): Facts {
  const facts: Facts = new Map()
  // Rows that share a subject add up: variants of 3 and 4 at one place give 7.
  const count = (subject: string, amount = 1) => facts.set(subject, Number(facts.get(subject) ?? 0) + amount)
  const items = new Map(data.items.map((item) => [item._id, item.name || item.tag]))
  const nameIn = (rows: { _id: string; name: string }[], id: string) => rows.find(({ _id }) => _id === id)?.name

  for (const { inventoryId, locationName, quantity, variantStatus, imei, tid } of data.variants) {
    if (variantStatus === 'ACTIVE') count(`${items.get(inventoryId)} at ${locationName}`, quantity)
    if (imei && tid) facts.set(`Tag of IMEI ${imei}`, tid)
  }
  for (const { _id, parentLink, supplier } of data.items) {
    if (parentLink) facts.set(`${items.get(_id)} belongs to`, parentLink)
    if (typeof supplier === 'string') facts.set(`Supplier of ${items.get(_id)}`, supplier)
  }
  for (const { itemId, type, message } of data.history) {
    // Set, not counted: of several comments on an item, the one furthest down the list stays.
    if (type === 'comment' && message) facts.set(`Last comment on ${items.get(itemId)}`, message)
  }
  for (const { serialNumber, components } of data.kits) {
    for (const { name, quantityHas } of components) count(`${name} in kit ${serialNumber}`, quantityHas)
  }

  for (const { orderCode, status, eventId, lines } of data.orders) {
    facts.set(`Order ${orderCode}`, ORDER_STATES[Number(status)]!)
    // A sale moves no stock: its lines are all there is to see.
    if (eventId) for (const { productName, quantity } of lines) count(`${productName} on ${orderCode}`, quantity)
  }
  for (const { orderCode, details } of data.custodyOrders) {
    facts.set(`Order ${orderCode}`, ORDER_STATES[Number(details.orderDetails.status)]!)
  }
  for (const { orderCode, status } of data.flowOrders) facts.set(`Order ${orderCode}`, status)
  for (const { deliveryNumber, status } of data.deliveries) {
    facts.set(`Delivery ${deliveryNumber}`, status.toLowerCase().replace('_', ' '))
  }
  for (const { SKU, PalletID, totalReceivedQty = 0 } of data.palletLines) {
    count(`${SKU} received on ${PalletID}`, totalReceivedQty)
  }
  for (const { cardNumber } of data.meals) count(`Meals on card ${cardNumber}`)

  for (const { locationId = '', locationTag, stockCheckItems } of data.stockCheckReadings) {
    // A reading without a location tag is placed by the name that belongs to its location id.
    const place = locationTag ?? nameIn(data.locations, locationId)
    for (const { tag, products } of stockCheckItems) {
      count(`${data.items.find((item) => item.tag === tag)?.name ?? tag} counted at ${place}`, products.length)
    }
  }
  for (const { inventoryId = '', tag, toLocationBarCode, quantity } of data.flowStockCheckEntries) {
    count(`${items.get(inventoryId) ?? tag} counted at ${toLocationBarCode}`, quantity)
  }
  return facts
}

/** A quantity that is not listed is 0. */
export function changesBetween(earlier: Facts, later: Facts): Change[] {
  // Subjects of both maps, so that one found on a single side is compared too.
  return [...new Set([...earlier.keys(), ...later.keys()])]
    .map((subject) => {
      // Whichever value exists decides by its type. A number missing on one side becomes 0, so 5
      // new pieces read 0 to 5, and a new quantity of 0 drops out below as no change. A missing
      // text stays undefined, which marks it as new or gone.
      const none = typeof (earlier.get(subject) ?? later.get(subject)) === 'number' ? 0 : undefined
      return { subject, before: earlier.get(subject) ?? none, now: later.get(subject) ?? none }
    })
    .filter(({ before, now }) => before !== now)
}
