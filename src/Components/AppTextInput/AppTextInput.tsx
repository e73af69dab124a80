import type { ReactNode, Ref } from 'react'
import type { StyleProp, TextInput, TextInputProps, TextStyle, ViewStyle } from 'react-native'

export interface AppTextInputProps extends TextInputProps {
  label?: string
  /** line below the frame; holds the message while `error` is set */
  helper?: string
  disabled?: boolean
  clearable?: boolean
  error?: boolean
  inputRef?: Ref<TextInput>
  /** stands in place of the clear button */
  rightAdornment?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
}

export function AppTextInput(_props: AppTextInputProps) {
  return null
}
