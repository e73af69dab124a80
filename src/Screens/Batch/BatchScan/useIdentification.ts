import { useCallback, useEffect, useRef } from 'react'
import { ErrorTypes, getErrorText, isErrorNamed } from '@/api/errors'
import { getItemDetailsByTags, identifyProducts } from '@/api/inventory'
import { getInventoryVariants } from '@/api/items'
import type { Gs1Fields } from '@/constants'
import { useEvent } from '@/utils/useEvent'
import type { BatchProcess } from './batchProcess'
import {
  type QueuedScan,
  readIdentification,
  readIdentifiedItem,
  readItemsByTag,
  toIdentifyRequest,
} from './identification'
import { firstUnit, isOpen, isUnidentified, type ScanEntry } from './scanEntry'
import { pairKeyOf } from './scanList'
import { forEachSideBySide } from './sideBySide'
import { isToleranceChecked } from './tolerance'
import type { ScanList } from './useScanList'
import type { AskIfOutOfTolerance } from './useTolerance'

/** One request for all scans of a burst, once it has paused. */
const BATCH_PAUSE_MS = 300

interface Options {
  list: ScanList
  process: BatchProcess
  locationName: string
  askIfOutOfTolerance: AskIfOutOfTolerance
  openAddNewItem: (tag: string) => void
}

const toScan = (entry: ScanEntry): QueuedScan => ({ tag: entry.tag, parsedGs1Fields: firstUnit(entry) })
const keyOfScan = ({ tag, parsedGs1Fields }: QueuedScan) => pairKeyOf(tag, parsedGs1Fields)

/** Finds out what the scanned codes are. */
export function useIdentification({ list, process, locationName, askIfOutOfTolerance, openAddNewItem }: Options) {
  const { getList, dispatch } = list
  const queue = useRef(new Map<string, QueuedScan>())
  const underWay = useRef(new Set<string>())
  const timer = useRef<ReturnType<typeof setTimeout>>(undefined)
  /** Counts the locations: an answer to a question asked at an earlier one is dropped, since it is asked anew. */
  const place = useRef(0)

  useEffect(() => () => clearTimeout(timer.current), [])

  async function identifyGoodsIn(tags: string[], isStale: () => boolean) {
    const reply = await getItemDetailsByTags(tags)
    if (isStale() || !Array.isArray(reply)) return
    const tagToResult = readItemsByTag(tags, reply)
    const isHeldBack = (entry: ScanEntry) =>
      !entry.isFetched &&
      askIfOutOfTolerance(tagToResult.get(entry.tag), { tag: entry.tag, gs1: firstUnit(entry), isRepeat: false })
    const heldBack = new Set(getList().items.filter(isHeldBack))
    dispatch({ type: 'MARK_FETCHED_BATCH_GOODSIN', tagToResult, heldBack })
  }

  async function identifyVariants(scans: QueuedScan[], tags: string[], isStale: () => boolean) {
    const reply = await identifyProducts(scans.map((scan) => toIdentifyRequest(scan, locationName)))
    if (isStale()) return
    dispatch({ type: 'MARK_FETCHED_BATCH_GOODSOUT', batchTags: new Set(tags), ...readIdentification(reply) })
  }

  const identifyQueuedScans = useEvent(async () => {
    const batch = queue.current
    if (!batch.size) return
    queue.current = new Map()
    for (const key of batch.keys()) underWay.current.add(key)
    const askedAt = place.current
    const isStale = () => place.current !== askedAt
    const scans = [...batch.values()]
    const tags = [...new Set(scans.map(({ tag }) => tag))]
    try {
      await (process.isGoodsIn ? identifyGoodsIn(tags, isStale) : identifyVariants(scans, tags, isStale))
    } catch (error) {
      console.log('Batch fetch error', error)
      if (!isStale()) dispatch({ type: 'MARK_NOT_FOUND_BY_TAGS', tags: new Set(tags), error: getErrorText(error) })
    }
    for (const key of batch.keys()) underWay.current.delete(key)
  })

  const scheduleBatchIdentification = useCallback(() => {
    clearTimeout(timer.current)
    timer.current = setTimeout(identifyQueuedScans, BATCH_PAUSE_MS)
  }, [identifyQueuedScans])

  const queueScan = useCallback(
    (tag: string, parsedGs1Fields: Gs1Fields) => {
      queue.current.set(pairKeyOf(tag, parsedGs1Fields), { tag, parsedGs1Fields })
      scheduleBatchIdentification()
    },
    [scheduleBatchIdentification],
  )

  async function identifySingleScan(tag: string, parsedGs1Fields: Gs1Fields) {
    return readIdentifiedItem(await identifyProducts([toIdentifyRequest({ tag, parsedGs1Fields }, locationName)]))
  }

  /** The item's stock at the location that a move starts from. */
  async function findVariantAtLocation(inventoryId: string, gs1: Gs1Fields) {
    const { data } = await getInventoryVariants({
      inventoryId,
      filters: { ...gs1, location: locationName },
      extraParams: { exactMatch: true },
    })
    return data?.find((variant) => variant.locationName === locationName)
  }

  /** Looks a listed entry up by itself, where no batch will. */
  async function identifyEntry(entry: ScanEntry) {
    const { tag } = entry
    const gs1 = firstUnit(entry)
    const askedAt = place.current
    try {
      const item = await identifySingleScan(tag, gs1)
      const variant = item && process.isMove ? await findVariantAtLocation(item._id, gs1) : undefined
      if (place.current !== askedAt) return
      if (!item) return dispatch({ type: 'MARK_NOT_FOUND', tag, gs1 })
      if (askIfOutOfTolerance(item, { tag, gs1, isRepeat: false })) return
      dispatch({
        type: isToleranceChecked(process.title, item, gs1) ? 'MARK_FETCHED_TOLERANCE_OK' : 'MARK_FETCHED',
        tag,
        gs1,
        inventoryItem: item,
        isMoveABProcess: process.isMove,
        locationQuantity: variant?.quantity,
        variantId: variant?._id ?? '',
      })
    } catch (error) {
      if (place.current !== askedAt || !isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) return
      if (process.isGoodsIn && process.application?.itemDetailsRequired && process.canCreateItems) openAddNewItem(tag)
      dispatch({ type: 'MARK_NOT_FOUND', tag, gs1 })
    }
  }

  /** Asks again for what got no answer, or none from the user. */
  const identifyLeftovers = useEvent(() => {
    if (process.isOfflineGoodsIn) return
    const leftovers = getList().items.filter((entry) => {
      const key = keyOfScan(toScan(entry))
      return (isUnidentified(entry) || entry.isLookupFailed) && !queue.current.has(key) && !underWay.current.has(key)
    })
    for (const entry of leftovers) underWay.current.add(keyOfScan(toScan(entry)))
    void forEachSideBySide(leftovers, async (entry) => {
      await identifyEntry(entry)
      underWay.current.delete(keyOfScan(toScan(entry)))
    })
  })

  // Variants and quantities are those of a location: goods that leave it are looked up anew.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the process's name and fields ask anew as well
  useEffect(() => {
    if (!locationName) return
    const entries = getList().items
    const isRefetched = process.isGoodsOut || process.isMove
    const asked = entries.filter((entry) => (isRefetched ? isOpen(entry) && !entry.notFound : isUnidentified(entry)))
    place.current++
    if (!process.isOfflineGoodsIn) queue.current = new Map(asked.map(toScan).map((scan) => [keyOfScan(scan), scan]))
    if (isRefetched) dispatch({ type: 'RESET_FETCHED_FOR_REFETCH' })
    scheduleBatchIdentification()
  }, [locationName, process.name, process.fields])

  const handleFetchTagsDetails = useEvent(async (pendingItems: ScanEntry[]) => {
    if (!pendingItems.length) return
    try {
      const response = await getItemDetailsByTags(pendingItems.map(({ tag }) => tag))
      if (Array.isArray(response)) dispatch({ type: 'MARK_FETCHED_PENDING_RESPONSE', pendingItems, response })
    } catch (error) {
      console.log('[handleFetchTagsDetails]', error) // they are asked for again when the screen is back in front
    }
  })

  const isOfflineWork = process.isGoodsIn && !!process.record?.useOffine
  useEffect(() => {
    if (!process.isOnline) return
    if (isOfflineWork) void handleFetchTagsDetails(getList().items.filter((entry) => !entry.isFetched && entry.tag))
    else identifyLeftovers()
  }, [process.isOnline, isOfflineWork, getList, handleFetchTagsDetails, identifyLeftovers])

  /** Forgets what waits to be looked up: everything, or one tag. */
  const forget = useCallback((tag?: string) => {
    for (const [key, scan] of queue.current) if (tag === undefined || scan.tag === tag) queue.current.delete(key)
  }, [])

  return { queueScan, identifySingleScan, identifyLeftovers, forget }
}
