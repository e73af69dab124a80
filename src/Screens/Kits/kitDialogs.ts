import type { MessageDescriptor } from 'react-intl'
import { getErrorText } from '@/api/errors'
import { globalIntl } from '@/i18n'
import { showAlert, showConfirmation } from '@/platform/alert/dialogs'
import { messages } from './messages'

export function showAttention(message: MessageDescriptor | string, onOk?: () => void) {
  const { formatMessage } = globalIntl
  showAlert({
    title: formatMessage(messages.attention),
    message: typeof message === 'string' ? message : formatMessage(message),
    onSuccessPress: onOk,
  })
}

/** The failure in its own words, if it has any. */
export const showFailure = (error: unknown, fallback: MessageDescriptor, onOk?: () => void) =>
  showAttention(getErrorText(error) || fallback, onOk)

export function askAboutExpiry(question: MessageDescriptor, onYes: () => void, onNo?: () => void) {
  const { formatMessage } = globalIntl
  showConfirmation({
    title: formatMessage(messages.attention),
    message: formatMessage(question),
    onSuccessPress: onYes,
    onFailPress: onNo,
  })
}
