import { ErrorTypes, isErrorNamed } from '@/api/errors'
import { createNewInventoryItem } from '@/api/inventory'
import { addPhoto } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import type { InventoryRecord, PhotoFile } from '@/constants'
import { findItem, readItem } from '@/scanning/findItem'
import type { NewItemValues } from './newItemForm'

/**
 * Saves one new item and its photo. After a failure it goes on from there: what has reached the inventory is not sent
 * again, unless the user changed it meanwhile.
 */
export function createItemSaver(tag: string, location?: string) {
  let item: InventoryRecord | undefined
  let savedValues = ''
  let savedPhoto: PhotoFile | undefined
  let isAnswerLost = false

  async function saveValues(values: NewItemValues) {
    if (isAnswerLost) item = await findItem(tag)
    const { photo: _photo, location: _place, ...known } = item ?? {}
    const body = item ? { ...known, ...values } : { tag, ...values, location }
    const reply = await createNewInventoryItem(body).catch((error) => {
      // Only a refusal says that there is no such item now.
      isAnswerLost = !item && !isErrorNamed(error, ErrorTypes.USER_ERROR)
      throw error
    })
    isAnswerLost = false
    throwRefusal(reply)
    // A reply with neither an item nor a refusal is as good as none.
    isAnswerLost = !item && !reply?._id
    const saved = readItem(reply)
    // Only the change of an item answers by `success`.
    if (item && !saved.success) throw new Error()
    item = saved
    savedValues = JSON.stringify(values)
  }

  return {
    getItem: () => item,
    async save(values: NewItemValues, photo?: PhotoFile) {
      if (!item || savedValues !== JSON.stringify(values)) await saveValues(values)
      if (photo && photo !== savedPhoto) {
        const reply = await addPhoto(item!._id, photo)
        throwRefusal(reply)
        item = { ...item!, ...reply }
        savedPhoto = photo
      }
      return item!
    },
  }
}
