/*
 * Holds all state of the item screen: the loaded record, the edits lying over it, the variants and
 * the busy flags. The tag starts the lookup, and the id found by it then enables the variants'
 * paged list. Form values are computed on each render from record and edits, so writing to `edits`
 * is the only way a field changes. Save, delete and photo calls report their own failures and
 * leave the edits as they were.
 */
import { useEffect, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { createNewInventoryItem, deleteInventoryItem } from '@/api/inventory'
import { addPhoto, deletePhoto, getInventoryFields, getInventoryVariants } from '@/api/items'
import { throwUnsuccessful } from '@/api/throwRefusal'
import { toastFailure } from '@/Components/toastFailure'
import { usePagedList } from '@/Components/usePagedList'
import type { FieldDefinition, InventoryRecord, PhotoFile, Variant } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { alert } from '@/platform/alert'
import { lookUpItem } from '@/scanning/findItem'
import { useAppSelector } from '@/store'
import { takeAnswer } from '@/utils/takeAnswer'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import { selectItemFields } from '../selectItemFields'
import { type FormValues, hasInput, toFormValues } from './formValues'
import { InventoryItemMessages as messages } from './messages'

/**
 * Taken from the request itself, so that the query can't drift away from what it accepts.
 */
type VariantsQuery = Parameters<typeof getInventoryVariants>[0]

const fetchPage = (query: VariantsQuery, { offset }: { offset: number }) => getInventoryVariants({ ...query, offset })

/** The fields of the variant cards, asked for whenever the screen comes to the front; until then the stored ones. */
function useCardFields(isActive: boolean) {
  const stored = useAppSelector((state) => state.application.settings)
  const [fetched, setFetched] = useState<FieldDefinition[]>()
  useEffect(() => {
    // A failed request is only logged and an answer that is no list is ignored; the cards then
    // keep the fields they had.
    if (isActive) getInventoryFields().then((fields) => Array.isArray(fields) && setFetched(fields), console.warn)
  }, [isActive])
  const fields = fetched ?? stored
  // A field needs both flags to appear. The memo keeps the list identical between renders, which
  // the row function of the variants depends on.
  return useMemo(() => (fields ?? []).filter(({ showInSummary, aggregate }) => showInSummary && aggregate), [fields])
}

/** The item with this tag, its form and its active variants, and the calls that change it. */
export function useInventoryItem(barcode: string, variantFilters?: object) {
  const { formatMessage } = useIntl()
  const isActive = useIsScreenActive()
  const itemFields = useAppSelector(selectItemFields)
  const fields = useMemo(() => itemFields.filter(hasInput), [itemFields])
  const cardFields = useCardFields(isActive)
  // Empty means loading; after that it holds either `item` or `hasFailed`.
  const [loaded, setLoaded] = useState<{ item?: InventoryRecord; hasFailed?: boolean }>({})
  const [reloadCount, setReloadCount] = useState(0)
  // They lie over the record: saving a label renews the field definitions, which must not empty the form.
  const [edits, setEdits] = useState<FormValues>({})
  const [isBusy, whileBusy] = useBusy()
  const [isUploading, whileUploading] = useBusy()
  const { item } = loaded
  const _id = item?._id ?? ''
  // Edits win: a record named 'A' with the edit { name: 'B' } gives 'B', and fields without an
  // edit keep the record's value.
  const values = { ...toFormValues(item, fields), ...edits }
  // Builds on the latest edits rather than those of this render, so two calls in a row both count.
  const setValue = (name: string, value: string | Date) => setEdits((before) => ({ ...before, [name]: value }))

  // biome-ignore lint/correctness/useExhaustiveDependencies: the counter asks for another load
  useEffect(() => {
    // Emptied before the answer comes, so the old item and its edits don't show under a new tag.
    setLoaded({})
    setEdits({})
    return takeAnswer(
      lookUpItem(barcode),
      (item) => setLoaded({ item }),
      () => setLoaded({ hasFailed: true }),
    )
  }, [barcode, reloadCount])

  // Waits for the item, as there is no id to ask with before. The given filters are spread last,
  // so a `variantStatus` among them replaces 'ACTIVE'.
  const variants = usePagedList<Variant, VariantsQuery>({
    query: { inventoryId: _id, filters: { variantStatus: 'ACTIVE', ...variantFilters } },
    fetchPage,
    isEnabled: !!_id,
    isActive,
  })

  async function save() {
    // The photo is sent by calls of its own, and neither it nor the location belongs in the body.
    // `_id` is added last, so no form field can override it.
    const { photo: _photo, location: _location, ...body } = values
    // A failed request becomes null, which leads to the same message as a reply without success.
    const reply = await createNewInventoryItem({ ...body, _id }).catch(() => null)
    showAlert({ message: formatMessage(reply?.success ? messages.saved : messages.unableToSave) })
  }

  // Moves on only if this screen is active, so that a finished delete doesn't pull the user away
  // from another one.
  const showList = useEvent(() => isActive && navigateTo('Inventory', { deletedItemId: _id }))
  async function remove() {
    throwUnsuccessful(await deleteInventoryItem(_id))
    showList()
  }

  function askToDelete() {
    const buttons = [
      { text: formatMessage(messages.cancel), style: 'cancel' as const },
      { text: formatMessage(messages.confirm), onPress: () => whileBusy(remove).catch(toastFailure) },
    ]
    alert(formatMessage(messages.deleteTitle), formatMessage(messages.deleteQuestion), buttons, { cancelable: true })
  }

  // The form's photo changes only after the server has agreed: adding sets the photo's path,
  // removing sets an empty text.
  const changePhoto = (send: () => Promise<unknown>, path: string) =>
    whileUploading(async () => {
      throwUnsuccessful(await send())
      setValue('photo', path)
    }).catch(toastFailure)

  return {
    ...loaded,
    ...{ fields, cardFields, values, setValue, variants, isBusy, isUploading, askToDelete },
    // The number itself means nothing; a change of it runs the load effect again, which also drops
    // the edits.
    reload: () => setReloadCount((count) => count + 1),
    save: () => whileBusy(save),
    capturePhoto: (photo: PhotoFile) => changePhoto(() => addPhoto(_id, photo), `/inventory/photo/${_id}`),
    removePhoto: () => changePhoto(() => deletePhoto(_id), ''),
  }
}

export type ItemModel = ReturnType<typeof useInventoryItem>
