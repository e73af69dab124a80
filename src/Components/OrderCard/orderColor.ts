import { type CustomerOrder, FlowOrderStepStatusEnum, iconResulItemColorMapping, OrderStatus } from '@/constants'

/** The palette colours of the states of an order. */
export const AlertColors = iconResulItemColorMapping

export type OrderColor = (typeof AlertColors)['Blue' | 'Orange' | 'Green']

// Orders that came from a flow name their state by a word.
const PENDING: string[] = [OrderStatus.pending, FlowOrderStepStatusEnum.PENDING]
const PROCESSING: string[] = [OrderStatus.processing, FlowOrderStepStatusEnum.PROCESSING]
const FULFILLED: string[] = [OrderStatus.fulfilled, FlowOrderStepStatusEnum.FULFILLED]

/** How far an order has come. Its steps tell, if it has any and is not fulfilled. */
export function getOrderColor({
  status,
  stepStatus: steps,
}: Pick<CustomerOrder, 'stepStatus'> & { status: string }): OrderColor {
  if (steps?.length && !FULFILLED.includes(status)) {
    const areAll = (state: string) => steps.every((step) => step.status === state)
    if (areAll(FlowOrderStepStatusEnum.PENDING)) return AlertColors.Blue
    return areAll(FlowOrderStepStatusEnum.FULFILLED) ? AlertColors.Green : AlertColors.Orange
  }
  if (PENDING.includes(status)) return AlertColors.Blue
  return PROCESSING.includes(status) ? AlertColors.Orange : AlertColors.Green
}
