import { useState } from 'react'
import { useIntl } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { createNewInventoryItem } from '@/api/inventory'
import { DEFAULT_LOCATION_NAME, type InventoryRecord } from '@/constants'
import { showAlert } from '@/dialogs'
import { createUuid } from '@/platform/device'
import { toast } from '@/platform/toast'
import { holdsItems, resolveLocation } from '@/scanning/resolveLocation'
import { useHandOver } from '@/store/handOver'
import { forEachSideBySide } from '@/utils/sideBySide'
import { useBusy } from '@/utils/useBusy'
import { useEvent } from '@/utils/useEvent'
import type { BatchProcess } from './batchProcess'
import { isReadyToEnd } from './footer'
import { messages } from './messages'
import type { ScanEntry } from './scanEntry'
import type { ScanGate } from './scanGate'
import { getVariantId, toBookedEntries, toGoodsInTask, toGoodsOutTask } from './submission'
import { createTagGroups, type ListRules } from './tagGroups'
import type { ScanList } from './useScanList'
import type { ScanLocation } from './useScanLocation'

/** What cannot be found, told before the rest is booked. */
interface WarningSummary {
  notFoundCount: number
  variantCount: number
}

interface Options {
  list: ScanList
  gate: ScanGate
  rules: ListRules
  identifyFailed: () => Promise<void>
  process: BatchProcess
  productData?: Record<string, unknown>
  forgetProductData: () => void
  location: ScanLocation
  getDefaultLocationId: () => Promise<string | undefined>
  openedAt: Date
  goBack: () => void
  goHome: () => void
}

/** The end of goods in and goods out: the batch is handed to the background queue, which sends it. */
export function useSubmission(options: Options) {
  const { list, gate, rules, process, productData, location, getDefaultLocationId, openedAt, goBack, goHome } = options
  const { formatMessage } = useIntl()
  const locationName = location.name
  const { addBackgroundTask, offlineModeSaveGoodsInData, unlessSignedOut, isSignedOut } = useHandOver()
  const [isSubmitting, whileSubmitting] = useBusy()
  const [warningSummary, setWarningSummary] = useState<WarningSummary | null>(null)
  const [occupiedLocation, setOccupiedLocation] = useState<ScanLocation | null>(null)
  const [failure, setFailure] = useState('')

  /** The location's id, where the process asked for one; a name that is new becomes a location. */
  async function findLocationId() {
    if (location.id || !process.captureLocation || !locationName) return location.id || undefined
    return (await resolveLocation(locationName))._id
  }

  /** Makes an item of each unknown tag, once for all its entries. */
  async function createMissingItems(entries: ScanEntry[]) {
    const tags = new Set(entries.filter(({ notFound }) => notFound).map(({ tag }) => tag))
    const items = new Map<string, InventoryRecord>()
    const make = async (tag: string) => {
      try {
        const location = locationName || DEFAULT_LOCATION_NAME
        const item = await createNewInventoryItem({ tag, location })
        if (!item?._id) return
        items.set(tag, item)
        // Should the rest fail, the next try must not make it again.
        list.dispatch({ type: 'MARK_CREATED_BY_TAG', tag, inventoryItem: item })
      } catch (error) {
        console.log('[createMissingItems]', error)
      }
    }
    await forEachSideBySide(tags, make)
    return entries.map((entry) => {
      const item = entry.notFound && items.get(entry.tag)
      return item ? { ...entry, _id: item._id, isKit: item.isKit, notFound: false } : entry
    })
  }

  /** Goods in of a session that has ended go by their tags alone, as those taken offline do. */
  async function withItems(entries: ScanEntry[]) {
    const needsDetails = process.application?.itemDetailsRequired
    const made = needsDetails ? entries : ((await unlessSignedOut(() => createMissingItems(entries))) ?? entries)
    if (!isSignedOut() || !process.isGoodsIn) return made
    return made.map((entry) => (needsDetails && !entry.isLookupFailed ? entry : { ...entry, notFound: false }))
  }

  const booking = { locationName, productData }

  function toTasks(entries: ScanEntry[], locationId?: string) {
    if (process.isGoodsIn) {
      const isKitTopUpEnabled = process.application?.enableKitTopUp
      return entries.length ? [toGoodsInTask(entries, { ...booking, locationId, isKitTopUpEnabled })] : []
    }
    const batchId = createUuid()
    // The service refuses a chunk as a whole, so what it may not have in stock must not hold up the rest.
    return [true, false]
      .map((isSure) => entries.filter((entry) => entry._id && !!getVariantId(entry) === isSure))
      .filter((part) => part.length)
      .map((part) => toGoodsOutTask(part, { ...booking, locationId, batchId, openedAt }))
  }

  /** A booked list goes, lest it be booked again. Scans that came in meanwhile keep the screen open for the next one. */
  function leave(go: () => void, isStored: boolean) {
    list.dispatch({ type: 'CLEAR_ALL' })
    if (!gate.hasScans()) return go()
    options.forgetProductData() // it was typed for the goods that are booked now
    if (isStored && !isSignedOut()) toast.success(formatMessage(messages.bookedMeanwhile))
  }

  async function submit(shouldSkipExistingItems: boolean) {
    if (hasFailedLookups()) {
      await unlessSignedOut(options.identifyFailed)
      // What they have turned out to be meets the same checks as the rest.
      if (!isSignedOut() && (!isReady() || warnsFirst())) return
    }
    const scanned = toBookedEntries(list.getList().items)
    if (process.isOfflineGoodsIn) {
      const batch = { locationName, locationId: location.id, items: scanned, productData }
      return leave(goBack, await offlineModeSaveGoodsInData(batch))
    }
    if (!process.isGoodsIn && !process.isGoodsOut) return

    const chosenId = await unlessSignedOut(findLocationId)
    if (process.isGoodsIn && locationName && process.record?.warnItemAlreadyInLocation && !shouldSkipExistingItems) {
      const id = chosenId ?? (await unlessSignedOut(() => resolveLocation(locationName)))?._id
      if (id && (await unlessSignedOut(() => holdsItems({ name: locationName, _id: id }))))
        return setOccupiedLocation({ id, name: locationName })
    }
    const entries = await withItems(scanned)
    // Without an id the task names its location; the default one's id would send the goods elsewhere.
    const isNamedOnly = process.captureLocation && locationName
    const locationId = chosenId ?? (isNamedOnly ? undefined : await unlessSignedOut(getDefaultLocationId))
    const known = entries.filter(({ notFound }) => !notFound)
    leave(goHome, await addBackgroundTask(...toTasks(known, locationId)))
    tellLeftOut(entries.filter(({ notFound }) => notFound))
  }

  /** Not of the items that the user has to add by hand, which the list has said already. */
  function tellLeftOut(entries: ScanEntry[]) {
    const untold = entries.filter(({ isLookupFailed }) => isLookupFailed || !process.application?.itemDetailsRequired)
    if (!untold.length) return
    const tags = [...new Set(untold.map(({ tag }) => tag))]
    const message = [formatMessage(messages.cannotBeFound, { count: tags.length }), ...tags].join('\n')
    showAlert({ title: formatMessage(messages.attention), message })
  }

  /** Of the list as it is now: scans and answers still come in while a question is open, or before the next draw. */
  const getCounts = () => createTagGroups(rules)(list.getList().items).counts
  const hasFailedLookups = () => list.getList().items.some(({ isLookupFailed }) => isLookupFailed)

  function isReady() {
    const counts = getCounts()
    return counts.entryCount > 0 && isReadyToEnd(counts, process)
  }

  /** Shows what cannot be found, if there is anything. */
  function warnsFirst() {
    const { notFoundCount, variantNotFoundCount } = getCounts()
    const variantCount = process.isGoodsOut ? variantNotFoundCount : 0
    if (!notFoundCount && !variantCount) return false
    setWarningSummary({ notFoundCount, variantCount })
    return true
  }

  const submitBatch = useEvent((shouldSkipExistingItems?: boolean) =>
    whileSubmitting(async () => {
      if (!isReady()) return
      gate.close()
      try {
        await submit(!!shouldSkipExistingItems)
      } catch (error) {
        setFailure(getFailureText(error, messages.unableToSubmit))
      }
      gate.open()
    }),
  )

  function handleBatchEnter() {
    if (isReady() && (hasFailedLookups() || !warnsFirst())) void submitBatch()
  }

  return {
    isSubmitting,
    handleBatchEnter,
    submitBatch,
    warningSummary,
    closeWarningSummary: () => setWarningSummary(null),
    occupiedLocation,
    closeOccupiedLocation: () => setOccupiedLocation(null),
    failure,
    closeFailure: () => setFailure(''),
  }
}
