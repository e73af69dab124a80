import { type FlowStockCheckEntries, getGroupByEnteriesFlowStockCheckJob } from '@/api/flows'
import type { FlowStockCheckEntryGroup, FlowStockCheckSubmitItem, Gs1Fields } from '@/constants'
import { store } from '@/store'
import { countDelivered, getQueuedCounts } from '../FlowScan/queuedWork'
import { requireAnswer } from './serverFailures'

/** Long counts go out in many parts; the load need not wait for all of them. */
const MAX_TRIES = 3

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
  for (let tries = 1; ; tries++) {
    // Taken before the question: a count that arrives meanwhile may then show twice, but never as missing.
    const before = store.getState()
    const queued = getQueuedCounts(before.backgroundSync, job)
    const recorded = requireAnswer(await getGroupByEnteriesFlowStockCheckJob(flowId, jobId))
    const hasArrived = countDelivered(store.getState(), job) !== countDelivered(before, job)
    if (hasArrived && tries < MAX_TRIES) continue
    const content = recorded?.content ?? []
    return { content: [...content, ...toEntryGroups(queued, content)] }
  }
}
