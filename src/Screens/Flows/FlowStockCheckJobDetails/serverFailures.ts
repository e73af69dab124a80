import { getFailureText } from '@/api/getFailureText'
import { throwRefusal } from '@/api/throwRefusal'
import { globalIntl } from '@/i18n'
import { toast } from '@/platform/toast'
import { store } from '@/store'
import { messages } from './messages'

/** A refusal, or the page of a Wi-Fi login, must not pass for "nothing there": all would be counted a second time. */
export function requireAnswer<Reply>(reply: Reply) {
  if (reply && typeof reply === 'string') throw new Error()
  throwRefusal(reply || undefined)
  return reply
}

export const describeServerError = (error: unknown) =>
  globalIntl.formatMessage(messages.serverError, {
    errorMessage: getFailureText(error, messages.somethingWentWrong),
  })

/** The scan is counted all the same, and its row looks like that of an unknown code. Offline, that is no news. */
export function tellFailedLookup(error: unknown) {
  if (store.getState().application.connectivity) toast.error(describeServerError(error))
}
