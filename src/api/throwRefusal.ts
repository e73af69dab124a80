import { commonMessages, globalIntl } from '@/i18n'
import { ErrorTypes, isErrorNamed } from './errors'

class Unsuccessful extends Error {}

type Outcome = { success?: boolean; message?: string }

/** A text in place of an answer is a refusal, and so is `success: false`; either way the reply says why. */
export function throwRefusal<Reply>(reply: Reply | string): asserts reply is Reply {
  if (typeof reply === 'string') throw new Error(reply)
  const { success, message } = (reply ?? {}) as Outcome
  if (success === false) throw new Error(message)
}

/** For calls whose answer nobody reads, raw or not: a text such as "OK" is as good as any, `success: false` is not. */
export function throwUnsuccessful(reply: unknown) {
  const raw = reply as { response?: unknown; data?: unknown } | null
  const { success, message } = ((raw?.response ? raw.data : reply) ?? {}) as Outcome
  if (success === false) throw new Unsuccessful(message || globalIntl.formatMessage(commonMessages.somethingWentWrong))
}

/** The service has read the request and said no, so nothing of it was booked. Any other failure leaves that open. */
export const isRefusal = (error: unknown) =>
  error instanceof Unsuccessful ||
  isErrorNamed(error, ErrorTypes.USER_ERROR) ||
  isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR)
