import type { MessageDescriptor } from 'react-intl'
import { ErrorTypes, getErrorText, isErrorNamed } from '@/api/errors'
import { getFailureText } from '@/api/getFailureText'
import { isBetweenSessions, wasWorkGivenUp } from '@/api/session'
import { showAlert, toParagraphs } from '@/dialogs'
import { globalIntl } from '@/i18n'
import { custodyMessages as messages } from './messages'

/** In the failure's own words, where it has any. */
export const tellLookupFailure = (error: unknown) =>
  showAlert({
    title: globalIntl.formatMessage(messages.propertyNotFound),
    message: getFailureText(error, messages.propertyNotFoundDesc),
  })

/** Says that a code was not found, and why when it could not even be looked up. */
export const explainNotFound = (notFound: MessageDescriptor, error?: unknown) =>
  toParagraphs(
    globalIntl.formatMessage(notFound),
    isErrorNamed(error, ErrorTypes.NOT_FOUND_ERROR) ? '' : getErrorText(error),
  )

/** Of what should have been recorded. Whoever has signed out over it was asked before. */
export function tellRecordFailure(error: unknown) {
  if (isBetweenSessions() && wasWorkGivenUp()) return
  showAlert({
    title: globalIntl.formatMessage(messages.attention),
    message: getFailureText(error, messages.somethingWentWrong),
  })
}

export const tellPropertyNotFound = (error: unknown) =>
  showAlert({
    title: globalIntl.formatMessage(messages.propertyNotFound),
    message: explainNotFound(messages.propertyNotFoundDesc, error),
  })
