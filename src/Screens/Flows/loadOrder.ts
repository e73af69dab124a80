import { fetchFlowOrderDetails } from '@/api/flows'
import { throwRefusal } from '@/api/throwRefusal'

/** An order with its lines. Whatever else answers in its place, such as a network's login page, is a failure. */
export async function loadOrder(flowId: string, orderId: string) {
  const order = await fetchFlowOrderDetails(flowId, orderId)
  throwRefusal(order)
  if (!order?._id) throw new Error()
  return order
}
