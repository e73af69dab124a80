import { guardBooking } from '@/dialogs'

/** By order: what still changes it. That goes on when its screen is left, and the order can be opened again meanwhile. */
const underWay = new Map<string, Set<Promise<unknown>>>()

/** Until the work has settled, the order does not depart, and "Logout" asks first. */
export function trackOrderWork<Result>(orderId: string, work: Promise<Result>) {
  const works = underWay.get(orderId) ?? new Set()
  underWay.set(orderId, works.add(work))
  const end = () => {
    works.delete(work)
    if (!works.size) underWay.delete(orderId)
  }
  work.then(end, end)
  return guardBooking(work)
}

export const isOrderAtWork = (orderId: string) => underWay.has(orderId)

/** Settles once nothing is on its way to the order any more. Not from within such work. */
export async function whenOrderRests(orderId: string) {
  for (let works = underWay.get(orderId); works; works = underWay.get(orderId)) await Promise.allSettled(works)
}
