import { useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { throwFailures, useBatchList } from '@/Components/BatchList/useBatchList'
import { type Gs1Fields, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { showAlert, toParagraphs } from '@/platform/alert/dialogs'
import { toast } from '@/platform/toast'
import { messages } from '@/Screens/StockCheck/messages'
import { findItem } from '@/scanning/findItem'
import { createMissingItemsAndFetchTheirDetails, type DetailedItem, getProductDetails } from '@/scanning/productDetails'
import { useAppSelector } from '@/store'
import { newId } from '@/store/newId'
import { useEvent } from '@/utils/useEvent'
import type { CountRowActions } from './CountRow'
import {
  productCounter,
  type StockCheckScanEntry,
  setItems,
  setTypedQuantity,
  toCountedItems,
  updateScannedItemsList,
} from './countList'

/** Sends or stores a count. The same count comes with the same key, so that it is booked once however often it is sent. */
export type SubmitCount = (entries: StockCheckScanEntry[], key: string) => Promise<void> | void

interface Options {
  /** where new items are made */
  locationName?: string
  /** Off: scans are counted without asking the inventory. */
  canLookUp?: boolean
  /** Off: a row without an item may just not have been looked up, so no item is made for it. */
  areAllLookedUp?: boolean
}

/** The scans of a stock check, counted by code: their look-ups, the user's corrections, and Enter. */
export function useCountList({ locationName, canLookUp = true, areAllLookedUp = true }: Options = {}) {
  const { formatMessage } = useIntl()
  const title = formatMessage(messages.scanTitle)
  const definitions = useAppSelector((state) => state.application.settings)
  const mayCreateItems = useAppSelector((state) => state.application.data?.itemDetailsRequired === false)
  const { rows: entries, isBusy, list } = useBatchList<StockCheckScanEntry>()
  const [isDone, setIsDone] = useState(false)
  const [openIndex, setOpenIndex] = useState<number>()
  const lastSubmit = useRef({ count: '', key: '' })
  /** Scans that failed, until the user has read so. */
  const uncounted = useRef<string[]>([])
  const hasScanFailed = useRef(false)

  const withDetails = (item: DetailedItem['item']) => ({
    item,
    productDetails: getProductDetails(item, definitions ?? []),
  })
  const tellNotSent = () => toast.error(formatMessage(messages.attention), formatMessage(messages.notSent))

  const count = useEvent((tag: string, fields: Gs1Fields, found?: DetailedItem) => {
    list.update((all) => updateScannedItemsList(all, tag, fields, found))
    if (isDone) tellNotSent()
  })

  async function lookUpAndCount(tag: string, fields: Gs1Fields) {
    try {
      const item = await findItem(tag)
      count(tag, fields, item && withDetails(item))
    } catch (error) {
      hasScanFailed.current = true
      // Whoever scans looks at the shelf: a toast would be gone unseen. On the device an alert replaces the one before.
      uncounted.current.push(tag)
      showAlert({
        title: formatMessage(messages.attention),
        message: toParagraphs(
          getFailureText(error),
          [formatMessage(messages.notCounted), ...uncounted.current].join('\n'),
        ),
        onSuccessPress: () => uncounted.current.splice(0),
      })
    }
  }

  const addScannedItemToList = useEvent((tag: string, fields: Gs1Fields) =>
    canLookUp ? list.track(lookUpAndCount(tag, fields)) : count(tag, fields),
  )

  const handleAddDetails = useEvent((tag: string) =>
    navigateTo('AddNewItem', {
      title,
      name: ProcessName.StockCheck,
      barcode: tag,
      captureLocation: false,
      returnScreen: 'StockCheckBatchScan',
      locationName,
      onItemCreatedWithDetails: (item) => list.update((all) => setItems(all, new Map([[tag, withDetails(item)]]))),
    }),
  )

  const rowActions = useMemo<CountRowActions>(
    () => ({
      onRemove: (tag) => list.update((all) => all.filter((entry) => entry.tag !== tag)),
      onQuantityChange: (tag, text) => list.update((all) => setTypedQuantity(all, tag, text)),
      onToggleDetails: (index) => setOpenIndex((open) => (open === index ? undefined : index)),
      onAddDetails: handleAddDetails,
    }),
    [list, handleAddDetails],
  )

  function clearScannedItems() {
    list.update(() => [])
    setIsDone(false)
    setOpenIndex(undefined)
    lastSubmit.current = { count: '', key: '' }
  }

  function getKey(submitted: StockCheckScanEntry[]) {
    const count = JSON.stringify(toCountedItems(submitted))
    if (count !== lastSubmit.current.count) lastSubmit.current = { count, key: newId() }
    return lastSubmit.current.key
  }

  async function withMissingItems(submitted: StockCheckScanEntry[]) {
    if (!mayCreateItems || !definitions || !areAllLookedUp) return submitted
    const tags = submitted.filter(({ item }) => !item).map(({ tag }) => tag)
    const { created, failures } = await createMissingItemsAndFetchTheirDetails(tags, definitions, locationName)
    list.update((all) => setItems(all, created))
    throwFailures(failures)
    return setItems(submitted, created)
  }

  /** A scan that failed while Enter waited for it stops the submit: the count would be short of it. */
  function submit(send: (entries: StockCheckScanEntry[]) => Promise<void> | void) {
    if (!isBusy) hasScanFailed.current = false
    return list.submit(() => (hasScanFailed.current ? undefined : send(list.getRows())))
  }

  return {
    entries,
    total: useMemo(() => productCounter(entries), [entries]),
    isBusy,
    isDone,
    openIndex,
    rowActions,
    addScannedItemToList,
    clearScannedItems,
    openCamera: () => navigateTo('CameraScan', { title, customOnScanHandler: addScannedItemToList }),
    openManualEntry: () => navigateTo('ManualScan', { title, customOnSubmitHandler: addScannedItemToList }),
    /** Enter with a connection. */
    handleEnterPressed: (onSubmit: SubmitCount) =>
      submit(async (submitted) => {
        await onSubmit(await withMissingItems(submitted), getKey(submitted))
        setIsDone(true)
        if (productCounter(list.getRows()) > productCounter(submitted)) tellNotSent()
      }),
    /** Enter without one: the list is handed over as it is, and emptied. */
    handOverList: (onStore: SubmitCount) =>
      submit((submitted) => {
        if (!submitted.length) return
        void onStore(submitted, getKey(submitted))
        clearScannedItems()
      }),
  }
}
