import { throwRefusal } from '@/api/throwRefusal'
import type { CardCheckResponse } from '@/Screens/Catering/cateringApi'

export interface CheckedCard {
  code: string
  holder: string
  consumed: number
  allowance: number
  isExceeded: boolean
}

/** The card that a check has found, or nothing when the service refuses it. It throws for an answer that is neither. */
export function readCardCheck(code: string, answer: CardCheckResponse | string | null): CheckedCard | undefined {
  if (typeof answer !== 'string' && answer?.reason === 'Invalid Card') return undefined
  throwRefusal(answer)
  if (!answer?.card) throw new Error(answer?.reason)
  const consumed = answer.confirmations?.length ?? 0
  const allowance = answer.allowance ?? 0
  return { code, holder: answer.card.team, consumed, allowance, isExceeded: consumed >= allowance }
}
