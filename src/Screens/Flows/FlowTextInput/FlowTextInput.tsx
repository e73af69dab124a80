import type { Ref } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, Text, TextInput, type TextInputProps, View } from 'react-native'
import { useStyles } from '@/Components/useColors'
import { NamedColors, NamedFonts, type ThemeColors } from '@/theme'
import { messages } from './messages'

interface FlowTextInputProps extends TextInputProps {
  title?: string
  /** only shows the mark: nothing is checked */
  isRequired?: boolean
  ref?: Ref<TextInput>
}

/** The labelled input of the flows' input sheets. */
export function FlowTextInput({ title, isRequired = false, multiline = false, style, ...rest }: FlowTextInputProps) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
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

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    field: { gap: 6 },
    title: { fontFamily: NamedFonts.bold, fontSize: 15, color: colors.FOREGROUND },
    required: { fontFamily: NamedFonts.regular, fontSize: 12, color: NamedColors.Red_1 },
    input: {
      minHeight: 44,
      paddingHorizontal: 12,
      paddingVertical: 10,
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: 8,
      backgroundColor: colors.MUTED,
      fontFamily: NamedFonts.regular,
      fontSize: 16,
      color: colors.FOREGROUND,
    },
    multiline: { textAlignVertical: 'top' },
  })
