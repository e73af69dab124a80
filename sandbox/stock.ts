import { formatCalendarDay, readCalendarDay } from '@/utils/formatGs1Dates'
import type { Gs1Fields, User } from '../src/constants/records'
import { type Data, DEFAULT_LOCATION, type Item, type StockVariant } from './data'
import { findById, isActive, locationNamed } from './lookUp'
import { type Call, hasValue, Refusal, refuse } from './router'
import { newId } from './world'

const IDENTITIES = ['serialNumber', 'tid', 'epc'] as const
const DATES = ['productionDate', 'expirationDate', 'expirationDateTime', 'cookDate']
const GS1_FIELDS: (keyof Gs1Fields)[] = [
  ...IDENTITIES,
  'imei',
  'batchNumber',
  'productionDate',
  'expirationDate',
  'expirationDateTime',
  'cookDate',
  'tradingInformation',
  'companyInformation',
  'companyInformation92',
  'companyInformation93',
  'companyInformation94',
  'companyInformation95',
]

/** Who books, and where. */
type Desk = Pick<Call, 'data' | 'now' | 'user'>

export type UnitFields = Record<string, unknown>

/** What one booking did to one variant: enough to take it back. */
export interface Booking {
  variantId: string
  change: number
  /** Where the variant lay when it was booked. */
  place: string
  /** Where the variant lay before, when it was moved. */
  cameFrom?: string
}

const pick = (source: UnitFields, names: string[]) =>
  Object.fromEntries(names.filter((name) => hasValue(source[name])).map((name) => [name, source[name]]))

/** The fields of a request or variant that tell one unit from another: the GS1 fields and the tenant's own. */
export function unitFields(data: Data, source: object = {}): UnitFields {
  const own = data.fields.filter(({ aggregate }) => aggregate).map(({ name }) => name)
  const fields = pick(source as UnitFields, [...new Set([...GS1_FIELDS, ...own])])
  const expires = readCalendarDay(fields.expirationDate)
  return expires ? { ...fields, expirationDate: expires.toISOString() } : fields
}

export const gs1Fields = (variant: StockVariant): Gs1Fields => pick(variant, GS1_FIELDS)

/** Tells whether a variant has every value that is asked for. What is asked is read once, for any number of variants. */
export function fitsTo(wanted: UnitFields) {
  const asked = Object.entries(wanted)
    .filter(([, value]) => hasValue(value))
    .map(([name, value]) => ({ name, text: String(value), day: DATES.includes(name) && formatCalendarDay(value) }))
  return (variant: UnitFields) =>
    asked.every(({ name, text, day }) => {
      const value = variant[name]
      const ownDay = day && formatCalendarDay(value)
      return ownDay ? ownDay === day : String(value ?? '') === text
    })
}

const earliestExpiryFirst = (a: StockVariant, b: StockVariant) =>
  (a.expirationDate ?? '9999').localeCompare(b.expirationDate ?? '9999')

/** The active variants of an item that can be taken for a request, earliest expiry first. */
export function fittingVariants(data: Data, item: Item, wanted: UnitFields = {}, location?: string) {
  const fits = fitsTo(wanted)
  return data.variants
    .filter(
      (variant) =>
        variant.inventoryId === item._id &&
        isActive(variant) &&
        (!location || variant.locationName === location) &&
        fits(variant),
    )
    .sort(earliestExpiryFirst)
}

export const quantityOf = (data: Data, item: Item) =>
  data.variants.reduce((sum, one) => (one.inventoryId === item._id && isActive(one) ? sum + one.quantity : sum), 0)

/** Finds or makes a location by its exact name. */
export function ensureLocation(data: Data, name: string) {
  const known = locationNamed(data, name)
  if (known) return known
  const location = { _id: newId('location'), name }
  data.locations.push(location)
  return location
}

export const nameOf = ({ firstName, lastName, email }: User) => [firstName, lastName].filter(Boolean).join(' ') || email

export function addHistory(
  { data, now, user }: Desk,
  itemId: string,
  type: string,
  message?: string,
  more: { photo?: string; serialNumber?: string } = {},
) {
  // Lists key their rows by the time, so no two entries of an item may share one.
  const last = data.history.findLast((entry) => entry.itemId === itemId)
  const time = new Date(Math.max(now(), last ? Date.parse(last.time) + 1 : 0)).toISOString()
  data.history.push({ itemId, type, user: nameOf(user), message, time, ...more })
  return time
}

function touch(desk: Desk, variant: StockVariant, type: string, message: string) {
  const { serialNumber } = variant
  const time = addHistory(desk, variant.inventoryId, type, message, serialNumber ? { serialNumber } : {})
  variant.updatedAt = time
  const item = findById(desk.data.items, variant.inventoryId)
  if (item) item.updatedAt = time
}

function newVariant(item: Item, locationName: string, fields: UnitFields): StockVariant {
  const kept = { inventoryId: item._id, locationName, quantity: 0, variantStatus: 'ACTIVE' as const, updatedAt: '' }
  return { _id: newId('variant'), ...fields, ...kept }
}

/** The unit that a request means: by any number it bears, or the asset itself when nothing speaks against it. */
export function findUnit(data: Data, item: Item, fields: UnitFields) {
  const units = data.variants.filter(({ inventoryId }) => inventoryId === item._id)
  const numbers = IDENTITIES.filter((name) => hasValue(fields[name]))
  // Tags that carry only the item's code share their EPC; the chip's number tells them apart.
  const isOtherChip = ({ tid }: StockVariant) => hasValue(tid) && hasValue(fields.tid) && tid !== fields.tid
  return (
    units.find((unit) =>
      numbers.some((name) => unit[name] === fields[name] && (name !== 'epc' || !isOtherChip(unit))),
    ) ?? (item.isAsset ? units.find((unit) => numbers.every((name) => !hasValue(unit[name]))) : undefined)
  )
}

const isOneOfAKind = (item: Item, fields: UnitFields) =>
  Boolean(item.isAsset) || IDENTITIES.some((name) => hasValue(fields[name]))

interface PutIn {
  item: Item
  /** A location's name; it is made when unknown. */
  location?: string
  quantity: number
  fields?: UnitFields
}

/** Puts goods in. A unit that is one of a kind is moved when it is known already, and never counted twice. */
export function putIn(desk: Desk, { item, location, quantity, fields = {} }: PutIn) {
  const { data } = desk
  const amount = readQuantity(quantity)
  const place = ensureLocation(data, location || DEFAULT_LOCATION).name
  const isUnit = isOneOfAKind(item, fields)
  const fits = fitsTo(fields)
  let variant = isUnit
    ? findUnit(data, item, fields)
    : data.variants.find(
        (one) =>
          one.inventoryId === item._id &&
          isActive(one) &&
          one.locationName === place &&
          fits(one) &&
          Object.keys(unitFields(data, one)).every((name) => hasValue(fields[name])),
      )
  if (!variant) {
    variant = newVariant(item, place, fields)
    data.variants.push(variant)
  }
  const before = { quantity: variant.quantity, place: variant.locationName, isActive: isActive(variant) }
  Object.assign(variant, fields, { locationName: place, variantStatus: 'ACTIVE' })
  variant.quantity = isUnit ? before.quantity || 1 : before.quantity + amount
  const booking: Booking = { variantId: variant._id, change: variant.quantity - before.quantity, place }
  if (before.place !== place) booking.cameFrom = before.place
  if (booking.change > 0) touch(desk, variant, 'goods-in', `${booking.change} put in at ${place}`)
  else if (booking.cameFrom) touch(desk, variant, 'event', `Moved from ${before.place} to ${place}`)
  else if (!before.isActive) touch(desk, variant, 'event', `Active again at ${place}`)
  return { variant, booking }
}

interface TakeOut {
  item: Item
  /** A location's name; without one the goods may lie anywhere. */
  location?: string
  quantity: number
  variantId?: string
  fields?: UnitFields
}

/** Takes goods out, or refuses and changes nothing. */
export function takeOut(desk: Desk, { item, location, quantity, variantId, fields = {} }: TakeOut) {
  const { data } = desk
  const amount = readQuantity(quantity)
  const variants = variantId
    ? fittingVariants(data, item).filter(({ _id }) => _id === variantId)
    : fittingVariants(data, item, fields, location)
  const available = variants.reduce((sum, variant) => sum + variant.quantity, 0)
  if (available < amount) throw new ShortOfStock(available)
  const taken: { variant: StockVariant; booking: Booking }[] = []
  let rest = amount
  for (const variant of variants) {
    const part = Math.min(rest, variant.quantity)
    if (part === 0) continue
    rest -= part
    variant.quantity -= part
    if (variant.quantity === 0) variant.variantStatus = 'ARCHIVED'
    touch(desk, variant, 'goods-out', `${part} taken out of ${variant.locationName}`)
    taken.push({ variant, booking: { variantId: variant._id, change: -part, place: variant.locationName } })
  }
  return taken
}

/** Takes goods out of one place and puts the same units or batches in at another. */
export function move(desk: Desk, { to, ...from }: TakeOut & { to: string }) {
  return takeOut(desk, from).flatMap(({ variant, booking }) => {
    const fields = unitFields(desk.data, variant)
    const put = putIn(desk, { item: from.item, location: to, quantity: -booking.change, fields })
    return [
      { variant, booking },
      { variant: put.variant, booking: put.booking },
    ]
  })
}

/** Takes bookings back, the latest first; refused for goods that have been booked on since then. */
export function takeBack(desk: Desk, bookings: Booking[]) {
  for (const { variantId, change, place, cameFrom } of [...bookings].reverse()) {
    const variant = findById(desk.data.variants, variantId)
    const item = findById(desk.data.items, variant?.inventoryId)
    const quantity = (variant?.quantity ?? 0) - change
    const isTwice = item && variant && isOneOfAKind(item, variant) && quantity > 1
    if (!variant || variant.locationName !== place || quantity < 0 || isTwice) {
      throw refuse('The goods have been booked elsewhere since')
    }
    variant.quantity = quantity
    variant.locationName = cameFrom ?? place
    variant.variantStatus = quantity > 0 ? 'ACTIVE' : 'ARCHIVED'
    touch(desk, variant, 'event', `Booking taken back at ${variant.locationName}`)
  }
}

export class ShortOfStock extends Refusal {
  constructor(readonly available: number) {
    super(400, `Only ${available} available`)
  }
}

export function readQuantity(quantity: unknown) {
  const amount = Number(quantity)
  if (!Number.isFinite(amount) || amount <= 0) throw refuse('The quantity must be above zero')
  return amount
}
