// The service adds up the readings that it is sent, and books each key once. A post that got no answer may be booked or
// not, so its units must go under its key again, and all others under a new one.

import type { Gs1Fields, StockCheckReadings } from '@/constants'

export type CountedItems = StockCheckReadings['stockCheckItems']

export interface Post {
  key: string
  items: CountedItems
}

export const countUnits = (items: CountedItems) => items.reduce((sum, { products }) => sum + products.length, 0)

const PLAIN = '{}'

/** Parts the units of one code into those that were sent before and the others. */
function partUnits(units: Gs1Fields[], sent: Gs1Fields[]) {
  const unmatched = new Map<string, number>()
  for (const text of sent.map((unit) => JSON.stringify(unit))) unmatched.set(text, (unmatched.get(text) ?? 0) + 1)
  const again: Gs1Fields[] = []
  const unlike = units.filter((unit) => {
    const text = JSON.stringify(unit)
    const count = unmatched.get(text)
    if (!count) return true
    unmatched.set(text, count - 1)
    again.push(unit)
    return false
  })
  // A typed quantity wipes the fields of its units: a unit without any stands for whichever was sent.
  const others: Gs1Fields[] = []
  for (const unit of unlike) (again.length < sent.length && JSON.stringify(unit) === PLAIN ? again : others).push(unit)
  return { again, others }
}

function partItems(items: CountedItems, sent: CountedItems) {
  const sentUnits = new Map(sent.map(({ tag, products }) => [tag, products]))
  const parts = { again: [] as CountedItems, others: [] as CountedItems }
  for (const item of items) {
    const before = sentUnits.get(item.tag)
    const { again, others } = partUnits(item.products, before ?? [])
    if (before) parts.again.push({ ...item, products: again })
    if (!before || others.length) parts.others.push({ ...item, products: others })
  }
  return parts
}

/**
 * The posts that a count goes in, after earlier ones that may be booked. A unit that has left the count is not sent
 * again, but cannot be taken back either: `hasLostUnits` says that there is one.
 */
export function toPosts(count: CountedItems, earlier: Post[], newKey: string) {
  const posts: Post[] = []
  let rest = count
  let hasLostUnits = false
  for (const { key, items } of earlier) {
    const { again, others } = partItems(rest, items)
    if (again.length) posts.push({ key, items: again })
    hasLostUnits ||= countUnits(again) < countUnits(items)
    rest = others
  }
  if (rest.length || !posts.length) posts.push({ key: newKey, items: rest })
  return { posts, hasLostUnits }
}
