import { useEffect, useRef, useState } from 'react'
import { getItemDetailsByTags } from '@/api/inventory'
import { type BoxModeInfo, toBoxModeInfo } from '@/Components/BoxModePopupModal/boxMode'
import type { InventoryRecord } from '@/constants'
import { findItem } from '@/scanning/findItem'
import { useEvent } from '@/utils/useEvent'
import { useIsMounted } from '@/utils/useIsMounted'
import type { Count, FlowJobScan } from './count'
import {
  addScans,
  getScanQuantity,
  type ItemDetailsMap,
  isOfPack,
  type NormalModeRow,
  toSubmitItems,
} from './normalRows'
import { requireAnswer, tellFailedLookup } from './serverFailures'

interface List {
  rows: NormalModeRow[]
  itemDetailsMap: ItemDetailsMap
}

const EMPTY: List = { rows: [], itemDetailsMap: new Map() }

/** A count without expected stock: a list of what was scanned, held by the screen. */
export function useNormalCount() {
  const [list, setList] = useState(EMPTY)
  const [isLookingUp, setIsLookingUp] = useState(false)
  const [isBoxMode, setIsBoxMode] = useState(false)
  const [hasLocation, setHasLocation] = useState(false)
  const [rowsAtMove, setRowsAtMove] = useState(EMPTY.rows)
  const [box, setBox] = useState<{ info: BoxModeInfo; answer: (quantity?: number) => void }>()
  // Scans wait for answers, and must go on from the list as it is by then.
  const now = useRef({ list, timesCleared: 0 }).current
  /** Of all locations: the next one is asked for when the list has been submitted, and is empty. */
  const knownTags = useRef(new Set<string>()).current
  const isMounted = useIsMounted()

  const change = useEvent((part: Partial<List>) => {
    now.list = { ...now.list, ...part }
    setList(now.list)
  })
  function remember(found: [string, InventoryRecord | false][]) {
    for (const [tag, item] of found) if (item) knownTags.add(tag)
    change({ itemDetailsMap: new Map([...now.list.itemDetailsMap, ...found]) })
  }

  async function lookUp(tag: string) {
    setIsLookingUp(true)
    try {
      remember([[tag, (await findItem(tag)) ?? false]])
    } catch (error) {
      // The scan counts as one unit, though it may be a pack; its next scan asks again.
      tellFailedLookup(error)
    }
    setIsLookingUp(false)
  }

  async function fetchDetailsForItems(tags: string[]) {
    try {
      const items = requireAnswer(await getItemDetailsByTags(tags))
      if (Array.isArray(items) && items.length) remember(tags.map((tag, index) => [tag, items[index] ?? false]))
    } catch (error) {
      tellFailedLookup(error)
    }
  }

  const endQuestion = useRef(() => {})
  useEffect(() => () => endQuestion.current(), [])

  /** Who is signed out meanwhile can answer no more: then a scan is one pack, as it is outside box mode. */
  const askForPacks = (info: BoxModeInfo, onePack: number) =>
    new Promise<number | undefined>((answer) => {
      endQuestion.current = () => answer(onePack)
      if (isMounted()) setBox({ info, answer })
      else answer(onePack)
    }).finally(() => setBox(undefined))

  async function take(scans: FlowJobScan[]) {
    const { timesCleared } = now
    const counted: Parameters<typeof addScans>[1] = []
    const showCounted = () => change({ rows: addScans(now.list.rows, counted.splice(0), now.list.itemDetailsMap) })
    const unknownReads = new Set<string>()
    for (const scan of scans) {
      const { tag, parsedGs1Fields: fields } = scan
      if (!now.list.itemDetailsMap.has(tag)) {
        if (fields.tid || fields.epc) unknownReads.add(tag)
        else {
          showCounted()
          await lookUp(tag)
        }
      }
      if (now.timesCleared !== timesCleared) return
      const item = now.list.itemDetailsMap.get(tag)
      let quantity: number | undefined = getScanQuantity(fields, item)
      const packs = isBoxMode && item && isOfPack(fields, item) && toBoxModeInfo(tag, item)
      if (packs) {
        showCounted()
        quantity = await askForPacks(packs, quantity)
      }
      if (quantity) counted.push({ ...scan, quantity })
    }
    showCounted()
    if (unknownReads.size) void fetchDetailsForItems([...unknownReads])
  }

  const clear = () => {
    now.timesCleared++
    change(EMPTY)
    setIsLookingUp(false) // what is still asked for is not waited for
  }

  function load(location?: string) {
    setHasLocation(!!location)
    setRowsAtMove(now.list.rows)
  }

  const count: Count = {
    status: hasLocation ? 'ready' : 'loading',
    hasUnsent: list.rows.length > 0,
    // A list brought along from another location waits until something is counted here.
    canSubmit: list.rows.length > 0 && list.rows !== rowsAtMove,
    isKeptOnMove: true,
    isItemTag: (tag) => knownTags.has(tag),
    load,
    retry: load,
    clear,
    take,
    async takeUnsent(location) {
      const items = toSubmitItems(now.list.rows, now.list.itemDetailsMap, location)
      clear()
      return items
    },
  }

  const removeRows = useEvent((isRemoved: (row: NormalModeRow) => boolean) =>
    change({ rows: now.list.rows.filter((row) => !isRemoved(row)) }),
  )
  const setQuantity = ({ product }: NormalModeRow, quantityChange: number) =>
    change({ rows: now.list.rows.map((row) => (row.product === product ? { ...row, quantityChange } : row)) })

  return {
    count,
    ...list,
    isLookingUp,
    removeRows,
    setQuantity,
    box,
    isBoxMode,
    toggleBoxMode: () => setIsBoxMode(!isBoxMode),
  }
}
