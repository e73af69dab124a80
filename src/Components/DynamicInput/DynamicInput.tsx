import type { ReactNode } from 'react'
import type { StyleProp, TextStyle, ViewStyle } from 'react-native'

export interface DynamicInputProps {
  label?: string
  value?: string
  editable?: boolean
  onChangeText?: (text: string) => void
  /** The clear icon, shown while there is text. */
  onClose?: () => void
  isActive?: boolean
  containerStyle?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  renderRightIcon?: () => ReactNode
  placeholder?: string
}

export function DynamicInput(_props: DynamicInputProps) {
  return null
}
