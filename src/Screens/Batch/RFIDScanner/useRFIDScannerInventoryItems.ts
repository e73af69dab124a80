import { useCallback, useEffect, useRef, useState } from 'react'
import { getItemDetailsByTags } from '@/api/inventory'
import type { FieldDefinition, InventoryRecord, RfidRead } from '@/constants'
import {
  filterProducsWithTagValidationPattern,
  getGroupedProducts,
  getProductsFromEpcs,
  getRfidItemPattern,
} from '@/scanning/rfidProducts'
import { useAppSelector } from '@/store'
import { usePause } from '@/utils/usePause'
import {
  addGroups,
  getTagsToLookUp,
  markFetching,
  markLookupFailed,
  type RfidInventoryItem,
  takeCreatedItem,
  takeReply,
  toggleDetails,
} from './rfidList'

const noFields: FieldDefinition[] = []

const logFailure = (error: unknown) => console.log('[RFIDScanner] look-up', error)

/** A burst, a scroll and the drawing of new rows come together: one request for all of them. */
const LOOKUP_PAUSE_MS = 50

/** The list of the tags read, with the items of those that came into view. */
export function useRFIDScannerInventoryItems(isOfflineMode = false) {
  const definitions = useAppSelector((state) => state.application.settings) ?? noFields
  const pattern = useAppSelector((state) => getRfidItemPattern(state.application.data?.scanSettings))
  // Offline the rows wait for their items as they do in fast mode.
  const isFastMode = useAppSelector((state) => !!state.userSettings.appSettings.isRfidFastMode) || isOfflineMode
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const [inventoryItems, setInventoryItems] = useState<RfidInventoryItem[]>([])
  /** The list as it is now, for what runs between two draws. */
  const inventoryItemsRef = useRef(inventoryItems)
  /** Empty until the list has drawn its first rows. */
  const visible = useRef<number[]>([])
  const underWay = useRef(new Set<string>())

  const updateList = useCallback((change: (rows: RfidInventoryItem[]) => RfidInventoryItem[]) => {
    inventoryItemsRef.current = change(inventoryItemsRef.current)
    setInventoryItems(inventoryItemsRef.current)
  }, [])

  /** Throws when the question got no answer; its rows say so too. */
  async function lookUp(tags: string[]) {
    if (!tags.length) return
    for (const tag of tags) underWay.current.add(tag)
    updateList((rows) => markFetching(rows, tags))
    try {
      const reply = await getItemDetailsByTags(tags)
      if (!Array.isArray(reply)) throw new Error('The answer is no list')
      updateList((rows) => takeReply(rows, tags, reply, definitions))
    } catch (error) {
      updateList((rows) => markLookupFailed(rows, tags))
      throw error
    } finally {
      for (const tag of tags) underWay.current.delete(tag)
    }
  }

  const lookUpNow = () => {
    const tags = getTagsToLookUp(inventoryItemsRef.current, visible.current)
    lookUp(tags.filter((tag) => !underWay.current.has(tag))).catch(logFailure)
  }
  const pause = usePause(lookUpNow, LOOKUP_PAUSE_MS, LOOKUP_PAUSE_MS)
  const lookUpVisible = useCallback(() => {
    if (!isFastMode) pause.start()
  }, [isFastMode, pause])

  useEffect(() => {
    if (isOnline) lookUpVisible()
  }, [isOnline, lookUpVisible])

  const onInventoryScrollViewableItemsChange = useCallback(
    (positions: number[]) => {
      if (!positions.length) return
      visible.current = positions
      lookUpVisible()
    },
    [lookUpVisible],
  )

  const onRfidResult = (reads: RfidRead[]) => {
    const groups = getGroupedProducts(filterProducsWithTagValidationPattern(getProductsFromEpcs(reads), pattern))
    if (!groups.length) return
    updateList((rows) => addGroups(rows, groups, isFastMode))
    lookUpVisible()
  }

  /** Looks up whatever is not known yet, also out of view. */
  const lookUpAll = () => lookUp(inventoryItemsRef.current.filter((row) => !row.isFetched).map(({ tag }) => tag))

  const retryLookup = (tag: string) => void lookUp([tag]).catch(logFailure)

  const removeRow = (tag: string) => {
    updateList((rows) => rows.filter((row) => row.tag !== tag))
    lookUpVisible()
  }

  const addCreatedItem = (item: InventoryRecord) => updateList((rows) => takeCreatedItem(rows, item, definitions))

  return {
    toggleDetails: (tag: string) => updateList((rows) => toggleDetails(rows, tag)),
    inventoryItems,
    inventoryItemsRef,
    updateList,
    onRfidResult,
    retryLookup,
    lookUpAll,
    removeRow,
    addCreatedItem,
    onInventoryScrollViewableItemsChange,
    tagValidationRegexPattern: pattern,
  }
}
