import { getInventoryItem } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { globalIntl } from '@/i18n'
import { messages } from './messages'

/** The item of a kit's or a component's code. A refusal throws, and so does an empty answer. */
export async function lookUpItem(tag: string) {
  const item = await getInventoryItem(tag)
  throwRefusal(item)
  if (!item?._id) throw new Error(globalIntl.formatMessage(messages.itemNotFound))
  return item
}
