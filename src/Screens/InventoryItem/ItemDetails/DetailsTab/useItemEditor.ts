/*
 * Keeps the unsaved edits of one item and sends its changes to the service. The caller owns the
 * record: what a call brings back goes out through onItemUpdated and returns as item, from which
 * the stored form is rebuilt. Saving and deleting share one busy flag, while refreshing, photo
 * changes and opening a linked item have their own. Saves and photo changes also go through
 * guardBooking.
 */
import { useNavigation } from '@react-navigation/native'
import { useMemo, useRef, useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { createNewInventoryItem, deleteInventoryItem } from '@/api/inventory'
import { addPhoto, deletePhoto, updateParentLink } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { toastFailure } from '@/Components/toastFailure'
import type { InventoryRecord, PhotoFile } from '@/constants'
import { guardBooking, showAlert } from '@/dialogs'
import type { ScreenNavigation } from '@/navigation/routes'
import { alert } from '@/platform/alert'
import { toast } from '@/platform/toast'
import { lookUpItem, readItem } from '@/scanning/findItem'
import { useAppSelector } from '@/store'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { buildFormState, type ItemForm, isChanged, toSaveBody } from './itemForm'
import { messages } from './messages'

/** The edits of an item and the calls that change it. The edits lie over the record, so a new photo leaves them be. */
export function useItemEditor(item: InventoryRecord | undefined, onItemUpdated: (item: InventoryRecord) => void) {
  const { formatMessage } = useIntl()
  const screen = useNavigation().getParent<ScreenNavigation>()
  const labels = useAppSelector((state) => state.application.labels)
  const [edits, setEdits] = useState<Partial<ItemForm>>({})
  const [isBusy, whileBusy] = useBusy()
  const [isRefreshing, whileRefreshing] = useBusy()
  const [isUploading, whileUploading] = useBusy()
  const [isOpening, whileOpening] = useBusy()
  const stored = useMemo(() => buildFormState(item), [item])
  const form = { ...stored, ...edits }
  // Lets a running refresh compare the record it started from with the one held when its answer
  // arrives.
  const latestItem = useRef(item)
  latestItem.current = item

  // What was typed while a request ran stays.
  const dropEdits = () =>
    setEdits((now) => Object.fromEntries(Object.entries(now).filter(([name, value]) => value !== edits[name])))

  // Cancel has no handler, so dismissing the question changes nothing. The action runs from the
  // second button.
  function ask(title: MessageDescriptor, question: MessageDescriptor, yes: MessageDescriptor, onPress: () => void) {
    alert(formatMessage(title), formatMessage(question), [
      { text: formatMessage(messages.cancel), style: 'cancel' },
      { text: formatMessage(yes), style: 'destructive', onPress },
    ])
  }

  // Sends the parent link first and by its own call, then the rest of the form. A failure throws
  // to the caller before dropEdits, so the edits stay for another try.
  async function save(record: InventoryRecord) {
    const { _id, photo } = record
    // A missing parent counts as an empty string on both sides, so an item without one is not seen
    // as changed.
    const parentLink = String(form.parentLink ?? '')
    if (parentLink !== (record.parentLink ?? '')) {
      throwUnsuccessful(await updateParentLink(_id, parentLink))
      // At once: should the rest be refused, the old parent is a change again.
      onItemUpdated({ ...record, parentLink })
    }
    const reply = await createNewInventoryItem(toSaveBody(form, labels ?? []))
    if (!reply) return showAlert({ title: formatMessage(messages.unableToSave) })
    // The success flag belongs to the reply and is kept out of the record.
    const { success: _, ...saved } = readItem(reply)
    // The photo and the parent link are laid over the reply, so the record keeps them whatever the
    // reply holds for them.
    onItemUpdated({ ...saved, photo, parentLink })
    dropEdits()
    toast.success(formatMessage(messages.saved))
  }

  async function remove({ _id }: InventoryRecord) {
    throwUnsuccessful(await deleteInventoryItem(_id))
    // The user may have left during the request, and going back then would close some other
    // screen.
    if (screen.isFocused()) screen.goBack()
  }

  // Shared by adding and removing a photo. It leaves the edits alone, sends nothing without an
  // item, and reports a failure in an alert.
  const changePhoto = (send: (itemId: string) => Promise<InventoryRecord>) =>
    whileUploading(async () => item && onItemUpdated(readItem(await guardBooking(send(item._id))))).catch((error) =>
      showAlert({ title: getFailureText(error, messages.unableToSave) }),
    )

  return {
    form,
    isChanged: isChanged(form, stored),
    ...{ isBusy, isRefreshing, isUploading, isOpening },
    setValue: useEvent((name: string, value: unknown) => setEdits((before) => ({ ...before, [name]: value }))),
    save: () =>
      item && whileBusy(() => guardBooking(save(item))).catch((error) => toastFailure(error, messages.unableToSave)),
    askToDelete: () =>
      item &&
      ask(messages.deleteTitle, messages.deleteQuestion, messages.confirm, () =>
        whileBusy(() => remove(item)).catch(toastFailure),
      ),
    refresh: () =>
      whileRefreshing(async () => {
        if (!item?.tag) return
        // A save can finish during this wait. It hands over a new record object, so the identity
        // check below fails and this answer is discarded.
        const record = await lookUpItem(item.tag)
        // Saved meanwhile: the answer may be older, and the next save would send it back.
        if (latestItem.current !== item) return
        onItemUpdated(record)
        // Drops only the edits this refresh started with. If the name was 'Pump 2' then and is
        // 'Pump 3' now, 'Pump 3' stays.
        dropEdits()
      }).catch(toastFailure),
    uploadPhoto: (photo: PhotoFile) => changePhoto((itemId) => addPhoto(itemId, photo)),
    askToRemovePhoto: () =>
      ask(messages.removePhotoTitle, messages.removePhotoQuestion, messages.remove, () => changePhoto(deletePhoto)),
    openLinked: (tag: string) =>
      whileOpening(async () => {
        // Looked up before navigating, as the pushed screen takes a whole record. If the user has
        // moved on by then, nothing opens.
        const linked = await lookUpItem(tag)
        if (screen.isFocused()) screen.push('ItemDetails', { item: linked })
      }).catch(toastFailure),
  }
}

export type ItemEditor = ReturnType<typeof useItemEditor>
