import { useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { throwFailures, useBatchList } from '@/Components/BatchList/useBatchList'
import { useUnsentScans } from '@/Components/useUnsentScans'
import { type Gs1Fields, ProcessName } from '@/constants'
import { showAlert, toParagraphs } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { toast } from '@/platform/toast'
import { messages } from '@/Screens/StockCheck/messages'
import { createItemFinder } from '@/scanning/createItemFinder'
import { findItem } from '@/scanning/findItem'
import { createMissingItemsAndFetchTheirDetails, type DetailedItem, getProductDetails } from '@/scanning/productDetails'
import { countUnits } from '@/services/readings/posts'
import { useAppSelector } from '@/store'
import { useHandOver } from '@/store/handOver'
import { useEvent } from '@/utils/useEvent'
import type { CountRowActions } from './CountRow'
import { type StockCheckScanEntry, setItems, setTypedQuantity, updateScannedItemsList } from './countList'

/** Sends or stores a count; throws when that did not work. */
export type SubmitCount = (entries: StockCheckScanEntry[]) => unknown

interface Options {
  /** where new items are made */
  locationName?: string
  /** Off: scans are counted without asking the inventory. */
  canLookUp?: boolean
  /** Off: a row without an item may just not have been looked up, so no item is made for it. */
  areAllLookedUp?: boolean
  /** Off: a row whose quantity is typed shows no more of its item than the name. */
  keepsDetails?: boolean
}

/** The scans of a stock check, counted by code: their look-ups, the user's corrections, and Enter. */
export function useCountList({ locationName, canLookUp = true, areAllLookedUp = true, keepsDetails }: Options) {
  const { formatMessage } = useIntl()
  const title = formatMessage(messages.scanTitle)
  const definitions = useAppSelector((state) => state.application.settings)
  const mayCreateItems = useAppSelector((state) => state.application.data?.itemDetailsRequired === false)
  const { rows: entries, isBusy, list } = useBatchList<StockCheckScanEntry>()
  // A count that was submitted is handed over though the session ends on the way, its codes without their items if need be.
  const { unlessSignedOut } = useHandOver()
  const [findScannedItem] = useState(() => createItemFinder(unlessSignedOut))
  const [isDone, drawDone] = useState(false)
  /** What is drawn may be a moment old, and a scan can come within that moment. */
  const isSent = useRef(false)
  function setIsDone(isNow: boolean) {
    isSent.current = isNow
    drawDone(isNow)
  }
  const [openIndex, setOpenIndex] = useState<number>()
  const isOpen = () => !isSent.current && !isBusy
  // Half a count is not sent for its owner: whoever counts the shelf again would double it. So they are told.
  function tellCutOff() {
    const rows = list.getRows()
    if (!rows.length) return
    const items = formatMessage(messages.items, { count: countUnits(rows) })
    const lost = locationName ? `${locationName}: ${items}` : items
    showAlert({
      title: formatMessage(messages.attention),
      message: `${formatMessage(messages.notCounted)}\n${lost}`,
    })
  }
  useUnsentScans(() => isOpen() && (list.getRows().length > 0 || list.hasLookups()), tellCutOff)
  /** Scans that failed, and that no alert has named yet. */
  const uncounted = useRef<{ tag: string; reason: string }[]>([])
  const isTelling = useRef(false)
  const failedScans = useRef(0)
  const clearings = useRef(0)

  /** Names the codes: their rows look like those that were sent. */
  const tellNotSent = (tags: string[]) => toast.error(tags.join(', '), formatMessage(messages.notSent))

  const count = useEvent((tag: string, fields: Gs1Fields, found?: DetailedItem) => {
    list.collect((all) => updateScannedItemsList(all, tag, fields, found))
    if (isSent.current) tellNotSent([tag])
  })

  /** Whoever scans looks at the shelf, and reads of all that failed meanwhile in one alert, not in one for each. */
  function tellUncounted() {
    if (isTelling.current || !uncounted.current.length) return
    isTelling.current = true
    const failed = uncounted.current.splice(0)
    const reasons = new Set(failed.map(({ reason }) => reason))
    showAlert({
      title: formatMessage(messages.attention),
      message: toParagraphs(
        ...reasons,
        [formatMessage(messages.notCounted), ...failed.map(({ tag }) => tag)].join('\n'),
      ),
      onSuccessPress: () => {
        isTelling.current = false
        tellUncounted()
      },
    })
  }

  async function lookUpAndCount(tag: string, fields: Gs1Fields) {
    const clearingsBefore = clearings.current
    const isCleared = () => clearings.current !== clearingsBefore
    try {
      const item = await findScannedItem(tag)
      if (isCleared()) return
      count(tag, fields, item && { item, productDetails: getProductDetails(item, definitions ?? []) })
    } catch (error) {
      if (isCleared()) return
      failedScans.current++
      uncounted.current.push({ tag, reason: getFailureText(error) })
      tellUncounted()
    }
  }

  const addScannedItemToList = useEvent((tag: string, fields: Gs1Fields) =>
    canLookUp ? list.track(lookUpAndCount(tag, fields)) : count(tag, fields),
  )

  async function handleNewItemCreated(tag: string) {
    try {
      const item = await findItem(tag)
      if (item) list.update((all) => setItems(all, new Map([[tag, { item }]])))
    } catch (error) {
      toast.error(tag, getFailureText(error))
    }
  }

  const handleAddDetails = useEvent((tag: string) =>
    navigateTo('AddNewItem', {
      title,
      name: ProcessName.StockCheck,
      barcode: tag,
      captureLocation: false,
      returnScreen: 'StockCheckBatchScan',
      locationName,
      onItemCreated: (created) => list.track(handleNewItemCreated(created)),
    }),
  )

  const rowActions = useMemo<CountRowActions>(
    () => ({
      removeScannedItem: (tag) => list.update((all) => all.filter((entry) => entry.tag !== tag)),
      getQuantityChangeHandler: (tag) => (text) => list.update((all) => setTypedQuantity(all, tag, text, keepsDetails)),
      handleShowDetailsToggle: (index) => setOpenIndex((open) => (open === index ? undefined : index)),
      handleAddDetails,
    }),
    [list, keepsDetails, handleAddDetails],
  )

  function clearScannedItems() {
    // What is scanned after a submit may be meant for the next count, and stays.
    if (!isSent.current) clearings.current++
    list.update(() => [])
    setIsDone(false)
    setOpenIndex(undefined)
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
  function submitScannedItems(send: SubmitCount) {
    const failedBefore = failedScans.current
    return list.submit(() => (failedScans.current === failedBefore ? send(list.getRows()) : undefined))
  }

  return {
    entries,
    productCounter: useMemo(() => countUnits(entries), [entries]),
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
      submitScannedItems(async (submitted) => {
        await onSubmit((await unlessSignedOut(() => withMissingItems(submitted))) ?? submitted)
        setIsDone(true)
        const sent = new Map(submitted.map(({ tag, products }) => [tag, products.length]))
        const late = list.getRows().filter(({ tag, products }) => products.length > (sent.get(tag) ?? 0))
        if (late.length) tellNotSent(late.map(({ tag }) => tag))
      }),
    /** Enter without one: the list is handed over as it is, and emptied. */
    handOverList: (onStore: SubmitCount) =>
      submitScannedItems((submitted) => {
        if (!submitted.length) return
        clearScannedItems()
        void onStore(submitted)
      }),
  }
}
