/*
 * Records which units fill the components of a kit and serves the routes that show, top up and
 * move kits. A kit instance in data.kits is found by its item id together with its serial number.
 * Of the functions here, ensureKit alone creates an instance; showing or topping up works with
 * what exists. A top-up changes the component's count and its list of scanned units together, then
 * writes the history.
 */
import type { KitComponent, KitItem } from '../../src/constants/records'
import type { Data, Item, StoredKit } from '../data'
import { findItem, itemById } from '../lookUp'
import { newKitComponents } from '../records'
import { type Call, known, knownById, need, refuse, route } from '../router'
import { addHistory, findUnit, fitsTo, unitFields } from '../stock'
import { newId } from '../world'

/**
 * Both values must match. ensureKit searches with this before it adds, which keeps the pair unique
 * in data.kits.
 */
const findKit = (data: Data, inventoryId: string, serialNumber: string) =>
  data.kits.find((kit) => kit.inventoryId === inventoryId && kit.serialNumber === serialNumber)

/** The kit instance with a serial number; a new one has all its components, none of them filled. */
export function ensureKit(data: Data, item: Item, serialNumber: string): StoredKit {
  const existing = findKit(data, item._id, serialNumber)
  if (existing) return existing
  const kit = { _id: newId('kit'), inventoryId: item._id, serialNumber, components: newKitComponents(data.items, item) }
  data.kits.push(kit)
  return kit
}

/**
 * The answer has three shapes: an object with a message for an item that is no kit, a list with
 * one entry for an existing instance, and { isKit: true } for a kit that has no instance under
 * this serial number.
 */
function showKit({ data, params }: Call<'inventoryId'>, serialNumber = '') {
  const item = itemById(data, params.inventoryId)
  if (!item.isKit) return { isKit: false, message: `${item.name ?? item.tag} is not a kit` }
  const kit = findKit(data, item._id, serialNumber)
  return kit ? [{ kitId: kit._id, componentlist: kit.components }] : { isKit: true }
}

/** Notes what went into a component of a kit or came out of it; the stock is booked by calls of its own. */
function fillComponent(data: Data, component: KitComponent, quantity: number, body: object) {
  // Checked before anything changes: with 2 in the kit, a quantity of -3 would leave -1 and is
  // refused.
  if (component.quantityHas + quantity < 0) throw refuse(`Only ${component.quantityHas} in the kit`)
  // Values become text, so stored units and the search below use the same form.
  const unit = Object.fromEntries(Object.entries(unitFields(data, body)).map(([name, value]) => [name, String(value)]))
  component.quantityHas += quantity
  // Putting in 3 adds three entries with ids of their own; a negative quantity skips this loop.
  for (let i = 0; i < quantity; i++) component.scannedItems.push({ _id: newId('unit'), ...unit })
  // Counts down for a negative quantity: -2 runs for i = 0 and i = -1, so two units go.
  for (let i = 0; i > quantity; i--) {
    // Not found is -1: the latest one goes.
    const held = component.scannedItems.findIndex(fitsTo(unit))
    component.scannedItems.splice(held, 1)
  }
}

/**
 * Describes what a kit is made of, not an instance, hence the filled quantity of 0. A component
 * whose item can't be found is shown with its tag as the name.
 */
const componentsOf = (data: Data, tag: string): KitItem[] => {
  const kit = known(
    data.items.find((item) => item.isKit && (item.tag === tag || item.sku === tag)),
    'Kit',
  )
  return (kit.kitComponents ?? []).map((component) => {
    const item = findItem(data, component.tag)
    return {
      tag: component.tag,
      productCode: item?.sku,
      productName: item?.name ?? component.tag,
      quantity: component.quantity,
      filledQuantity: 0,
    }
  })
}

export const kitRoutes = [
  route('GET inventorykit/getKitComponentsforKitVariant/{inventoryId}', (call) => showKit(call)),
  route('GET inventorykit/getKitComponentsforKitVariant/{inventoryId}/{serialNumber}', (call) =>
    showKit(call, call.params.serialNumber),
  ),
  route('POST inventorykit/topUp/{kitId}/{inventoryId}', (call) => {
    const { data, params, body } = call
    const kit = knownById(data.kits, params.kitId, 'Kit')
    const component = known(
      kit.components.find(({ inventoryId }) => inventoryId === params.inventoryId),
      'Component',
    )
    need(body, 'quantity')
    const quantity = Number(body.quantity)
    // Runs before the history is written, so a refused quantity leaves no entry.
    fillComponent(data, component, quantity, body)
    const message = `${Math.abs(quantity)} × ${component.name} ${quantity < 0 ? 'taken from' : 'put into'} the kit`
    addHistory(call, kit.inventoryId, 'event', message, { serialNumber: kit.serialNumber })
    return { data: kit.components }
  }),
  route('POST inventorykit/moveAtoBForKit', (call) => {
    const { data, body } = call
    need(body, 'inventoryId', 'newLocation')
    const item = itemById(data, body.inventoryId)
    const unit = known(findUnit(data, item, unitFields(data, body)), 'Kit')
    // Must be read before the next line overwrites it, or the message would name the new place
    // twice.
    const from = unit.locationName
    unit.locationName = knownById(data.locations, body.newLocation, 'Location').name
    const message = `Moved from ${from} to ${unit.locationName}`
    unit.updatedAt = addHistory(call, item._id, 'event', message, { serialNumber: unit.serialNumber })
  }),
  route('GET inventorykit/kititems/{kitTag}', ({ data, params }) => componentsOf(data, params.kitTag)),
]
