import type { MessageDescriptor } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { showAlert } from '@/dialogs'
import { commonMessages, globalIntl } from '@/i18n'

/** Tells why something that the user asked for did not happen; `fallback` is for an error without a text. */
export const showFailure = (error: unknown, fallback?: MessageDescriptor) =>
  showAlert({ title: globalIntl.formatMessage(commonMessages.error), message: getFailureText(error, fallback) })
