/*
 * Runs the form for a new item: works out its fields from the settings, holds what the user enters
 * and decides where each way out leads. Entering goes through a fixed order: check for missing
 * values, remember some of them, save, hand the item to the caller, then navigate. One saver lives
 * as long as the screen, so leaving after a failed save can still hand over an item that the saver
 * already holds.
 */
import { useCallback, useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import type { InventoryRecord, PhotoFile } from '@/constants'
import { showAlert, showConfirmation } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useAppDispatch, useAppSelector } from '@/store'
import { saveLastFieldValues } from '@/store/userSettings'
import type { AddNewItemParams } from './AddNewItem'
import { createItemSaver } from './createItemSaver'
import { messages } from './messages'
import {
  findMissing,
  getNewItemFields,
  getRememberedValues,
  getValuesToRemember,
  type NewItemValues,
} from './newItemForm'

/** They wait for the item and go on from there themselves. */
const LIST_SCREENS = ['RFIDScanner', 'BatchScan', 'StockCheckBatchScan']

/** The form of a new item, and where it leads. */
export function useNewItem(navigation: ScreenProps['navigation'], params: Partial<AddNewItemParams>) {
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  const settings = useAppSelector((state) => state.application.settings)
  const areDetailsRequired = useAppSelector((state) => !!state.application.data?.itemDetailsRequired)
  const lastValues = useAppSelector((state) => state.userSettings.lastSavedFieldValues)
  const fields = useMemo(() => getNewItemFields(settings), [settings])
  const [entered, setEntered] = useState<NewItemValues>({})
  // Entered values lie over the remembered ones, and a cleared field stays cleared because its key
  // is kept: remembered { condition: 'USED' } with entered { condition: undefined } gives
  // undefined.
  const values = { ...getRememberedValues(fields, lastValues), ...entered }
  const change = useCallback((name: string, value?: string) => setEntered((all) => ({ ...all, [name]: value })), [])
  const [photo, setPhoto] = useState<PhotoFile>()
  const [errors, setErrors] = useState<Record<string, string | undefined>>({})
  const [isSaving, setIsSaving] = useState(false)
  // Made once by the lazy initializer, so that each attempt and `leave` share the same saver. An
  // empty location name is passed on as undefined.
  const [saver] = useState(() => createItemSaver(params.barcode ?? '', params.locationName || undefined))

  const handOver = (item: InventoryRecord) => {
    params.onItemCreated?.(item.tag)
    params.onItemCreatedWithDetails?.(item)
  }

  // A second press reaches the screen while it slides away, and would close the list beneath it too.
  const takesPresses = () => !isSaving && navigation.isFocused()

  async function enter() {
    if (!takesPresses()) return
    // Nothing is checked when details are optional. The empty result also clears the messages of
    // an earlier attempt.
    const missing = areDetailsRequired ? findMissing(fields, values, photo) : {}
    setErrors(missing)
    if (Object.keys(missing).length) {
      return showAlert({ title: formatMessage(messages.attention), message: formatMessage(messages.fieldsRequired) })
    }
    const toRemember = getValuesToRemember(fields, values)
    // Comes before the save, so the values are already remembered if the save fails and the user
    // tries again later.
    if (Object.keys(toRemember).length) dispatch(saveLastFieldValues(toRemember))
    setIsSaving(true)
    try {
      // The callbacks run inside the try as well, so an error thrown by one of them ends in the
      // same alert.
      handOver(await saver.save(values, photo))
      const { title, barcode, returnScreen, captureLocation, name, processId, gs1Fields, productData } = params
      // List screens get the item through the callbacks and only need this screen gone. Others go
      // on to the product only with GS1 fields.
      if (returnScreen && LIST_SCREENS.includes(returnScreen)) navigation.goBack()
      else if (gs1Fields) {
        navigateTo('ProductInfo', {
          title,
          barcode,
          returnScreen,
          captureLocation,
          name,
          processId,
          gs1Fields,
          productData,
        })
      }
    } catch (error) {
      showAlert({
        title: formatMessage(messages.error),
        message: getFailureText(error, messages.somethingWentWrong),
      })
    } finally {
      setIsSaving(false)
    }
  }

  function leave() {
    if (!takesPresses()) return
    const item = saver.getItem()
    if (item) handOver(item) // only its photo is missing
    // There is nothing to lose once the item exists or when details are optional, so no question
    // is asked.
    if (item || !areDetailsRequired) return navigation.goBack()
    showConfirmation({
      title: formatMessage(messages.attention),
      message: formatMessage(messages.itemWillBeRemoved),
      onSuccessPress: () => {
        params.onRemoveConfirm?.()
        navigation.goBack()
      },
    })
  }
  useBackButtonHandler({ isHandleManually: true, onAction: leave })

  return { fields, values, change, photo, setPhoto, errors, isSaving, enter, leave }
}
