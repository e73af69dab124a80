import { type FlowStockCheckEntries, getGroupByEnteriesFlowStockCheckJob } from '@/api/flows'
import type { FlowStockCheckEntryGroup, FlowStockCheckSubmitItem, Gs1Fields } from '@/constants'
import { store } from '@/store'
import { wait } from '@/utils/wait'
import { countDelivered, getQueuedCounts, isBeingSent } from '../FlowScan/queuedWork'
import { requireAnswer } from './serverFailures'

/** Long counts go out in many parts, and some replies never come: after ten seconds the load goes on. */
const MAX_PAUSES = 40
const PAUSE_MS = 250

/** What only one unit has. */
const getUnitKeys = ({ serialNumber, tid }: Gs1Fields, tag?: string) => [
  ...(serialNumber ? [`${tag}\n${serialNumber}`] : []),
  ...(tid ? [tid] : []),
]

/** The counts that wait in the queue, in the form of recorded ones. A unit whose reply alone was lost is among those. */
export function toEntryGroups(queued: FlowStockCheckSubmitItem[], recorded: FlowStockCheckEntryGroup[]) {
  const units = new Set(
    recorded.flatMap(({ inventoryDetails, entries }) =>
      entries.flatMap(({ productDetails }) => getUnitKeys(productDetails ?? {}, inventoryDetails?.tag)),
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

/** All that was counted for a job and handed over: what the service has recorded, and what is on its way there. */
export async function fetchCounted(flowId: string, jobId: string): Promise<Partial<FlowStockCheckEntries> | undefined> {
  const job = { flowId, orderId: jobId }
  for (let pauses = 0; ; pauses++) {
    const isLastTry = pauses === MAX_PAUSES
    const before = store.getState()
    // Until its reply is there, a count may be recorded already or not: it would show twice.
    if (isLastTry || !isBeingSent(before.backgroundSync, job)) {
      // Taken before the question: a count that arrives meanwhile may then show twice, but never as missing.
      const queued = getQueuedCounts(before.backgroundSync, job)
      const content = requireAnswer(await getGroupByEnteriesFlowStockCheckJob(flowId, jobId))?.content ?? []
      const now = store.getState()
      const hasMoved = isBeingSent(now.backgroundSync, job) || countDelivered(now, job) !== countDelivered(before, job)
      if (isLastTry || !hasMoved) return { content: [...content, ...toEntryGroups(queued, content)] }
    }
    await wait(PAUSE_MS)
  }
}
