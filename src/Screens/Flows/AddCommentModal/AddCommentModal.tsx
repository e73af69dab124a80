/*
 * Asks for one comment in a sheet. The typed text lives in a draft tied to the sheet's visibility,
 * and it reaches the caller only through the submit button.
 */
import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { useDraft } from '@/Components/Sheet/useDraft'
import { FlowTextInput } from '../FlowTextInput/FlowTextInput'
import { AddSheet } from '../InputSheet/AddSheet'
import { messages } from './messages'

interface AddCommentModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /** gets the trimmed text, never an empty one */
  onSubmit: (comment: string) => void
}

export function AddCommentModal({ isVisible, onRequestClose, onSubmit }: AddCommentModalProps) {
  const { formatMessage } = useIntl()
  // The raw text stays in the field; trimming happens for the check and the submit. Thus "  "
  // cannot be submitted, and " ok " arrives as "ok".
  const [text, setText] = useDraft(isVisible, '')
  return (
    <AddSheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      texts={messages}
      canSubmit={!!text.trim()}
      onSubmit={() => onSubmit(text.trim())}
    >
      <FlowTextInput
        multiline
        value={text}
        onChangeText={setText}
        placeholder={formatMessage(messages.placeholder)}
        style={styles.input}
      />
    </AddSheet>
  )
}

const styles = StyleSheet.create({ input: { height: 120 } })
