import { useCallback, useEffect, useRef } from 'react'
import { ErrorTypes, getErrorText, isErrorNamed } from '@/api/errors'
import { getItemDetailsByTags, identifyProducts } from '@/api/inventory'
import type { Gs1Fields } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'
import { findVariantAtLocation } from '@/scanning/findVariantAtLocation'
import { isToleranceChecked } from '@/scanning/tolerance'
import { forEachSideBySide } from '@/utils/sideBySide'
import { useEvent } from '@/utils/useEvent'
import { usePause } from '@/utils/usePause'
import type { BatchProcess } from './batchProcess'
import {
  type QueuedScan,
  readIdentification,
  readIdentifiedItem,
  readItemsByTag,
  toIdentifyRequest,
} from './identification'
import { firstUnit, isOpen, isUnidentified, type ScanEntry } from './scanEntry'
import { type Asked, pairKeyOf, pairOf } from './scanList'
import type { ScanList } from './useScanList'
import type { AskIfOutOfTolerance } from './useTolerance'

/** One request for all scans of a burst, once it has paused. */
const BATCH_PAUSE_MS = 300

interface Options {
  list: ScanList
  process: BatchProcess
  locationName: string
  askIfOutOfTolerance: AskIfOutOfTolerance
  goToNewItem: (tag: string) => void
}

const toScan = (entry: ScanEntry): QueuedScan => ({ tag: entry.tag, parsedGs1Fields: firstUnit(entry) })
const keyOfScan = ({ tag, parsedGs1Fields }: QueuedScan) => pairKeyOf(tag, parsedGs1Fields)

const logFailure = (error: unknown) => console.log('Batch fetch error', error)

/** A text, such as a Wi-Fi login page, or a refusal says nothing about the items. */
const noAnswer = () => new Error(globalIntl.formatMessage(commonMessages.somethingWentWrong))

/** Finds out what the scanned codes are. */
export function useIdentification({ list, process, locationName, askIfOutOfTolerance, goToNewItem }: Options) {
  const { getList, dispatch } = list
  const queue = useRef(new Map<string, QueuedScan>())
  const underWay = useRef(new Set<string>())
  /** Counts the locations: an answer to a question asked at an earlier one is dropped, since it is asked anew. */
  const place = useRef(0)
  const placeName = useRef(locationName)

  async function identifyGoodsIn(tags: string[], isStale: () => boolean) {
    const reply = await getItemDetailsByTags(tags)
    if (!Array.isArray(reply)) throw noAnswer()
    if (isStale()) return
    const tagToResult = readItemsByTag(tags, reply)
    const isHeldBack = (entry: ScanEntry) =>
      !entry.isFetched && askIfOutOfTolerance(tagToResult.get(entry.tag), { tag: entry.tag, gs1: firstUnit(entry) })
    const heldBack = new Set(getList().items.filter(isHeldBack))
    dispatch({ type: 'MARK_FETCHED_BATCH_GOODSIN', tagToResult, heldBack })
  }

  async function askForVariants(scans: QueuedScan[]) {
    const reply = await identifyProducts(scans.map((scan) => toIdentifyRequest(scan, locationName)))
    if (!reply?.results && !reply?.errors) throw noAnswer()
    return reply
  }

  async function identifyVariants(scans: QueuedScan[], asked: Asked, isStale: () => boolean) {
    const reply = await askForVariants(scans)
    if (!isStale()) dispatch({ type: 'MARK_FETCHED_BATCH_GOODSOUT', asked, ...readIdentification(reply) })
  }

  /** One request for these scans. When it fails, their entries say so, and so does the promise. */
  const identifyBatch = useEvent(async (scans: QueuedScan[]) => {
    if (!scans.length) return
    const asked = { tags: new Set(scans.map(({ tag }) => tag)), pairs: new Set(scans.map(keyOfScan)) }
    for (const key of asked.pairs) underWay.current.add(key)
    const askedAt = place.current
    const isStale = () => place.current !== askedAt
    try {
      await (process.isGoodsIn ? identifyGoodsIn([...asked.tags], isStale) : identifyVariants(scans, asked, isStale))
    } catch (error) {
      if (isStale()) return
      dispatch({ type: 'MARK_NOT_FOUND_BY_TAGS', asked, error: getErrorText(error) || noAnswer().message })
      throw error
    } finally {
      for (const key of asked.pairs) underWay.current.delete(key)
    }
  })

  const identifyQueuedScans = useCallback(() => {
    const scans = [...queue.current.values()]
    queue.current.clear()
    identifyBatch(scans).catch(logFailure)
  }, [identifyBatch])

  /** Looks the entries up again whose request failed. Nothing may be made of their "not found" before that. */
  const identifyFailed = useEvent(async () => {
    const failed = getList().items.filter(({ isLookupFailed }) => isLookupFailed)
    dispatch({ type: 'RETRY_FAILED_LOOKUPS' })
    if (!process.isOfflineGoodsIn) await identifyBatch(failed.map(toScan))
  })

  const scheduleBatchIdentification = usePause(identifyQueuedScans, BATCH_PAUSE_MS).start

  const queueScan = useCallback(
    (tag: string, parsedGs1Fields: Gs1Fields) => {
      queue.current.set(pairKeyOf(tag, parsedGs1Fields), { tag, parsedGs1Fields })
      scheduleBatchIdentification()
    },
    [scheduleBatchIdentification],
  )

  async function identifySingleScan(tag: string, parsedGs1Fields: Gs1Fields) {
    return readIdentifiedItem(await askForVariants([{ tag, parsedGs1Fields }]))
  }

  /** Looks a listed entry up by itself, where no batch will. */
  async function identifyEntry(entry: ScanEntry) {
    const { tag } = entry
    const gs1 = firstUnit(entry)
    const askedAt = place.current
    try {
      const item = await identifySingleScan(tag, gs1)
      const variant = item && process.isMove ? await findVariantAtLocation(item._id, gs1, locationName) : undefined
      if (place.current !== askedAt) return
      if (!item) return dispatch({ type: 'MARK_NOT_FOUND', tag, gs1 })
      if (askIfOutOfTolerance(item, { tag, gs1 })) return
      // Goods that come in need not be there yet.
      const { variantData, variantError, ...itemAlone } = item
      dispatch({
        type: isToleranceChecked(process.title, item, gs1) ? 'MARK_FETCHED_TOLERANCE_OK' : 'MARK_FETCHED',
        tag,
        gs1,
        inventoryItem: process.isGoodsIn ? itemAlone : item,
        isMoveABProcess: process.isMove,
        locationQuantity: variant?.quantity,
        variantId: variant?._id ?? '',
      })
    } catch (error) {
      if (place.current !== askedAt || !isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)) return
      if (process.isGoodsIn && process.application?.itemDetailsRequired && process.canCreateItems) goToNewItem(tag)
      dispatch({ type: 'MARK_NOT_FOUND', tag, gs1 })
    }
  }

  /** Asks again for what got no answer, or none from the user. */
  const identifyLeftovers = useEvent(() => {
    if (process.isOfflineGoodsIn) return
    identifyFailed().catch(logFailure)
    const isAsked = (pair: string) => queue.current.has(pair) || underWay.current.has(pair)
    const leftovers = getList().items.filter((entry) => isUnidentified(entry) && !isAsked(pairOf(entry)))
    for (const entry of leftovers) underWay.current.add(pairOf(entry))
    void forEachSideBySide(leftovers, async (entry) => {
      await identifyEntry(entry)
      underWay.current.delete(pairOf(entry))
    })
  })

  // Variants and quantities are those of a location: goods that leave it are looked up anew.
  // biome-ignore lint/correctness/useExhaustiveDependencies: the process's name and fields ask anew as well
  useEffect(() => {
    if (!locationName) return
    dispatch({ type: 'RETRY_FAILED_LOOKUPS' })
    const entries = getList().items
    const isRefetched = process.isGoodsOut || process.isMove
    const asked = entries.filter((entry) => (isRefetched ? isOpen(entry) && !entry.notFound : isUnidentified(entry)))
    place.current++
    if (!process.isOfflineGoodsIn) queue.current = new Map(asked.map(toScan).map((scan) => [keyOfScan(scan), scan]))
    if (isRefetched) dispatch({ type: 'RESET_FETCHED_FOR_REFETCH', isNewLocation: placeName.current !== locationName })
    placeName.current = locationName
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
    if (!isOfflineWork) return identifyLeftovers()
    dispatch({ type: 'RETRY_FAILED_LOOKUPS' })
    void handleFetchTagsDetails(getList().items.filter((entry) => !entry.isFetched && entry.tag))
  }, [process.isOnline, isOfflineWork, getList, dispatch, handleFetchTagsDetails, identifyLeftovers])

  /** Forgets what waits to be looked up: everything, or one tag. */
  const forget = useCallback((tag?: string) => {
    for (const [key, scan] of queue.current) if (tag === undefined || scan.tag === tag) queue.current.delete(key)
  }, [])

  return { queueScan, identifySingleScan, identifyFailed, identifyLeftovers, forget }
}
