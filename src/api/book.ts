import { isUnanswered } from './errors'
import { throwRefusal } from './throwRefusal'

/** The booking may have been carried out, or not. */
export class NoReplyError extends Error {}

/**
 * The reply to a call that changes the stock. It throws when that was refused, and when nobody knows a `NoReplyError`
 * that says `noReplyText`.
 */
export async function book<Reply>(call: Promise<Reply | string>, noReplyText = 'No reply') {
  const reply = await call.catch((error) => {
    throw isUnanswered(error) ? new NoReplyError(noReplyText, { cause: error }) : error
  })
  throwRefusal(reply)
  return reply
}
