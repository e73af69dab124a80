import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Data, Item, Picture } from './data'
import { AIRWAY_SET, dayFrom, EMERGENCY_BAG, elementString, gtin, hibc } from './seed/codes'
import {
  type Account,
  accounts,
  application,
  fields,
  flows,
  labels,
  printers,
  templates,
  tenantNames,
  users,
} from './seed/configuration'
import { orders } from './seed/orders'
import { locations, stock } from './seed/stock'

export type { Account }

const NOTHING_YET = {
  printJobs: [],
  flowOrderEntries: [],
  flowStockCheckEntries: [],
  stockCheckReadings: [],
  picks: [],
  meals: [],
}

const PICTURES = join(__dirname, 'seed/pictures')

/** Gives items the photo that is named after their product code; returns the photos by item id. */
function addPhotos(items: Item[]): Map<string, Picture> {
  const photos = new Map<string, Picture>()
  for (const name of readdirSync(PICTURES)) {
    const item = items.find(({ sku }) => `${sku}.png` === name)
    if (!item) continue
    item.photo = { url: `/inventory/photo/${item._id}` }
    photos.set(item._id, { type: 'image/png', content: readFileSync(join(PICTURES, name)) })
  }
  return photos
}

/** The warehouse at its start. Dates are counted from the day it is opened. */
export function seed(now: number): { data: Data; accounts: Account[]; pictures: Map<string, Picture> } {
  const configuration = {
    users,
    tenantNames,
    userSettings: {},
    application,
    fields,
    labels,
    flows,
    printers,
    templates,
  }
  const inStock = stock(now)
  const pictures = addPhotos(inStock.items)
  const data: Data = { ...configuration, locations, ...inStock, ...NOTHING_YET, ...orders(now, inStock.items) }
  return { ...structuredClone({ data, accounts }), pictures }
}

const RIGHTS: Record<string, string> = {
  'user-ana': 'all rights',
  'user-ben': 'read only',
  'user-vera': 'links tags, guided goods in',
}

/** Who can sign in, with a word on each. */
export const accountsToUse = accounts.map(({ userId, company, password }) => {
  const { email, firstName } = users.find(({ _id }) => _id === userId)!
  return { company, email, password, what: `${firstName} (${RIGHTS[userId]})` }
})

/** Codes worth scanning, with a word on each. */
export const codesToScan = (now: number) => [
  { code: gtin(101), what: 'Nitrile gloves M: two batches, in boxes of 100' },
  {
    code: elementString(gtin(103), { expirationDate: dayFrom(now, 21), batchNumber: 'S1042' }),
    what: 'Syringes, GS1 code with a batch that expires soon',
  },
  {
    code: hibc('GUIDEWIRE35', { expirationDate: dayFrom(now, 260), batchNumber: 'GW2201' }),
    what: 'Guide wires, HIBC code with batch and expiry',
  },
  { code: elementString(gtin(113), { serialNumber: '70211' }), what: 'Infusion pump with its serial number' },
  {
    code: elementString(gtin(105), { expirationDate: dayFrom(now, -40), batchNumber: 'F7102' }),
    what: 'Saline, expired too long ago: goods in asks first',
  },
  { code: 'BOLT-M8', what: 'Hexagon bolts, a code of the warehouse itself' },
  { code: elementString(EMERGENCY_BAG, { serialNumber: 'BAG-301' }), what: 'Emergency bag, a kit that lacks gloves' },
  { code: 'A-01-01', what: 'The shelf to take its gloves from' },
  { code: elementString(AIRWAY_SET, { serialNumber: 'AIR-501' }), what: 'Airway set, a kit that goes into the bag' },
  { code: '490154203237518', what: 'IMEI of a handheld that Vera can link a tag to' },
  { code: 'WB20417', what: 'Wristband with two property bags' },
  { code: 'BAG4471', what: 'Its holdall, for departure TR-701-Exit' },
  { code: 'BAG4472', what: 'Its documents, for the same departure' },
  { code: 'VEHICLE-07', what: 'A vehicle to depart in' },
  { code: 'WB20418', what: 'Wristband of pick list WR-601' },
  { code: 'BAG4480', what: 'Its rucksack' },
  { code: 'BAG4491', what: 'Suitcase of property pick list PR-501' },
  { code: 'BAG4492', what: 'Phone and keys of the same list' },
  { code: 'A-01-03', what: 'A shelf' },
  { code: 'BATT-AA', what: 'Batteries for order SO-1005: one box, from B-02-03' },
  { code: 'CLAMP-18', what: 'Clamps for order SO-1005: two, from A-03-02' },
  { code: 'DN-88021', what: 'Delivery of three pallets' },
  { code: 'PAL-3303', what: 'One of its pallets' },
  { code: 'C-0080', what: 'SKU of the wipes on that pallet: 36, quickest in box mode' },
  { code: 'Cardiology ward', what: 'A customer at the point of sale' },
  { code: 'PAL-3291', what: 'A received pallet that waits to be put away on any shelf' },
  { code: 'MEAL-101', what: 'Meal card' },
  { code: 'NEW-4711', what: 'Unknown so far' },
]
