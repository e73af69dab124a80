import type { EventQuery } from '@/api/pos'
import { cateringApiRequest, json } from '@/api/request'
import { urlPath } from '@/api/urlPath'
import { anyObjectToUrlSearchParams, type PosEvent } from '@/constants'

export interface CardCheckResponse {
  /** "Invalid Card" for a card that is refused */
  reason?: string
  /** `team` is the holder's name */
  card?: { team: string }
  /** the meals that the card may have at this sitting */
  allowance?: number
  /** the meals that it has had */
  confirmations?: unknown[]
}

interface CardConfirmRequest {
  card_number: string
  event_id: string
  sitting: string
}

interface CardConfirmResponse {
  /** anything but "success" is a refusal */
  result?: string
}

export const getCateringEvents = (query: EventQuery) =>
  cateringApiRequest<{ data: PosEvent[] }>({ endpoint: `event/events?${anyObjectToUrlSearchParams(query)}` })

export const joinCatering = (eventId: string) =>
  cateringApiRequest<unknown>({ endpoint: urlPath`event/join/${eventId}`, config: { method: 'PUT' } })

export const checkCateringCard = (code: string, eventId: string, sitting: string) =>
  cateringApiRequest<CardCheckResponse>({
    endpoint: urlPath`card/check?&card_number=${code}&event_id=${eventId}&sitting=${sitting}`,
  })

export const confirmCateringCard = (code: string, eventId: string, sitting: string) =>
  cateringApiRequest<CardConfirmResponse | null>({
    endpoint: 'card/confirm',
    config: json('POST', { card_number: code, event_id: eventId, sitting } satisfies CardConfirmRequest),
  })
