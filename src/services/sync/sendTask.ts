/*
 * Maps a queued task to the API request that carries it out. Chunks of items and completions take
 * separate ways, each choosing the endpoint by the task's process name and passing on the abort
 * signal. Both resolve to the raw reply, whose success the caller has to judge; for chunk replies
 * the last function then extracts refusals of single scans.
 */
import {
  addFlowOrderItem,
  closeFlowStockCheckJob,
  completeFlowStockCheckJob,
  fulfillOrderStep,
  type PodPayload,
  submitFlowStockCheckJob,
  submitPod,
} from '@/api/flows'
import { bulkGoodsOut, type OfflineReplayBatch, syncOfflineItems } from '@/api/inventory'
import type { RawReply } from '@/api/request'
import type { FlowAddItemResult, FlowScanPayload, FlowStockCheckSubmitItem } from '@/constants'
import { type BackgroundTask, type BackgroundTaskChunk, BackgroundTaskType } from '@/store/backgroundSync'

type Reply = RawReply<{ operationId?: string; responses?: FlowAddItemResult[] }>

export function sendChunk(
  { processName, dataToSend }: BackgroundTask,
  { id, items }: BackgroundTaskChunk,
  signal: AbortSignal,
): Promise<Reply> {
  const { flowId = '', orderId = '', reasonForWriteOff } = dataToSend
  // The chunk keeps its key: if only the reply was lost, the resend must not book the goods twice.
  const headers = { 'idempotency-key': id }
  switch (processName) {
    case BackgroundTaskType.STOCK_CHECK:
      return submitFlowStockCheckJob(
        flowId,
        orderId,
        { items: items as FlowStockCheckSubmitItem[], reasonForWriteOff },
        headers,
        signal,
      )
    case BackgroundTaskType.GOODS_OUT:
      // The chunk's items come after the spread, so they replace the task's full list; the other
      // way round, each chunk would send everything.
      return bulkGoodsOut({ ...dataToSend, items }, headers, signal)
    case BackgroundTaskType.FLOW_ORDERS:
      return addFlowOrderItem(flowId, orderId, items as FlowScanPayload[], headers, signal, true)
    default:
      // Process names without a case of their own end here, as a batch list with one entry.
      return syncOfflineItems([{ ...dataToSend, items } as OfflineReplayBatch], headers, signal)
  }
}

export function sendCompletion({ processName, dataToSend }: BackgroundTask, signal: AbortSignal): Promise<Reply> {
  const { flowId = '', orderId = '', stepKey = '', podPayload } = dataToSend
  switch (processName) {
    case BackgroundTaskType.STOCK_CHECK_COMPLETE:
      return completeFlowStockCheckJob(flowId, orderId, signal)
    case BackgroundTaskType.STOCK_CHECK_COMPLETE_FOR_USER:
      return closeFlowStockCheckJob(flowId, orderId, signal)
    case BackgroundTaskType.FLOW_ORDERS_COMPLETE_POD:
      return submitPod(flowId, orderId, stepKey, podPayload as PodPayload, true, signal)
    default:
      // Also the way for each completion whose name is not listed above.
      return fulfillOrderStep(flowId, orderId, stepKey, true, signal)
  }
}

/**
 * Why single scans of a chunk were not booked. A tag read that the order does not want is no news, since the reader
 * reads whatever lies near.
 */
export function getScanRefusals(reply: Reply) {
  // A reply can be plain text, which has no scan results; the optional chaining covers null, whose
  // typeof is "object" as well.
  const responses = typeof reply === 'object' ? reply?.data?.responses : undefined
  // A failed scan counts only if its product carries neither an epc nor a tid.
  const refused = responses?.filter(({ isSuccess, item }) => !isSuccess && !item?.product?.epc && !item?.product?.tid)
  // Equal reasons are told once: the errors "Full", "Full" and none at all become "Full" and
  // "Refused" on two lines. Without a refusal the result is undefined, not an empty text.
  return refused?.length ? [...new Set(refused.map(({ error }) => error || 'Refused'))].join('\n') : undefined
}
