import type { StyleProp, ViewStyle } from 'react-native'

export interface ElementDropdownProps {
  label?: string
  // biome-ignore lint/suspicious/noExplicitAny: callers pass records of their own with the fields they name below
  options?: any[]
  value?: unknown
  // biome-ignore lint/suspicious/noExplicitAny: the value is whatever those records hold
  onChange?: (value: any) => void
  /** Every change of the search text. */
  onChangeText?: (text: string) => void
  error?: string
  compact?: boolean
  search?: boolean
  labelField?: string
  valueField?: string
  /** Which field `onChange` reports. */
  returnValueType?: 'value' | 'label'
  isNested?: boolean
  showLabel?: boolean
  containerStyle?: StyleProp<ViewStyle>
  disabled?: boolean
}

export function ElementDropdown(_props: ElementDropdownProps) {
  return null
}
