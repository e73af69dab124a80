import type { MessageDescriptor } from 'react-intl'
import { commonMessages, globalIntl } from '@/i18n'
import { getErrorText } from './errors'

/** What to tell the user of a failure: its own words, or `fallback` when it has none. */
export const getFailureText = (error: unknown, fallback: MessageDescriptor = commonMessages.somethingWentWrong) =>
  getErrorText(error) || globalIntl.formatMessage(fallback)
