/*
 * Lists stock checks, lets users join and finish them, and stores their readings. The state of a
 * check lives in data.stockChecks, with one entry for each user in its users list, while readings
 * go to data.stockCheckReadings. Each change also renews updatedAt.
 */
import type { StockCheck } from '../../src/constants/records'
import { listPage } from '../lists'
import { type Call, knownById, need, refuse, route } from '../router'
import { isoNow } from '../world'

/** What a user has joined and finished: stock checks, POS and catering events. */
export function join({ user }: Pick<Call, 'user'>, record: Pick<StockCheck, 'users'>) {
  // Returns the stored entry itself, so a caller's change to it stays in the record; joining twice
  // adds nothing.
  let mine = record.users.find((one) => one.user._id === user._id)
  if (!mine) {
    mine = { user: { _id: user._id }, isComplete: false }
    record.users.push(mine)
  }
  return mine
}

const checkOf = ({ data, params }: Call<'id'>) => knownById(data.stockChecks, params.id, 'Stock check')

export const stockCheckRoutes = [
  route('GET stockcheck/stockchecks', ({ data, query }) => ({
    data: listPage(data.stockChecks, query, { limit: 10 }).rows,
  })),
  route('PUT stockcheck/join/{id}', (call) => {
    const check = checkOf(call)
    join(call, check)
    // Only a pending check moves on, so joining a completed one does not reopen it.
    if (check.status === 'PENDING') check.status = 'IN_PROGRESS'
    check.updatedAt = isoNow(call)
  }),
  route('PUT stockcheck/user/status/{id}', (call) => {
    const check = checkOf(call)
    // A user who never joined is added here first, then marked as finished.
    join(call, check).isComplete = true
    check.updatedAt = isoNow(call)
  }),
  route('POST stockcheck/{id}', (call) => {
    const { data, user, body } = call
    const check = checkOf(call)
    if (check.status === 'COMPLETE') throw refuse('Stock check is completed')
    need(body, 'stockCheckItems')
    data.stockCheckReadings.push({ stockCheckId: check._id, userId: user._id, time: isoNow(call), ...body })
    check.updatedAt = isoNow(call)
  }),
]
