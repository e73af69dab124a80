/*
 * Edits the notes of something in a sheet with two footer buttons. The text is a draft that starts
 * from the caller's notes; saving and clearing both go through onSubmit, and the caller answers
 * with the loading and visibility props.
 */
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { Sheet } from '@/Components/Sheet/Sheet'
import { useDraft } from '@/Components/Sheet/useDraft'
import { useLastShown } from '@/Components/Sheet/useLastShown'
import { SPACING } from '@/theme'
import { messages } from './messages'

interface AddNotesModalProps {
  isVisible: boolean
  /**
   * Missing and empty are alike: the field starts empty and the outline button cancels.
   */
  initialNotes?: string
  /** The sheet stays open: the caller hides it once the notes are saved. */
  onSubmit: (notes: string) => void
  /**
   * Also what the outline button does when there were no notes.
   */
  onRequestClose: () => void
  /** the caller is saving */
  loading?: boolean
}

export function AddNotesModal({ isVisible, initialNotes, onSubmit, onRequestClose, loading }: AddNotesModalProps) {
  const { formatMessage } = useIntl()
  const [text, setText] = useDraft(isVisible, initialNotes ?? '')
  // Looks at the notes that the caller gave, not at the typed text, so typing a first note does
  // not turn Cancel into Clear.
  const hasNotes = useLastShown(isVisible, !!initialNotes)
  // Clear submits an empty string at once, without regard to the draft. Saving a blank field sends
  // the same value, so the caller must take it as "no notes".
  const other = hasNotes
    ? { label: formatMessage(messages.clear), onPress: () => onSubmit('') }
    : { label: formatMessage(messages.cancel), onPress: onRequestClose }
  return (
    <Sheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={formatMessage(messages.notes)}
      testID="add-notes"
      footer={
        <ScanFooterButtons
          outlineButton={{ ...other, disabled: loading }}
          solidButton={{ label: formatMessage(messages.save), onPress: () => onSubmit(text.trim()), loading }}
          style={styles.footer}
        />
      }
    >
      <AppTextInput
        multiline
        autoFocus
        autoCapitalize="sentences"
        clearable={false}
        value={text}
        onChangeText={setText}
        placeholder={formatMessage(messages.placeholder)}
        containerStyle={styles.field}
        inputStyle={styles.input}
      />
    </Sheet>
  )
}

/**
 * The input grows with its text from 120 to 220 and scrolls beyond that.
 */
const styles = StyleSheet.create({
  field: { paddingHorizontal: SPACING[4], paddingTop: SPACING[2], paddingBottom: SPACING[4] },
  input: { minHeight: 120, maxHeight: 220, paddingVertical: SPACING[2], textAlignVertical: 'top' },
  footer: { paddingHorizontal: SPACING[4] },
})
