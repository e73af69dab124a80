/** @jest-environment node */
import { decodeEpc } from '@/scanning/codes/decodeEpc'
import { parseEpc } from '@/scanning/codes/parseEpc'
import { seed } from './seed'
import { walksByGroup } from './walks'

/**
 * A fixed moment keeps the seeded dates, which are counted from it, the same on every run.
 */
const now = Date.parse('2027-03-01T09:00:00.000Z')
const { data } = seed(now)
const walks = Object.values(walksByGroup(now)).flat()

test('no walk books on what another does, so that they can be taken in any order', () => {
  // A subject booked by two walks appears twice here but once in the set, and the comparison then
  // shows which.
  const subjects = walks.flatMap(({ books }) => Object.keys(books))
  expect(subjects).toEqual([...new Set(subjects)])
})

test('the app reads the tags as the items that bear them', () => {
  jest.spyOn(console, 'log').mockImplementation() // it tells of each tag that follows no standard
  const tagged = data.variants.filter(({ epc }) => epc)
  const tagOf = new Map(data.items.map(({ _id, tag }) => [_id, tag]))
  // What the parser calls `inventoryId` is the item's tag, whereas a variant's `inventoryId` is
  // the item's `_id`; hence the lookup through `tagOf`.
  const read = tagged.map(({ epc, tid }) => parseEpc({ data: epc!, tid }, { isGs1: true } as never).inventoryId)
  expect(read).toEqual(tagged.map(({ inventoryId }) => tagOf.get(inventoryId)))
  const top = tagged.at(-1)!
  // Checks the opposite direction on one unit: encoding its tag and serial number must give the
  // seeded EPC.
  expect(top.epc).toBe(decodeEpc(tagOf.get(top.inventoryId)!, top.serialNumber!, 0, 5))
  expect(new Set(tagged.map(({ tid }) => tid)).size).toBe(tagged.length)
})

test('ids are unique, and everything that lies somewhere lies at a known place', () => {
  for (const rows of [data.items, data.variants, data.locations, data.fields]) {
    expect(new Set(rows.map(({ _id }) => _id)).size).toBe(rows.length)
  }
  const places = data.locations.map(({ name }) => name)
  // Comparing the strays with an empty list makes a failure print them.
  expect(data.variants.filter(({ locationName }) => !places.includes(locationName))).toEqual([])
})
