import type { Ref } from 'react'
import type {
  TextInput as RNTextInput,
  TextInputProps as RNTextInputProps,
  StyleProp,
  TextStyle,
  ViewStyle,
} from 'react-native'

export interface TextInputProps {
  ref?: Ref<RNTextInput>
  /** the field's label, not the hint inside it */
  placeholder?: string
  placeholderText?: string
  description?: string
  error?: string
  type?: 'password' | (string & {})
  value: string
  onChange?: (text: string) => void
  onSubmitEditing?: RNTextInputProps['onSubmitEditing']
  onBlur?: RNTextInputProps['onBlur']
  keyboardType?: RNTextInputProps['keyboardType']
  autoCompleteType?: RNTextInputProps['autoComplete']
  maxLength?: number
  disabled?: boolean
  focusOnMount?: boolean
  autoFocus?: boolean
  multiline?: boolean
  compact?: boolean
  hideBorder?: boolean
  containerStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  testID?: string
}

/** The labelled text field of the named-palette screens. */
export function TextInput(_props: TextInputProps) {
  return null
}
