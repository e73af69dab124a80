import type { StyleProp, ViewStyle } from 'react-native'

// biome-ignore lint/suspicious/noExplicitAny: options are records of the caller's own shape
export type DropdownOption = Record<string, any>

export interface AppDropdownProps {
  label?: string
  helper?: string
  /** the value or the label of the chosen option */
  value?: unknown
  // biome-ignore lint/suspicious/noExplicitAny: the value field of the caller's own records
  onChange?: (value: any) => void
  options: DropdownOption[]
  placeholder?: string | null
  disabled?: boolean
  error?: boolean
  search?: boolean
  labelField?: string
  valueField?: string
  onSearchTextChange?: (text: string) => void
  containerStyle?: StyleProp<ViewStyle>
  testID?: string
}

export function AppDropdown(_props: AppDropdownProps) {
  return null
}
