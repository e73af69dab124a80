import { throwRefusal } from '@/api/throwRefusal'
import type { InventoryRecord } from '@/constants'

/** The item in a reply; a reply without one is a failure. */
export function toRecord(reply: InventoryRecord | null) {
  throwRefusal(reply)
  if (!reply?._id) throw new Error()
  return reply
}
