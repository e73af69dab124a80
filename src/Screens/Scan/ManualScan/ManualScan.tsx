/*
 * Shows the page for typing a code and, over it, the popup for a refused one. useManualScan keeps
 * the text, the refusal and the submit, while this screen adds the wording. The popup stays
 * mounted and opens through isRejected; hiding it runs dismissRejection, which may also empty the
 * field.
 */
import { useIntl } from 'react-intl'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { CodeEntry } from '@/Components/CodeEntry/CodeEntry'
import type { ScreenProps } from '@/navigation/routes'
import { useInvalidCodeTexts } from '@/scanning/useInvalidCodeTexts'
import { messages } from './messages'
import { type ManualScanParams, useManualScan } from './useManualScan'

export function ManualScan({ navigation, route }: ScreenProps<ManualScanParams>) {
  const { formatMessage } = useIntl()
  const invalidCode = useInvalidCodeTexts('item')
  // Params can be absent; the empty object then lets the hook read them, and the title falls back
  // to the screen's own text.
  const params = route.params ?? {}
  const { field, text, setText, isUpperCase, canSubmit, submit, isRejected, dismissRejection } = useManualScan(
    navigation,
    params,
  )
  return (
    <>
      <CodeEntry
        title={params.title || formatMessage(messages.screenTitle)}
        heading={formatMessage(messages.title)}
        description={formatMessage(messages.description)}
        menuTestID="manual-scan-menu"
        isUpperCase={isUpperCase}
        canSubmit={canSubmit}
        onSubmit={submit}
        field={{
          inputRef: field,
          label: formatMessage(messages.fieldLabel),
          helper: formatMessage(messages.helper),
          placeholder: formatMessage(messages.placeholder),
          value: text,
          onChangeText: setText,
        }}
      />
      <AlertPopup look="token" show={isRejected} {...invalidCode} onHide={dismissRejection} />
    </>
  )
}
