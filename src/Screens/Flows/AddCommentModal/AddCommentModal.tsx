import { useIntl } from 'react-intl'
import { StyleSheet } from 'react-native'
import { useDraft } from '@/Components/Sheet/useDraft'
import { NamedColors } from '@/theme'
import { FlowTextInput } from '../FlowTextInput/FlowTextInput'
import { InputSheet } from '../InputSheet/InputSheet'
import { messages } from './messages'

interface AddCommentModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /** gets the trimmed text, never an empty one */
  onSubmit: (comment: string) => void
}

export function AddCommentModal({ isVisible, onRequestClose, onSubmit }: AddCommentModalProps) {
  const { formatMessage } = useIntl()
  const [text, setText] = useDraft(isVisible, '')
  const submit = () => {
    if (!text.trim()) return
    onRequestClose()
    onSubmit(text.trim())
  }
  return (
    <InputSheet
      isVisible={isVisible}
      onRequestClose={onRequestClose}
      title={formatMessage(messages.title)}
      buttons={[
        { label: formatMessage(messages.submit), onPress: submit },
        { label: formatMessage(messages.close), onPress: onRequestClose, color: NamedColors.Orange },
      ]}
    >
      <FlowTextInput
        multiline
        value={text}
        onChangeText={setText}
        placeholder={formatMessage(messages.placeholder)}
        style={styles.input}
      />
    </InputSheet>
  )
}

const styles = StyleSheet.create({ input: { height: 120 } })
