/*
 * Supplies the layout pieces that the custody forms are put together from: a scrolling body, a
 * labelled field, a comment input, a statement and a row of buttons. They hold no state; values
 * and handlers come from the form that uses them.
 */
import type { ReactNode } from 'react'
import { StyleSheet, Text, View } from 'react-native'
import { KeyboardScrollView } from '@/Components/KeyboardScrollView/KeyboardScrollView'
import { TextInput, type TextInputProps } from '@/Components/TextInput/TextInput'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/**
 * With "handled", a tap on a button while the keyboard is open presses the button at once, instead
 * of only closing the keyboard.
 */
export const FormBody = ({ children }: { children: ReactNode }) => (
  <KeyboardScrollView style={styles.body} contentContainerStyle={styles.content} keyboardShouldPersistTaps="handled">
    {children}
  </KeyboardScrollView>
)

export const Field = ({ label, children }: { label: string; children: ReactNode }) => (
  <View style={styles.field}>
    <Text style={styles.label}>{label}</Text>
    {children}
  </View>
)

type CommentFieldProps = { label: string } & Pick<
  TextInputProps,
  'value' | 'onChange' | 'placeholderText' | 'returnKeyLabel'
>

/**
 * The label is passed as the input's placeholder, so this one is not wrapped in a Field.
 */
export const CommentField = ({ label, ...input }: CommentFieldProps) => (
  <TextInput {...input} placeholder={label} multiline hideBorder inputStyle={styles.comment} />
)

/** What a person signs for. */
export const Statement = withLook(Text, {
  marginBottom: scale(16),
  fontFamily: NamedFonts.bold,
  fontSize: scale(18),
  color: NamedColors.Nav,
})

export const ButtonRow = withLook(View, { flexDirection: 'row', gap: scale(8) })

/**
 * Android centres the text of a tall input vertically unless textAlignVertical says otherwise.
 */
const styles = StyleSheet.create({
  body: { flex: 1, backgroundColor: NamedColors.white },
  content: { padding: scale(20) },
  field: { gap: scale(6), marginBottom: scale(16) },
  label: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Nav },
  comment: { height: scale(84), paddingHorizontal: scale(12), fontSize: scale(16), textAlignVertical: 'top' },
})
