import { useEffect, useRef, useState } from 'react'
import { getItemDetailsByTags } from '@/api/inventory'
import { type BoxModeInfo, toBoxModeInfo } from '@/Components/BoxModePopupModal/boxMode'
import type { InventoryRecord } from '@/constants'
import { createTurns } from '@/platform/turns'
import { findItem } from '@/scanning/findItem'
import { createLanes } from '@/utils/sideBySide'
import { useEvent } from '@/utils/useEvent'
import { useIsMounted } from '@/utils/useIsMounted'
import { wait } from '@/utils/wait'
import type { Count, FlowJobScan } from './count'
import {
  addScans,
  closeScan,
  getScanQuantity,
  type ItemDetailsMap,
  isOfPack,
  type ListedScan,
  type NormalModeRow,
  toSubmitItems,
} from './normalRows'
import { requireAnswer, tellFailedLookup } from './serverFailures'

interface List {
  rows: NormalModeRow[]
  itemDetailsMap: ItemDetailsMap
}

/** The sheet for packs is seen to close within this time. */
const SHEET_MS = 300

const EMPTY: List = { rows: [], itemDetailsMap: new Map() }

/** A count without expected stock: a list of what was scanned, held by the screen. */
export function useNormalCount() {
  const [list, setList] = useState(EMPTY)
  const [isBoxMode, setIsBoxMode] = useState(false)
  const [hasLocation, setHasLocation] = useState(false)
  const [rowsAtMove, setRowsAtMove] = useState(EMPTY.rows)
  const [box, setBox] = useState<{ info: BoxModeInfo; answer: (quantity?: number) => void }>()
  // Scans wait for answers, and must go on from the list as it is by then.
  const now = useRef({ list, inTurn: createTurns() }).current
  const [runSideBySide] = useState(createLanes)
  /** Under way or waiting for their turn, by tag: a code that is scanned again shares the answer. */
  const lookups = useRef(new Map<string, Promise<void>>()).current
  /** When each open scan has its quantity. */
  const counting = useRef(new WeakMap<ListedScan, Promise<void>>()).current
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

  async function askForItem(tag: string) {
    if (!now.list.rows.some((row) => row.tag === tag && row.open.length)) return // deleted before its turn
    try {
      remember([[tag, (await findItem(tag)) ?? false]])
    } catch (error) {
      // The scan counts as one unit, though it may be a pack; its next scan asks again.
      tellFailedLookup(error)
    }
  }
  function lookUp(tag: string) {
    const answer = lookups.get(tag) ?? runSideBySide(() => askForItem(tag)).finally(() => lookups.delete(tag))
    lookups.set(tag, answer)
    return answer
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

  const getPacks = ({ tag, parsedGs1Fields: fields }: FlowJobScan) => {
    const item = now.list.itemDetailsMap.get(tag)
    return isBoxMode && item && isOfPack(fields, item) ? toBoxModeInfo(tag, item) : undefined
  }

  async function countOpenScan(scan: ListedScan) {
    if (!now.list.rows.some(({ open }) => open.includes(scan))) return // deleted meanwhile
    const item = now.list.itemDetailsMap.get(scan.tag)
    const onePack = getScanQuantity(scan.parsedGs1Fields, item)
    const packs = getPacks(scan)
    const quantity = packs ? await askForPacks(packs, onePack) : onePack
    const { rows } = now.list
    const answered = closeScan(rows, scan, quantity, item)
    change({ rows: answered })
    // The answer to a scan of the last location is nothing counted at this one.
    setRowsAtMove((atMove) => (atMove === rows ? answered : atMove))
    // Asked at once, the next question would find the sheet still open, with the packs typed for this one.
    if (packs && isMounted()) await wait(SHEET_MS)
  }

  /** Lists the scans at once and in their order. How much one stands for may take an answer, which holds up no other. */
  async function take(scans: FlowJobScan[]) {
    const unknownReads = new Set<string>()
    const listed = scans.map((scan): ListedScan => {
      const { tag, parsedGs1Fields: fields } = scan
      const isUnknown = !now.list.itemDetailsMap.has(tag)
      const isRead = !!(fields.tid || fields.epc)
      if (isUnknown && isRead) unknownReads.add(tag)
      const isOpen = (isUnknown && !isRead) || getPacks(scan)
      return { ...scan, quantity: isOpen ? undefined : getScanQuantity(fields, now.list.itemDetailsMap.get(tag)) }
    })
    change({ rows: addScans(now.list.rows, listed, now.list.itemDetailsMap) })
    for (const scan of listed) {
      if (scan.quantity !== undefined) continue
      const isShared = lookups.has(scan.tag)
      const answer = now.list.itemDetailsMap.has(scan.tag) ? undefined : lookUp(scan.tag)
      const countNext = async () => {
        await answer
        // One lost reply must not turn all the packs that were scanned meanwhile into single units.
        if (isShared && !now.list.itemDetailsMap.has(scan.tag)) await lookUp(scan.tag)
        await countOpenScan(scan)
      }
      // The user is asked for packs in the order of the scans.
      counting.set(scan, isBoxMode ? now.inTurn(countNext) : countNext())
    }
    if (unknownReads.size) void fetchDetailsForItems([...unknownReads])
  }

  const clear = () => {
    now.inTurn = createTurns() // what is still asked for is not waited for
    change(EMPTY)
    endQuestion.current()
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
      await Promise.all(now.list.rows.flatMap(({ open }) => open.map((scan) => counting.get(scan))))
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
    removeRows,
    setQuantity,
    box,
    isBoxMode,
    toggleBoxMode: () => setIsBoxMode(!isBoxMode),
  }
}
