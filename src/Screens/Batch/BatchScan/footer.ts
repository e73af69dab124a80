import type { BatchProcess } from './batchProcess'
import type { ListCounts } from './tagGroups'

export const isAllMoved = ({ entryCount, movedCount }: ListCounts) => entryCount > 0 && movedCount === entryCount

/** Whether the batch may end here; else its button is not there at all. */
export const canOfferEnding = (counts: ListCounts, process: BatchProcess, locationName: string) =>
  counts.entryCount > 0 && (isAllMoved(counts) || !process.captureLocation || process.isGoodsOut || !!locationName)

/** Whether nothing in the list stands against ending the batch now. */
export function isReadyToEnd(counts: ListCounts, process: BatchProcess) {
  if (isAllMoved(counts)) return true
  if (process.isMove)
    return (
      !counts.notFoundCount && !counts.variantNotFoundCount && !counts.overQuantityCount && !counts.unidentifiedCount
    )
  return !counts.disposalWarningCount && (process.isOfflineGoodsIn || !counts.unidentifiedCount)
}
