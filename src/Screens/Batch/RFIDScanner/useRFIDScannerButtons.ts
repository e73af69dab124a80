import { useRef } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import type { TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { useUnsentScans } from '@/Components/useUnsentScans'
import { ProcessName } from '@/constants'
import { showAlert } from '@/dialogs'
import { navigateTo } from '@/navigation/navigate'
import { toast } from '@/platform/toast'
import { tellNotBooked } from '@/services/openScans/openScans'
import { useReadings } from '@/services/readings/useReadings'
import { store, useAppSelector } from '@/store'
import { useHandOver } from '@/store/handOver'
import { useBusy } from '@/utils/useBusy'
import { wait } from '@/utils/wait'
import { RFIDMessages } from './messages'
import type { RFIDScannerParams } from './RFIDScanner'
import {
  getOpenUnits,
  getReadSince,
  getVariants,
  getWaitingUnits,
  hasOpenUnits,
  type Outcomes,
  type RfidInventoryItem,
  recordOutcomes,
} from './rfidList'
import { hasMandatoryFields, takeOutAll, toCountedItems, toGoodsInTask } from './submission'
import type { useRFIDScannerInventoryItems } from './useRFIDScannerInventoryItems'

/** A reader that does not say that it has stopped must not hold up the count. */
const STOP_LIMIT_MS = 2000

interface Options {
  params: Partial<RFIDScannerParams>
  /** The process wants to know where the items are. */
  isLocationMissing: boolean
  /** The count of a stock check stays on the device for now. */
  isOfflineMode: boolean
  list: ReturnType<typeof useRFIDScannerInventoryItems>
  /** The reader reports every tag anew. */
  forgetTags: () => void
  goBack: () => void
  stopReading: () => Promise<void>
  forgetProductData: () => void
}

/** The commands of the list, and what Enter sends for the running process. */
export function useRFIDScannerButtons(options: Options) {
  const { params, isLocationMissing, isOfflineMode, list, forgetTags, goBack, stopReading, forgetProductData } = options
  const { name, locationName, locationId, stockCheckId, productData } = params
  const { inventoryItems, inventoryItemsRef, updateList, lookUpAll } = list
  const { formatMessage } = useIntl()
  const { addBackgroundTask, isSignedOut, unlessSignedOut } = useHandOver()
  const { postReadings, keepReadings } = useReadings(stockCheckId ?? '', { _id: locationId, name: locationName })
  const method = useAppSelector((state) => state.application.data?.rfidIdentification)
  const [isSubmitting, whileSubmitting] = useBusy()

  const handleClearTags = () => {
    forgetTags()
    updateList(() => [])
  }

  /** Tells how many units went through, or why the others did not, and marks each. */
  function showOutcomes(outcomes: Outcomes) {
    const reasons = new Map<string, number>()
    for (const reason of outcomes.values()) if (reason) reasons.set(reason, (reasons.get(reason) ?? 0) + 1)
    if (reasons.size) {
      const message = [...reasons].map(([reason, count]) => `${count} × ${reason}`).join('\n')
      showAlert({ title: formatMessage(RFIDMessages.failed), message })
    } else if (outcomes.size) toast.success(formatMessage(RFIDMessages.success), `${outcomes.size} ITEMS`)
  }

  /** New items to be completed by hand before the goods can go in. */
  async function countItemsLackingDetails() {
    const { data, settings } = store.getState().application
    if (!data?.itemDetailsRequired || !hasMandatoryFields(settings ?? [])) return 0
    if (!store.getState().userSettings.appSettings.isRfidFastMode) await lookUpAll()
    return inventoryItemsRef.current.filter(({ notFound }) => notFound).length
  }

  async function bringIn() {
    const itemsCount = await unlessSignedOut(countItemsLackingDetails)
    if (itemsCount) {
      const message = formatMessage(RFIDMessages.attentionMessage, { itemsCount })
      return showAlert({ title: formatMessage(RFIDMessages.attention), message })
    }
    const booked = inventoryItemsRef.current
    const dataToSend = toGoodsInTask(booked, { locationName, productData, method })
    const isStored = await addBackgroundTask({ processName: ProcessName.GoodsIn, dataToSend })
    const readMeanwhile = getReadSince(inventoryItemsRef.current, booked)
    if (!readMeanwhile.length) return navigateTo('Home')
    updateList(() => readMeanwhile)
    forgetProductData() // it was typed for the goods that are booked now
    if (isStored) toast.success(formatMessage(RFIDMessages.bookedMeanwhile))
  }

  async function takeOut() {
    await lookUpAll()
    const all: Outcomes = new Map()
    const isStillWanted = ({ tag }: { tag: string }) => inventoryItemsRef.current.some((row) => row.tag === tag)
    await takeOutAll(getOpenUnits(inventoryItemsRef.current), { productData, method, isStillWanted }, (outcomes) => {
      for (const [variant, failure] of outcomes) all.set(variant, failure)
      updateList((rows) => recordOutcomes(rows, outcomes))
    })
    showOutcomes(all)
  }

  /** The list as it was when the user began to read again during a count: the new tags may lie at the next location. */
  const listBeforeNextReading = useRef<RfidInventoryItem[]>(undefined)
  const beginNextReading = () => {
    listBeforeNextReading.current ??= inventoryItemsRef.current
  }

  /** Ends the reading, and counts with it whatever the reader still tells of until the count is through. */
  async function saveReadings() {
    if (!stockCheckId) return
    listBeforeNextReading.current = undefined
    const logFailure = (error: unknown) => console.log('[RFIDScanner] stop', error)
    await Promise.race([stopReading().catch(logFailure), wait(STOP_LIMIT_MS)])
    const getRead = () => listBeforeNextReading.current ?? inventoryItemsRef.current
    const counted: Outcomes = new Map()
    let areSafe = true
    let read: RfidInventoryItem[]
    try {
      do {
        read = getRead()
        if (!isOfflineMode) await unlessSignedOut(lookUpAll)
        // Without a connection or a session nobody can say which tags have an item: they are counted by their codes.
        const open = (isOfflineMode || isSignedOut() ? getWaitingUnits : getOpenUnits)(inventoryItemsRef.current)
        const variants = getVariants(read)
        const units = open.filter(({ variant }) => variants.has(variant))
        if (units.length) {
          const isSafe = await (isOfflineMode ? keepReadings : postReadings)(toCountedItems(units))
          areSafe &&= isSafe
          for (const { variant } of units) counted.set(variant, undefined)
          updateList((rows) => recordOutcomes(rows, counted))
        }
      } while (getReadSince(getRead(), read).length)
    } finally {
      if (areSafe) showOutcomes(counted)
    }
  }

  const submissions: Record<string, () => Promise<void>> = {
    // Nothing opens the screen for goods in or goods out: those go to BatchScan.
    [ProcessName.GoodsIn]: bringIn,
    [ProcessName.GoodsOut]: takeOut,
    [ProcessName.StockCheck]: saveReadings,
  }
  const submit = name ? submissions[name] : undefined

  const handleEnter = () =>
    whileSubmitting(async () => {
      try {
        await submit?.()
      } catch (error) {
        const message = getFailureText(error)
        showAlert({ title: formatMessage(RFIDMessages.failed), message })
      }
    })

  const canEnter = !!submit && (!isLocationMissing || name === ProcessName.GoodsOut)
  const hasWorkIn = (rows: RfidInventoryItem[]) => !!submit && (name === ProcessName.GoodsIn || hasOpenUnits(rows))
  // Once their items exist, new goods still have to be booked.
  const isFinishedList = (rows: RfidInventoryItem[]) => rows.every(({ isSaved }) => isSaved) && !hasWorkIn(rows)
  const hasWork = hasWorkIn(inventoryItems)
  const isFinished = isFinishedList(inventoryItems)
  // A count that is being posted outlives the session, but not what is read for the next one.
  const isCounting = isSubmitting && name === ProcessName.StockCheck
  function getUnsent() {
    if (!isCounting) return hasWork ? inventoryItemsRef.current : []
    const counted = listBeforeNextReading.current
    return counted ? getReadSince(inventoryItemsRef.current, counted) : []
  }
  function tellCutOff() {
    if (isSubmitting && !isCounting) return // goods in are handed over
    // What is read during a count may lie at the next location.
    const place = [params.title, isCounting ? undefined : locationName]
    tellNotBooked(
      place,
      getWaitingUnits(getUnsent()).map(({ tag }) => ({ code: tag })),
    )
  }
  useUnsentScans(() => getUnsent().length > 0, tellCutOff)

  /**
   * The next reads begin a new list. Several bursts may come before the list is drawn again: the first one clears it. Units
   * that were booked stay listed, lest their tags, which may still lie before the reader, be booked again.
   */
  const clearFinishedList = () => {
    const rows = inventoryItemsRef.current
    if (!submit && rows.length && isFinishedList(rows)) handleClearTags()
  }

  const command = (message: keyof typeof RFIDMessages, color: TitleButton['color'], onPress: () => void) => ({
    label: formatMessage(RFIDMessages[message]),
    color,
    onPress,
  })
  let buttons: TitleButton[] = []
  if (inventoryItems.length) {
    buttons = isFinished
      ? [command('repeat', 'lightBlue', handleClearTags), command('done', 'blue', goBack)]
      : [{ ...command('clear', 'lightBlue', handleClearTags), disable: isSubmitting }]
    if (!isFinished && canEnter)
      buttons.push({
        ...command('enter', isOfflineMode ? 'red' : 'green', handleEnter),
        disable: isSubmitting || !hasWork,
      })
  }

  return { buttons, clearFinishedList, beginNextReading, isSubmitting }
}
