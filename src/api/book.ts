import { isUnanswered } from './errors'
import { throwRefusal } from './throwRefusal'

/** The booking may have been carried out, or not. */
export class NoReplyError extends Error {}

/** The reply to a call that changes the stock. It throws when that was refused, and `NoReplyError` when nobody knows. */
export async function book<Reply>(call: Promise<Reply | string>) {
  const reply = await call.catch((error) => {
    throw isUnanswered(error) ? new NoReplyError('No reply', { cause: error }) : error
  })
  throwRefusal(reply)
  return reply
}
