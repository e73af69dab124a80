/*
 * Shows a sheet with one multiline text field and hands the trimmed text to the caller. The draft
 * lives here, while the caller decides whether the sheet is visible and closes it after a
 * successful submit. While the submit runs, the sheet is locked, the field is disabled and the
 * button shows its progress.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetAction } from '@/Components/Sheet/SheetAction'
import { useDraft } from '@/Components/Sheet/useDraft'
import { SPACING } from '@/theme'
import { commentMessages as messages } from './messages'

interface ExtraInfoSheetProps {
  isVisible: boolean
  onRequestClose: () => void
  /** gets the trimmed text; closes the sheet, or tells of its failure */
  onSubmit: (text: string) => Promise<void>
  /**
   * Also the stem for the parts: 'item-comments-modal' gives 'item-comments-modal-input' and
   * 'item-comments-modal-submit'.
   */
  testID: string
  /**
   * Wording left out falls back to that of a comment.
   */
  title?: string
  inputLabel?: string
  placeholder?: string
  submitLabel?: string
  /** glyph name, beside the title */
  icon?: string
}

/** Takes a text of several lines: a comment, unless it is given other words. */
export function ExtraInfoSheet({ isVisible, onRequestClose, onSubmit, testID, ...wording }: ExtraInfoSheetProps) {
  const { formatMessage } = useIntl()
  const [text, setText] = useDraft(isVisible, '')
  const [isBusy, setIsBusy] = useState(false)

  async function submit() {
    setIsBusy(true)
    // The finally unlocks the sheet after a failure too. Nothing here clears the text or closes
    // the sheet, so a caller that keeps it open lets the user try again.
    await onSubmit(text.trim()).finally(() => setIsBusy(false))
  }

  return (
    <Sheet
      {...{ isVisible, onRequestClose, testID }}
      title={wording.title ?? formatMessage(messages.title)}
      titleIcon={wording.icon ?? 'message-square-text'}
      isLocked={isBusy}
      footer={
        <SheetAction
          label={wording.submitLabel ?? formatMessage(messages.save)}
          onPress={submit}
          // It is still there to be pressed while the sheet slides away.
          disabled={!text.trim() || !isVisible}
          loading={isBusy}
          testID={`${testID}-submit`}
        />
      }
    >
      <AppTextInput
        label={wording.inputLabel ?? formatMessage(messages.label)}
        placeholder={wording.placeholder ?? formatMessage(messages.placeholder)}
        value={text}
        onChangeText={setText}
        disabled={isBusy}
        multiline
        numberOfLines={3}
        clearable={false}
        autoCapitalize="sentences"
        containerStyle={styles.field}
        inputStyle={styles.input}
        testID={`${testID}-input`}
      />
    </Sheet>
  )
}

/**
 * Android centres the text of a tall input vertically unless textAlignVertical says otherwise.
 */
const styles = StyleSheet.create({
  field: { padding: SPACING[4] },
  input: { minHeight: 80, paddingVertical: SPACING[2], textAlignVertical: 'top' },
})
