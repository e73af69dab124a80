import type { Ref } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { NamedColors, NamedFonts } from '@/theme'
import { messages } from './messages'

interface FlowTextInputProps extends TextInputProps {
  title?: string
  /** only shows the mark: nothing is checked */
  isRequired?: boolean
  ref?: Ref<TextInput>
}

/** The labelled input of the flows' white sheets. */
export function FlowTextInput({ title, isRequired = false, multiline = false, style, ...rest }: FlowTextInputProps) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.field}>
      {!!title && (
        <Text style={styles.title}>
          {title}
          {isRequired && <Text style={styles.required}>{` ${formatMessage(messages.required)}`}</Text>}
        </Text>
      )}
      <TextInput
        accessibilityLabel={title || rest.placeholder}
        placeholderTextColor="#BDBDBD"
        multiline={multiline}
        {...rest}
        style={[styles.input, multiline && styles.multiline, style]}
      />
    </View>
  )
}

const styles = StyleSheet.create({
  field: { gap: 6 },
  title: { fontFamily: NamedFonts.bold, fontSize: 15, color: NamedColors.black },
  required: { fontFamily: NamedFonts.regular, fontSize: 12, color: NamedColors.Red_1 },
  input: {
    minHeight: 44,
    paddingHorizontal: 12,
    paddingVertical: 10,
    borderWidth: 1,
    borderColor: NamedColors.Grey_3,
    borderRadius: 8,
    backgroundColor: '#F5F5F5',
    fontFamily: NamedFonts.regular,
    fontSize: 16,
    color: NamedColors.black,
  },
  multiline: { textAlignVertical: 'top' },
})
