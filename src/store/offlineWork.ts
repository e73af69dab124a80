// The rules of work taken without a connection: what it consists of, how it is counted and what the replay sends.

import { DEFAULT_LOCATION_NAME, type Gs1Fields, type StockCheckReadings } from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'

/** One scanned tag of a goods-in batch; the other fields of a scan list entry may come along. */
interface OfflineGoodsInEntry {
  tag: string
  quantityChange: number
  scanTime: string
  /** The GS1 fields of each unit; the first stands for the entry. */
  items?: Gs1Fields[]
  isKit?: boolean
}

export interface OfflineGoodsInBatch {
  locationName?: string
  locationId?: string
  items: OfflineGoodsInEntry[]
  /** What the user typed for all items of the batch. */
  productData?: Record<string, unknown>
}

export interface OfflineStockCheckRecord {
  /** The key to go under, for readings that may have been posted under it already. */
  id?: string
  stockCheckId: string
  locationTag: string
  items: StockCheckReadings['stockCheckItems']
  /** The units in `items`. */
  stockCheckItemCount: number
}

/** Pieces of the work: ids of batches, records and stock checks. */
export interface WorkIds {
  batches?: string[]
  records?: string[]
  joined?: string[]
  completed?: string[]
}

export type GoodsInReplay = { key: string; batchIds: string[] }

export interface OfflineWork {
  /** Batches with a `key` are set aside: they go under it, with no others than those that share it. */
  goodsInData: (OfflineGoodsInBatch & { id: string; key?: string })[]
  /** A record's id is the key that it goes under. */
  stockCheckData: (OfflineStockCheckRecord & { id: string })[]
  stockCheckJoinedList: string[]
  stockCheckCompletedList: string[]
  /** Batches sent under this key whose answer has not come: exactly these go again before any others. */
  goodsInReplay: GoodsInReplay | null
  /** What the service has said no to. It is tried at every replay, but nothing waits for it. */
  refused: WorkIds
}

export const noOfflineWork: OfflineWork = {
  goodsInData: [],
  stockCheckData: [],
  stockCheckJoinedList: [],
  stockCheckCompletedList: [],
  goodsInReplay: null,
  refused: {},
}

export const hasWork = (work: OfflineWork) =>
  work.goodsInData.length > 0 ||
  work.stockCheckData.length > 0 ||
  work.stockCheckJoinedList.length > 0 ||
  work.stockCheckCompletedList.length > 0

export const countWork = (work: OfflineWork) => ({
  goodsInItemCount: work.goodsInData.reduce((count, { items }) => count + items.length, 0),
  stockCheckItemCount: work.stockCheckData.reduce((count, record) => count + record.stockCheckItemCount, 0),
})

/** The list without one occurrence of each id. */
function withoutOnce(ids: string[], gone: string[]) {
  const left = [...ids]
  for (const id of gone) {
    const position = left.indexOf(id)
    if (position >= 0) left.splice(position, 1)
  }
  return left
}

const KINDS = ['batches', 'records', 'joined', 'completed'] as const

const combine = (one: WorkIds, other: WorkIds, rule: (ones: string[], others: string[]) => string[]): WorkIds =>
  Object.fromEntries(KINDS.map((kind) => [kind, rule(one[kind] ?? [], other[kind] ?? [])]))

export const removeSent = (work: OfflineWork, sent: WorkIds): OfflineWork => ({
  goodsInData: work.goodsInData.filter(({ id }) => !sent.batches?.includes(id)),
  stockCheckData: work.stockCheckData.filter(({ id }) => !sent.records?.includes(id)),
  stockCheckJoinedList: withoutOnce(work.stockCheckJoinedList, sent.joined ?? []),
  stockCheckCompletedList: withoutOnce(work.stockCheckCompletedList, sent.completed ?? []),
  // A late answer to an older replay says nothing about the one that is under way.
  goodsInReplay: work.goodsInReplay?.batchIds.some((id) => sent.batches?.includes(id)) ? null : work.goodsInReplay,
  refused: combine(work.refused, sent, withoutOnce),
})

/** The snapshot of these batches waits for its answer no longer; its batches keep its key. */
function setAside(work: OfflineWork, batches: string[]): OfflineWork {
  const replay = work.goodsInReplay
  if (!replay?.batchIds.some((id) => batches.includes(id))) return work
  const goodsInData = work.goodsInData.map((batch) =>
    batches.includes(batch.id) ? { ...batch, key: replay.key } : batch,
  )
  return { ...work, goodsInData, goodsInReplay: null }
}

/** Work that the service will not take as it is. Some of it may have been booked, so it stays under its key. */
export const markFailed = (work: OfflineWork, ids: WorkIds): OfflineWork => ({
  ...setAside(work, ids.batches ?? []),
  refused: combine(work.refused, ids, (old, added) => [...new Set([...old, ...added])]),
})

/** A refused snapshot was not booked, and may hold good batches beside the bad one: from now on each goes by itself. */
export function markRefused(work: OfflineWork, ids: WorkIds): OfflineWork {
  const { batches = [] } = ids
  if (batches.length < 2) return markFailed(work, ids)
  return {
    ...setAside(work, batches),
    goodsInData: work.goodsInData.map((batch) => (batches.includes(batch.id) ? { ...batch, key: batch.id } : batch)),
  }
}

/** The first batches that are set aside under a key other than these. */
export function findSetAside({ goodsInData }: OfflineWork, triedKeys: Set<string>): GoodsInReplay | undefined {
  const key = goodsInData.find((batch) => batch.key && !triedKeys.has(batch.key))?.key
  return key ? { key, batchIds: goodsInData.filter((batch) => batch.key === key).map(({ id }) => id) } : undefined
}

/** The work without what the service has refused, and without the completions that wait behind refused readings. */
export function getUnrefused(work: OfflineWork): OfflineWork {
  const { batches = [], records = [], joined = [], completed = [] } = work.refused
  const heldBack = work.stockCheckData.filter(({ id }) => records.includes(id)).map(({ stockCheckId }) => stockCheckId)
  return {
    ...work,
    goodsInData: work.goodsInData.filter(({ id }) => !batches.includes(id)),
    stockCheckData: work.stockCheckData.filter(({ id }) => !records.includes(id)),
    stockCheckJoinedList: work.stockCheckJoinedList.filter((id) => !joined.includes(id)),
    stockCheckCompletedList: work.stockCheckCompletedList.filter(
      (id) => !completed.includes(id) && !heldBack.includes(id),
    ),
  }
}

/** A batch as the goods-in call takes it, with the same fields as goods booked in with a connection. */
export const toReplayBatch = (batch: OfflineGoodsInBatch, isKitTopUpEnabled: boolean) => ({
  locationTag: batch.locationName || DEFAULT_LOCATION_NAME,
  items: batch.items.map((entry) => ({
    itemTag: entry.tag,
    quantity: entry.quantityChange,
    time: entry.scanTime,
    ...formatGs1Dates(entry.items?.[0] ?? {}),
    ...batch.productData,
    kitForController: (entry.isKit && isKitTopUpEnabled) || undefined,
  })),
})

/** Stock checks closed offline whose readings have all gone through. */
export const getCompletable = ({ stockCheckCompletedList, stockCheckData }: OfflineWork) =>
  stockCheckCompletedList.filter((id) => !stockCheckData.some(({ stockCheckId }) => stockCheckId === id))
