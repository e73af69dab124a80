/*
 * Turns a flow order into what its row displays: a badge for its status and the filled quantity of
 * its steps. The two functions are independent of each other; both work from their arguments alone
 * and cope with orders that lack the fields they read.
 */
import type { IntlShape } from 'react-intl'
import { type Flow, type FlowOrder, FlowOrderStatusEnum, OrderStatus } from '@/constants'
import type { StepProgress } from '../FlowListRow/progressLines'
import { getOrderedQuantity, getRecordedQuantity } from '../orderProgress'
import type { Status } from '../StatusBadge/StatusBadge'
import { messages } from './messages'

// The services name a status by a word or by the code of the goods-out orders.
const STATUSES = [
  { values: ['pending', OrderStatus.pending], tone: 'info', label: messages.pending },
  { values: ['processing', OrderStatus.processing], tone: 'warning', label: messages.processing },
  { values: ['fulfilled', OrderStatus.fulfilled], tone: 'success', label: messages.fulfilled },
  {
    values: ['archived', FlowOrderStatusEnum.ARCHIVED, OrderStatus.archived],
    tone: 'neutral',
    label: messages.archived,
  },
  { values: ['closed', OrderStatus.closed], tone: 'neutral', label: messages.closed },
  { values: ['cancelled', OrderStatus.cancelled], tone: 'neutral', label: messages.cancelled },
] as const

export function getOrderStatus(status: unknown, { formatMessage }: Pick<IntlShape, 'formatMessage'>): Status {
  // Statuses are compared as text, so the number 3 matches the code '3'. A null or undefined
  // status becomes an empty text, which matches no entry and ends as a neutral badge without a
  // label.
  const text = String(status ?? '')
  const known = STATUSES.find(({ values }) => values.some((value) => value === text))
  // An unknown status keeps its own wording: 'on hold' is displayed as it came, untranslated. The
  // comparison is exact, so another spelling or case of a known word also ends here.
  return known ? { tone: known.tone, label: formatMessage(known.label) } : { tone: 'neutral', label: text }
}

/** One entry a step, never beyond what was ordered. */
export function getOrderProgress(order: FlowOrder, steps: Flow['steps'] | undefined): StepProgress[] {
  const flowKeys = steps?.map((step) => step.key).filter(Boolean)
  // An order may be listed without the steps of its flow. Then the keys come from its own step
  // statuses, each key once, in the order of their first appearance.
  const keys = flowKeys?.length ? flowKeys : [...new Set(order.stepStatus?.map((status) => status.stepKey))]
  const total = getOrderedQuantity(order)
  // Each step is measured against the quantity of the whole order. With 8 ordered, a step with 11
  // recorded gives 8 of 8.
  return keys.map((stepKey) => ({ stepKey, total, filled: Math.min(getRecordedQuantity(order, stepKey), total) }))
}
