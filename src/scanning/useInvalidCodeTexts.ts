import { useIntl } from 'react-intl'
import { invalidCodeMessages } from './messages'

/** What an `AlertPopup` says of a code that does not have the tenant's format. */
export function useInvalidCodeTexts(kind: 'item' | 'location') {
  const { formatMessage } = useIntl()
  return { title: formatMessage(invalidCodeMessages[kind]), message: formatMessage(invalidCodeMessages[`${kind}Hint`]) }
}
