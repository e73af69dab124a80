import { globalIntl } from '@/i18n'
import { printMessages } from './messages'

/** What to tell of a failed print. The printer module's failures carry a code, and need not be errors. */
export function readPrintFailure(failure: unknown) {
  const { code, message } = (failure ?? {}) as { code?: unknown; message?: unknown }
  return {
    title: String(code || globalIntl.formatMessage(printMessages.error)),
    message: String(message || globalIntl.formatMessage(printMessages.fail)),
  }
}
