import type { FlowOrder } from '@/constants'

const sum = (values: unknown[]) => values.reduce<number>((total, value) => total + (Number(value) || 0), 0)

export const getOrderedQuantity = (order: FlowOrder) => sum(order.orderItems?.map((line) => line.quantity) ?? [])

/** What a step has recorded of the whole order. */
export const getRecordedQuantity = ({ stepStatus }: FlowOrder, stepKey: string) =>
  sum(stepStatus?.map((status) => status.stepKey === stepKey && status.filledQuantity) ?? [])
