import { unlessNotFound } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import type { InventoryRecord } from '@/constants'

/** The item in a reply. A refusal throws, and so does a reply without an item: with `emptyText`, or without words. */
export function readItem<Item extends InventoryRecord>(reply: Item | null, emptyText?: string) {
  throwRefusal(reply)
  if (!reply?._id) throw new Error(emptyText)
  return reply
}

/** The item of a tag, for work that cannot go on without it. */
export const lookUpItem = async (tag: string, emptyText?: string) => readItem(await getInventoryItem(tag), emptyText)

/** The item of a tag, or nothing when the inventory says that it has none. Any other answer leaves that open, and throws. */
export const findItem = (tag: string) => lookUpItem(tag).catch(unlessNotFound)
