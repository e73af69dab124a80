import type { PodPayload } from '@/api/flows'
import type { FlowOrder, FlowOrderItem, FlowStep, PodData } from '@/constants'
import { getFilledQuantity } from '../ScanFlowRow/describeFlowItem'

export interface PodParams {
  order: FlowOrder
  step: FlowStep
  /** With a `userId` it is a proof that was recorded already, and is only shown. */
  podData?: Partial<PodData>
  /** Called once the proof was sent, or with `queueAsBackground` in place of sending it. */
  onComplete?: (payload: PodPayload) => unknown
  /** The caller queues the proof, and closes this screen. */
  queueAsBackground?: boolean
}

export const CUSTOMER_FIELDS = ['customerName', 'customerEmail', 'receivedBy'] as const
export type Customer = Pick<PodPayload, (typeof CUSTOMER_FIELDS)[number]>

export function getInitialCustomer({ order, podData }: PodParams): Customer {
  const known = podData?.userId ? podData : { ...order, receivedBy: order.contactName }
  return {
    customerName: known.customerName ?? '',
    customerEmail: known.customerEmail ?? '',
    receivedBy: known.receivedBy ?? '',
  }
}

/** The first thing that a proof still lacks, by the name of its message. */
export function findMissing(proof: PodPayload, isAcknowledged: boolean) {
  if (!proof.signatureBase64) return 'signatureMissing'
  if (CUSTOMER_FIELDS.some((field) => !proof[field])) return 'customerInfoRequired'
  return isAcknowledged ? undefined : 'acknowledgementRequired'
}

/** A line as the customer signs for it: with what this step has recorded. */
export function describeLine(line: FlowOrderItem, stepKey: string) {
  const { inventoryDetails: own, originalInventoryDetails: original } = line
  const filled = getFilledQuantity(line, stepKey)
  const quantity = line.quantity ?? 0
  return {
    title: [own?.sku || original?.sku, own?.name || original?.name].filter(Boolean).join(' • '),
    tag: own?.tag || original?.tag,
    count: `${filled}/${quantity}`,
    isFilled: quantity > 0 && filled >= quantity,
  }
}
