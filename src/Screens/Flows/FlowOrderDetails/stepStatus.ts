import type { Flow, FlowOrder, StepStatus } from '@/constants'
import type { ThemeColors } from '@/theme'
import { getOrderedQuantity, getRecordedQuantity } from '../orderProgress'
import { TONES } from '../StatusBadge/tones'
import { messages } from './messages'

type StatusKind = 'fulfilled' | 'processing' | 'disabled' | 'pending'

function resolveStatusKind(status: StepStatus['status'], canStart: boolean): StatusKind {
  if (!canStart) return 'disabled'
  return status === 'fulfilled' || status === 'processing' ? status : 'pending'
}

export const statusLabel = (kind: StatusKind) =>
  ({
    fulfilled: messages.statusFulfilled,
    processing: messages.statusProcessing,
    disabled: messages.statusDisabled,
    pending: messages.statusPending,
  })[kind]

/** A card's ground, and the colour of its border and its texts. */
export const stepStatusPalette = (colors: ThemeColors, kind: StatusKind) =>
  ({
    fulfilled: TONES.success,
    processing: TONES.warning,
    disabled: { ground: colors.MUTED, color: colors.MUTED_FOREGROUND },
    pending: { ground: `${colors.PRIMARY}1A`, color: colors.PRIMARY },
  })[kind]

/** One card for each of the order's steps. One that the flow no longer has comes without `step`. */
export const getStepCards = (order: FlowOrder, { steps, settings }: Flow) =>
  (order.stepStatus ?? []).map(({ stepKey, status, _canStartStep }) => ({
    stepKey,
    status,
    step: steps?.find(({ key }) => key === stepKey),
    kind: resolveStatusKind(status, !settings?.preventNextStepWithoutFulfillment || !!_canStartStep),
    quantity: `${getRecordedQuantity(order, stepKey)}/${getOrderedQuantity(order)}`,
  }))

export type StepCardData = ReturnType<typeof getStepCards>[number]

/** What is left to do once every step is fulfilled. */
export function getLastAction(order: FlowOrder, { steps }: Flow) {
  if (!order.stepStatus?.every(({ status }) => status === 'fulfilled')) return undefined
  return steps?.at(-1)?.settings?.podSettings?.isRequired ? 'pod' : 'fulfill'
}
