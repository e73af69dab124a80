// The rules of work taken without a connection: what it consists of, how it is counted and what the replay sends.

import { DEFAULT_LOCATION_NAME, type Gs1Fields, type StockCheckReadings } from '@/constants'
import { formatGs1Dates } from '@/utils/formatGs1Dates'

/** One scanned tag of a goods-in batch; the other fields of a scan list entry may come along. */
export interface OfflineGoodsInEntry {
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
  stockCheckId: string
  locationTag: string
  items: StockCheckReadings['stockCheckItems']
  /** The units in `items`. */
  stockCheckItemCount: number
}

export interface OfflineWork {
  goodsInData: (OfflineGoodsInBatch & { id: string })[]
  stockCheckData: (OfflineStockCheckRecord & { id: string })[]
  stockCheckJoinedList: string[]
  stockCheckCompletedList: string[]
  /** Batches sent under this key whose answer has not come: exactly these go again before any others. */
  goodsInReplay: { key: string; batchIds: string[] } | null
}

export const noOfflineWork: OfflineWork = {
  goodsInData: [],
  stockCheckData: [],
  stockCheckJoinedList: [],
  stockCheckCompletedList: [],
  goodsInReplay: null,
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

/** What has reached the server: ids of batches, records and stock checks. */
export interface SentWork {
  batches?: string[]
  records?: string[]
  joined?: string[]
  completed?: string[]
}

/** The list without one occurrence of each id. */
function withoutOnce(ids: string[], gone: string[]) {
  const left = [...ids]
  for (const id of gone) {
    const position = left.indexOf(id)
    if (position >= 0) left.splice(position, 1)
  }
  return left
}

export const removeSent = (work: OfflineWork, sent: SentWork): OfflineWork => ({
  goodsInData: work.goodsInData.filter(({ id }) => !sent.batches?.includes(id)),
  stockCheckData: work.stockCheckData.filter(({ id }) => !sent.records?.includes(id)),
  stockCheckJoinedList: withoutOnce(work.stockCheckJoinedList, sent.joined ?? []),
  stockCheckCompletedList: withoutOnce(work.stockCheckCompletedList, sent.completed ?? []),
  // A late answer to an older replay says nothing about the one that is under way.
  goodsInReplay: work.goodsInReplay?.batchIds.some((id) => sent.batches?.includes(id)) ? null : work.goodsInReplay,
})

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
