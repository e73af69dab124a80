/*
 * Serves event lists for the point of sale and the catering through one factory that is told which
 * list to read. The catering adds meal cards: a check reports a card's allowance and the meals
 * already confirmed, and a confirmation appends to data.meals, which later checks and
 * confirmations count. A card that is not found is answered in the result, not with a refusal.
 */
import type { PosEvent } from '../../src/constants/records'
import type { Data } from '../data'
import { listPage } from '../lists'
import { knownById, need, route } from '../router'
import { join } from './stockChecks'

/** The events of the point of sale and those of the catering: the same calls on lists of their own. */
const eventRoutes = (eventsOf: (data: Data) => PosEvent[]) => [
  route('GET event/events', ({ data, query }) => ({ data: listPage(eventsOf(data), query).rows })),
  route('PUT event/join/{eventId}', (call) => {
    const event = knownById(eventsOf(call.data), call.params.eventId, 'Event')
    join(call, event)
  }),
]

const findCard = (data: Data, cardNumber: unknown) => data.mealCards.find((card) => card.cardNumber === cardNumber)

const mealsTaken = (data: Data, { card_number, event_id, sitting }: Record<string, string>) =>
  data.meals.filter((meal) => meal.cardNumber === card_number && meal.eventId === event_id && meal.sitting === sitting)

export const posRoutes = eventRoutes(({ posEvents }) => posEvents)

export const cateringRoutes = [
  ...eventRoutes(({ cateringEvents }) => cateringEvents),
  route('GET card/check', ({ data, query }) => {
    const card = findCard(data, query.card_number)
    if (!card) return { reason: 'Invalid Card' }
    return { card: { team: card.team }, allowance: card.allowance, confirmations: mealsTaken(data, query) }
  }),
  route('POST card/confirm', ({ data, body }) => {
    need(body, 'card_number', 'event_id', 'sitting')
    const card = findCard(data, body.card_number)
    if (!card) return { result: 'Invalid Card' }
    // The allowance holds per card, event and sitting: with an allowance of 2, two confirmations
    // succeed and the third gets 'exceeded'.
    if (mealsTaken(data, body).length >= card.allowance) return { result: 'exceeded' }
    data.meals.push({ cardNumber: body.card_number, eventId: body.event_id, sitting: body.sitting })
    return { result: 'success' }
  }),
]
