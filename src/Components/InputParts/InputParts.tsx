/*
 * Gathers the styled building blocks of a form field in one object, InputParts, from which a field
 * picks its container, border, entry, labels and messages. Parts with a fixed look go through
 * withLook, while InputWrapper and Input are components because their look depends on flags. Sizes
 * pass through scale, and colours come from the named palette.
 */
import { Image, Pressable, StyleSheet, Text, TextInput, type TextInputProps, View, type ViewProps } from 'react-native'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, Gray, Grey_3, LightGray, Nav, Red, white } = NamedColors
const { regular, bold } = NamedFonts

type InputWrapperProps = ViewProps & { disabled?: boolean; multiline?: boolean }

/**
 * The style array runs from general to specific: disabled colours replace the normal ones,
 * multiline raises the minimum height from scale(53) to scale(100), and the caller's style comes
 * last and wins. The two flags are taken out of the props, so the View does not receive them.
 */
const InputWrapper = ({ disabled, multiline, style, ...rest }: InputWrapperProps) => (
  <View
    {...rest}
    style={[styles.wrapper, disabled && styles.wrapperDisabled, multiline && styles.wrapperMultiline, style]}
  />
)

type InputProps = TextInputProps & { compact?: boolean; disable?: boolean; ref?: React.Ref<TextInput> }

/**
 * The blurOnSubmit default stands before the spread, so a caller's own value replaces it. The
 * disable flag only greys the text; to stop typing, the caller has to pass editable as well.
 * multiline stays in rest because the TextInput needs it too.
 */
const Input = ({ compact, disable, style, ...rest }: InputProps) => (
  <TextInput
    blurOnSubmit={rest.onSubmitEditing ? false : undefined} // as in AppTextInput
    {...rest}
    style={[
      styles.input,
      compact && styles.inputCompact,
      compact && !rest.multiline && { minHeight: scale(20) },
      disable && { color: Gray },
      style,
    ]}
  />
)

/** What the palette-themed form fields are built from. */
export const InputParts = {
  Container: withLook(View, { marginBottom: scale(21) }),
  InputWrapper,
  InputBorderControl: withLook(View, { flex: 1, paddingTop: 8 }),
  InputSelector: Pressable,
  Input,
  Label: withLook(Text, { fontFamily: bold, fontSize: scale(16), color: Nav, marginBottom: scale(12) }),
  CompactLabel: withLook(Text, {
    fontFamily: regular,
    fontSize: scale(14),
    lineHeight: scale(14),
    color: Grey_3,
    marginLeft: scale(20),
  }),
  Description: withLook(Text, { fontFamily: regular, fontSize: scale(12), color: Grey_3, marginTop: scale(5) }),
  Error: withLook(Text, { fontFamily: regular, fontSize: scale(14), color: Red, marginTop: scale(5) }),
  ViewButton: withLook(Pressable, { position: 'absolute', top: 0, right: 0, padding: scale(12) }),
  ViewImage: withLook(Image, { width: scale(24), height: scale(24) }),
}

const styles = StyleSheet.create({
  wrapper: {
    minHeight: scale(53),
    borderWidth: scale(2),
    borderRadius: scale(4),
    borderColor: Blue_1,
    backgroundColor: white,
  },
  wrapperDisabled: { borderColor: Gray, backgroundColor: LightGray },
  wrapperMultiline: { minHeight: scale(100) },
  input: {
    fontFamily: regular,
    fontSize: scale(22),
    color: Blue_1,
    paddingVertical: 0,
    paddingHorizontal: scale(19),
  },
  inputCompact: { fontSize: scale(16), lineHeight: scale(20), marginTop: scale(2) },
})
