import { getItemDetailsByTags } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import type { InventoryRecord } from '@/constants'
import { findItem } from './findItem'

/** More codes than these at a time are a burst, not a hand that scans. */
const ASKED_SINGLY = 8
const MOST_TAGS = 500

interface Question {
  tag: string
  resolve: (item?: InventoryRecord) => void
  reject: (error: unknown) => void
}

async function findItems(tags: string[]) {
  const reply = await getItemDetailsByTags(tags)
  throwRefusal(reply)
  // Whatever is not answered must not look as if the inventory did not know it.
  if (!Array.isArray(reply) || reply.length < tags.length) throw new Error()
  return new Map(tags.map((tag, position) => [tag, reply[position] ?? undefined]))
}

/**
 * Gives a `findItem` for the scans of one list. A reader or a pallet brings thousands of codes within seconds, and as many
 * requests take half a minute or fail: so while a few are under way, the other codes wait, and go out in one request.
 * `within` goes around each request, as `unlessSignedOut` does; an answer that it withholds is nothing.
 */
export function createItemFinder(within: <Reply>(ask: () => Promise<Reply>) => Promise<Reply | undefined>) {
  let underWay = 0
  const waiting: Question[] = []

  async function ask(request: () => Promise<void>) {
    underWay++
    await request()
    underWay--
    const asked = waiting.splice(0, MOST_TAGS)
    if (asked.length) void ask(() => askTogether(asked))
  }

  async function askTogether(asked: Question[]) {
    const tags = [...new Set(asked.map(({ tag }) => tag))]
    const find = () => within(() => findItems(tags))
    try {
      const items = await find().catch(find) // one lost reply must not have a whole pallet scanned again
      for (const { tag, resolve } of asked) resolve(items?.get(tag))
    } catch (error) {
      for (const { reject } of asked) reject(error)
    }
  }

  return (tag: string) =>
    new Promise<InventoryRecord | undefined>((resolve, reject) => {
      if (underWay >= ASKED_SINGLY) waiting.push({ tag, resolve, reject })
      else void ask(() => within(() => findItem(tag)).then(resolve, reject))
    })
}
