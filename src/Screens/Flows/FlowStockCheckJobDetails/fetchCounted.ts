import { type FlowStockCheckEntries, getGroupByEnteriesFlowStockCheckJob } from '@/api/flows'
import type { FlowStockCheckEntryGroup, FlowStockCheckSubmitItem, Gs1Fields } from '@/constants'
import { pollOperations } from '@/services/sync/operationPolling'
import { store } from '@/store'
import { startStopwatch } from '@/utils/startStopwatch'
import { wait } from '@/utils/wait'
import { countDelivered, getQueuedCounts, isBeingSent } from '../FlowScan/queuedWork'
import { requireAnswer } from './serverFailures'

const PAUSE_MS = 250
/** A reply that takes longer has not been given yet. */
const REPLY_MS = 1000
/** Long counts go out in many parts: after this time the load goes on. */
const MAX_MS = 10_000

/** What only one unit has. */
const getUnitKeys = ({ serialNumber, tid }: Gs1Fields, tag?: string) => [
  ...(serialNumber ? [`${tag}\n${serialNumber}`] : []),
  ...(tid ? [tid] : []),
]

/** The counts that wait in the queue, in the form of recorded ones. A unit whose reply alone was lost is among those. */
export function toEntryGroups(queued: FlowStockCheckSubmitItem[], recorded: FlowStockCheckEntryGroup[]) {
  const units = new Set(
    recorded.flatMap(({ inventoryDetails, entries }) =>
      (entries ?? []).flatMap(({ productDetails }) => getUnitKeys(productDetails ?? {}, inventoryDetails?.tag)),
    ),
  )
  return queued
    .filter(({ product, productBarCode }) => !getUnitKeys(product, productBarCode).some((key) => units.has(key)))
    .map(({ product, locationBarCode, productBarCode }): FlowStockCheckEntryGroup => {
      const { inventoryId, tag, _id, quantity, ...productDetails } = product
      const entry = { inventoryId, productId: _id, quantity, toLocationBarCode: locationBarCode, productDetails }
      return { inventoryDetails: { tag: tag || productBarCode }, entries: [entry] }
    })
}

/** All that was counted for a job and handed over. */
export interface Counted extends Pick<FlowStockCheckEntries, 'content'> {
  /** Set when part of it has yet to be recorded: what the queue had delivered by then, as `countDelivered` says. */
  delivered?: number
}

/** What the service has recorded, and over it what is on its way there. */
export async function fetchCounted(flowId: string, jobId: string): Promise<Counted> {
  const job = { flowId, orderId: jobId }
  const getElapsedMs = startStopwatch()
  const getQueued = () => getQueuedCounts(store.getState().backgroundSync, job)
  // Until its reply is there, a count may be recorded already or not: it would show twice.
  const isReplyDue = () => getElapsedMs() < REPLY_MS && isBeingSent(store.getState().backgroundSync, job)
  for (;;) {
    if (!isReplyDue()) {
      const delivered = countDelivered(store.getState(), job)
      const queued = getQueued()
      const content = requireAnswer(await getGroupByEnteriesFlowStockCheckJob(flowId, jobId))?.content ?? []
      // What the service is still working on now, it had not recorded when it was asked.
      if (queued.length) await Promise.race([pollOperations().catch(() => {}), wait(REPLY_MS)])
      const now = getQueued()
      const hasMoved = now.length !== queued.length || now.some((item, position) => item !== queued[position])
      if (getElapsedMs() > MAX_MS || (!hasMoved && !isReplyDue()))
        return { content: [...content, ...toEntryGroups(queued, content)], ...(queued.length && { delivered }) }
    }
    await wait(PAUSE_MS)
  }
}

/** How much is counted of each item at a location, as a text that can be compared. */
export function sumUp(content: FlowStockCheckEntryGroup[], location: string) {
  const sums: Record<string, number> = {}
  for (const { inventoryDetails, entries } of content) {
    for (const { toLocationBarCode, quantity } of entries ?? []) {
      if (toLocationBarCode !== location) continue
      const tag = inventoryDetails?.tag ?? ''
      sums[tag] = (sums[tag] ?? 0) + quantity
    }
  }
  return JSON.stringify(Object.entries(sums).sort())
}
