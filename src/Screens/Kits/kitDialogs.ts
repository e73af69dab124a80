/*
 * Words the notices and questions of the kit screens and shows them as app dialogs under one
 * title. They use `globalIntl` because plain functions cannot call the `useIntl` hook.
 */
import type { MessageDescriptor } from 'react-intl'
import { getFailureText } from '@/api/getFailureText'
import { showAlert, showConfirmation } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { messages } from './messages'

/**
 * A string is shown as it is; a descriptor is translated first.
 */
export function showAttention(message: MessageDescriptor | string, onOk?: () => void) {
  const { formatMessage } = globalIntl
  showAlert({
    title: formatMessage(messages.attention),
    message: typeof message === 'string' ? message : formatMessage(message),
    onSuccessPress: onOk,
  })
}

export const showFailure = (error: unknown, fallback = messages.somethingWentWrong) =>
  showAttention(getFailureText(error, fallback))

export function askAboutExpiry(question: MessageDescriptor, onYes: () => void, onNo?: () => void) {
  const { formatMessage } = globalIntl
  showConfirmation({
    title: formatMessage(messages.attention),
    message: formatMessage(question),
    onSuccessPress: onYes,
    onFailPress: onNo,
  })
}
