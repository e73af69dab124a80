/*
 * Assembles the state a sandbox starts with from the seed modules: configuration, locations,
 * stock, orders and empty lists for what is yet to be booked. Photos are added to the items before
 * everything is copied, and their contents travel separately, keyed by item id. The accounts are
 * also exported in a form for display, joined with their users.
 */
import { readdirSync, readFileSync } from 'node:fs'
import { join } from 'node:path'
import type { Data, Item, Picture } from './data'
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
  // Later spreads win, so the orders come last and can replace the empty lists.
  const data: Data = { ...configuration, locations, ...inStock, ...NOTHING_YET, ...orders(now, inStock.items) }
  // The seed modules are loaded once and shared, so each sandbox gets a deep copy; otherwise
  // bookings in one would show up in the next.
  return { ...structuredClone({ data, accounts }), pictures }
}

/**
 * Needs an entry for each account, as a missing one would leave `what` undefined.
 */
const RIGHTS: Record<string, string> = {
  'user-ana': 'has all rights',
  'user-ben': 'books goods, but edits no items and has no custody',
  'user-vera': 'works at a laundry: guided goods in, disposal check',
}

/** Who can sign in, with a word on each. */
export const accountsToUse = accounts.map(({ userId, company, password }) => {
  const { email, firstName = email, permissions } = users.find(({ _id }) => _id === userId)!
  return {
    userId,
    company,
    email,
    password,
    name: firstName,
    what: RIGHTS[userId]!,
    canWrite: !!permissions?.inventory?.write,
  }
})
