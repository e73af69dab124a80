import { getErrorText } from '@/api/errors'
import { commonMessages, globalIntl } from '@/i18n'
import { showAlert } from '@/platform/alert/dialogs'

/** Tells why something that the user asked for did not happen; `fallback` is for an error without a text. */
export const showFailure = (error: unknown, fallback = globalIntl.formatMessage(commonMessages.somethingWentWrong)) =>
  showAlert({ title: globalIntl.formatMessage(commonMessages.error), message: getErrorText(error) || fallback })
