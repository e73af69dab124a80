import { ErrorTypes, isErrorNamed } from '@/api/errors'
import { getInventoryItem } from '@/api/inventory'
import { throwRefusal } from '@/api/throwRefusal'
import { commonMessages, globalIntl } from '@/i18n'

/** The item of a tag, or nothing when the inventory says that it has none. Any other answer leaves that open, and throws. */
export async function findItem(tag: string) {
  try {
    const item = await getInventoryItem(tag)
    throwRefusal(item)
    if (!item?._id) throw new Error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
    return item
  } catch (error) {
    if (isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) return undefined
    throw error
  }
}
