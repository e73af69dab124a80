/*
 * Handles goods in, goods out, moves and lookups for single products, whole batches and offline
 * scans. Bookings go through putIn and takeOut, which change the variants in call.data; the
 * lookups read the same variants and turn them into records. Creating a product branches by its
 * body into putting away a pallet, bringIn or createVariants. A "no" comes back in two ways: some
 * routes return a plain text, others throw a refusal.
 */
import type {
  CreatedVariants,
  IdentifyResponse,
  ProductLocationCount,
  ProductLocationInfo,
} from '../../src/constants/records'
import { type Data, DEFAULT_LOCATION, type Item, type StockVariant } from '../data'
import { filterRows, pagedData, parseFilters } from '../lists'
import { findItem, itemById, locationNamed, lyingAt, rootsOf } from '../lookUp'
import { itemRecord, itemRecords, recordsByTag, variantRecord } from '../records'
import { type Call, known, need, Reply, refuse, route } from '../router'
import {
  fittingVariants,
  gs1Fields,
  putIn,
  quantityOf,
  ShortOfStock,
  takeOut,
  type UnitFields,
  unitFields,
} from '../stock'
import { newId } from '../world'
import { ensureKit } from './kits'
import { locationNameOf } from './locations'
import { putPalletAway } from './ordersIn'

/** The text that refuses a serial number which is in stock already. */
const refuseTakenSerial = (data: Data, item: Item, serialNumber: unknown) =>
  serialNumber && fittingVariants(data, item, { serialNumber }).length
    ? `Serial number ${serialNumber} is already in stock`
    : undefined

/** Goods in, the second half of a move, a new kit instance. */
function bringIn(call: Call) {
  const { data, body } = call
  const item = itemById(data, body.inventoryId)
  const fields = unitFields(data, body)
  const { serialNumber } = fields
  // Must come before putIn, which would not refuse a known serial number but move that unit to the
  // new place.
  const refusal = refuseTakenSerial(data, item, serialNumber)
  if (refusal) return refusal
  putIn(call, { item, location: locationNameOf(data, body.locationId), quantity: body.quantity ?? 1, fields })
  if (body.kitForController && item.isKit) ensureKit(data, item, String(serialNumber ?? ''))
  // The total of the item over all its places, not just the one booked.
  return quantityOf(data, item)
}

/** A value that no variant has yet in a field that the back end fills by itself. */
function nextValue(data: Data, field: string) {
  // Number turns a missing or non-numeric value into NaN, which the safe integer test drops, so
  // mixed values do no harm. With 100001 and 250000 in use the result is "250001"; with none in
  // use it is "100001".
  const used = data.variants.map((variant) => Number(variant[field])).filter(Number.isSafeInteger)
  return String(Math.max(100_000, ...used) + 1)
}

/**
 * An array is the created variants; a string is the text of a refusal.
 */
function createVariants(call: Call): CreatedVariants[][] | string {
  const { data, body } = call
  const item = itemById(data, body.inventoryId)
  const location = locationNameOf(data, body.location)
  const quantity = body.quantity ?? 1
  const fields = unitFields(data, body)
  const { field, count = 1 } = body.autoGenerate ?? {}
  // A generated serial number replaces the one in the request, so the given one needs no check
  // then.
  const refusal = field !== 'serialNumber' && refuseTakenSerial(data, item, fields.serialNumber)
  if (refusal) return refusal
  const products: StockVariant[] = []
  for (let i = 0; i < count; i++) {
    // Must be worked out inside the loop: each putIn stores its value in data.variants, and the
    // next round counts on from there. Three rounds on empty stock give 100001, 100002 and 100003;
    // computed once beforehand, all three would be equal.
    const generated = field ? { [field]: nextValue(data, field) } : {}
    products.push(putIn(call, { item, location, quantity, fields: { ...fields, ...generated } }).variant)
  }
  return [[{ inventoryItem: { tag: item.tag }, products: products.map((one) => variantRecord(data, one)) }]]
}

interface OfflineItem extends UnitFields {
  itemTag: string
  quantity: number
  kitForController?: boolean
}

/**
 * Unlike bringIn, this does not refuse a serial number in stock: putIn finds the unit and moves
 * it, so sending the same unit again does not count it twice. Goods without an identity are added
 * each time. A missing quantity is refused by readQuantity inside putIn.
 */
function bookOfflineItem(call: Call, location: string, scanned: OfflineItem) {
  const { data } = call
  need(scanned, 'itemTag')
  let item = findItem(data, scanned.itemTag)
  if (!item) {
    // An unknown tag becomes a new item, with the tag as its name until something better is
    // entered. It has no isKit, so no kit is made for it below.
    item = { _id: newId('item'), tag: scanned.itemTag, name: scanned.itemTag }
    data.items.push(item)
  }
  const fields = unitFields(data, scanned)
  putIn(call, { item, location, quantity: scanned.quantity, fields })
  if (scanned.kitForController && item.isKit) ensureKit(data, item, String(fields.serialNumber ?? ''))
}

function bulkGoodsOut(call: Call) {
  const { data, body } = call
  need(body, 'items')
  for (const scanned of body.items) {
    const item = itemById(data, scanned.inventoryId)
    // The line's own location id goes before the one for the whole request, and locationTag is
    // used only when neither leads to a name.
    const place = locationNameOf(data, scanned.locationId ?? body.locationId) ?? body.locationTag
    // "default" stands for "no place chosen": the goods may lie anywhere.
    const location = place === DEFAULT_LOCATION ? undefined : place
    const { quantity, variantId } = scanned
    try {
      takeOut(call, { item, location, quantity, variantId, fields: unitFields(data, scanned) })
    } catch (error) {
      // Reworded to name the item, since a request holds many: 5 asked with 3 there gives "Only 3
      // of", the tag and "available".
      if (error instanceof ShortOfStock) throw refuse(`Only ${error.available} of ${item.tag} available`)
      throw error
    }
  }
}

function identify({ data, body }: Call): IdentifyResponse {
  need(body, 'items')
  const asked: { tag: string; filters?: UnitFields; exactMatch: true }[] = body.items
  const records = recordsByTag(
    data,
    asked.map(({ tag }) => tag),
  )
  // Grouped by tag, so several requests for one item share a single result with several products.
  const results = new Map<string, IdentifyResponse['results'][number]>()
  const errors: IdentifyResponse['errors'] = []
  for (const request of asked) {
    const { tag, filters = {} } = request
    const inventoryItem = records.get(tag)
    if (!inventoryItem) {
      errors.push({ tag, filters, error: 'Item not found' })
      continue
    }
    // The place is split off because variants keep it as locationName; left among the wanted
    // fields, it would be compared with a field named location.
    const { location, ...wanted } = filters
    // Takes the first fit, which is the one that expires earliest. Nothing is reserved, so two
    // equal requests get the same variant.
    const [variant] = fittingVariants(data, inventoryItem, wanted, location as string | undefined)
    if (!variant) {
      // The item goes along with this error, which tells "known but not here" from an unknown tag.
      errors.push({ tag, filters, inventoryItem, error: 'No stock here' })
      continue
    }
    const result = results.get(tag) ?? { tag, inventoryItem, products: [] }
    result.products.push({ request: { ...request, filters }, response: variantRecord(data, variant) })
    results.set(tag, result)
  }
  return { results: [...results.values()], errors }
}

/** Where an item lies, one entry for each place; a unit with its variant. */
function countPlaces(data: Data, item: Item, wanted: UnitFields): ProductLocationCount[] {
  // Callers pass query values that may be undefined, so only a filled one makes this a search for
  // a unit.
  const isUnit = Object.values(wanted).some(Boolean)
  const counts = new Map<string, ProductLocationCount>()
  for (const { locationName, quantity, _id } of fittingVariants(data, item, wanted)) {
    // Variants at one place are added up: 3 and 4 in the same location give one entry with count
    // 7. The variantId is that of the first variant met there.
    const entry = counts.get(locationName) ?? { location: locationName, count: 0, ...(isUnit && { variantId: _id }) }
    entry.count += quantity
    counts.set(locationName, entry)
  }
  return [...counts.values()]
}

function describeLocation(data: Data, name: string): ProductLocationInfo {
  // Built once, so that each variant finds its tag without a search through all items.
  const tags = new Map(data.items.map(({ _id, tag }) => [_id, tag]))
  const list = lyingAt(data, name).map(({ inventoryId, quantity, updatedAt }) => ({
    tag: tags.get(inventoryId),
    quantity,
    updatedAt,
  }))
  return { isLocation: true, location: name, list }
}

const isWristband = ({ type }: Item) => type === 'wristband'

/**
 * A given variant decides the answer first, with its own location in place of the item's. Without
 * one, a wristband lists the items linked to its tag, and other items list their places with
 * quantities.
 */
function describeItem(data: Data, item: Item, variant?: StockVariant): ProductLocationInfo {
  const inventory = itemRecord(data, item)
  const parent = inventory.parent ?? undefined
  // The parent is fetched as an item again because its location comes from its own record.
  const parentItem = parent && itemById(data, parent._id)
  const info = {
    inventory,
    location: variant?.locationName ?? inventory.location,
    parent: parent?.tag,
    parentLocation: parentItem && itemRecord(data, parentItem).location,
  }
  if (variant) return { ...info, variant: variantRecord(data, variant) }
  if (isWristband(item)) {
    const linked = itemRecords(
      data,
      data.items.filter(({ parentLink }) => parentLink === item.tag),
    )
    return { ...info, isWristBand: true, list: linked.map(({ tag, location }) => ({ tag, location })) }
  }
  return { ...info, list: countPlaces(data, item, {}).map(({ location, count }) => ({ location, quantity: count })) }
}

/**
 * The order of the tests matters: an inventoryId wins over all else, and a tag that names a
 * location is read as that location even if an item bears the same tag.
 */
function locate({ data, query }: Call) {
  const { inventoryId, tag, serialNumber, tid, epc } = query
  if (inventoryId) return countPlaces(data, itemById(data, inventoryId), { serialNumber, tid, epc })
  if (tag && locationNamed(data, tag)) return describeLocation(data, tag)
  // When both numbers are given, only tid is compared, because several tags can share one EPC.
  const variant = tid || epc ? data.variants.find((one) => (tid ? one.tid === tid : one.epc === epc)) : undefined
  const item = known(variant ? itemById(data, variant.inventoryId) : findItem(data, tag), 'Item')
  if (item.status === 'ARCHIVED') return 'This item is archived.'
  return describeItem(data, item, variant)
}

export const productRoutes = [
  route('POST product/create', (call) => {
    need(call.body, 'inventoryId')
    if (call.body.inventoryId === 'orders-in') return putPalletAway(call)
    // The mere presence of locationId selects bringIn, even when its value is null or empty.
    return 'locationId' in call.body || call.body.kitForController ? bringIn(call) : createVariants(call)
  }),

  route('POST product/out', (call) => {
    const { data, body, query } = call
    need(body, 'inventoryId', 'quantity')
    const isMove = query.moveAtoB === 'true'
    const item = itemById(data, body.inventoryId)
    const { quantity, variantId } = body
    const location = locationNameOf(data, body.locationId)
    try {
      const [first] = takeOut(call, { item, location, quantity, variantId, fields: unitFields(data, body) })
      // A move gets the GS1 fields of the first variant taken, while plain goods out gets the
      // quantity left.
      return isMove ? { gs1Fields: first && gs1Fields(first.variant) } : quantityOf(data, item)
    } catch (error) {
      // A text that comes with success is how this call says no.
      if (error instanceof ShortOfStock && !isMove) return new Reply(200, error.message)
      throw error
    }
  }),

  route('POST product/bulk-goods-out', bulkGoodsOut),

  route('POST inventory/offlineItems', (call) => {
    if (!Array.isArray(call.body)) throw refuse('A list of batches is expected')
    for (const batch of call.body) {
      need(batch, 'items')
      // An empty tag counts as missing too and leads to the default location.
      const location = batch.locationTag || DEFAULT_LOCATION
      for (const scanned of batch.items) bookOfflineItem(call, location, scanned)
    }
  }),

  route('POST product/identify', identify),
  route('GET product/locations', locate),

  route('GET product/products/{inventoryId}', ({ data, params, query }) => {
    const item = itemById(data, params.inventoryId)
    // The place filters are applied first by filterRows; the others are left to pagedData along
    // with sorting out the page.
    const { location, variantRootLocation, ...filters } = parseFilters(query)
    const roots = rootsOf(data)
    // There is no test for active variants here, so archived ones enter the list as well. The root
    // location is added to each row so that it can be filtered like a field.
    const variants = data.variants
      .filter(({ inventoryId }) => inventoryId === item._id)
      .map((variant) => ({ ...variantRecord(data, variant), variantRootLocation: roots.get(variant.locationName) }))
    const isPartial = query.exactMatch !== 'true'
    const there = filterRows(variants, { locationName: location, variantRootLocation }, { isPartial })
    return pagedData(there, query, { limit: 20, filters, fields: data.fields, isPartial })
  }),

  route('GET product/locationSpecificItemVariantList/{first}/{locationId}', ({ data, params, query }) => {
    const isForAll = query.checkForAllItems === 'true'
    // The first path part has two meanings: a location name when all items are asked for,
    // otherwise an item's id.
    const place = isForAll ? params.first : locationNameOf(data, params.locationId)
    const item = isForAll ? undefined : itemById(data, params.first)
    const lying = lyingAt(data, place).filter((one) => !item || one.inventoryId === item._id)
    return { data: lying.map((variant) => variantRecord(data, variant)) }
  }),
]
