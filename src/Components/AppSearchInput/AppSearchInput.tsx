import type { StyleProp, ViewStyle } from 'react-native'

export interface AppSearchInputProps {
  value: string
  onChangeText: (text: string) => void
  placeholder?: string
  onSubmitEditing?: () => void
  containerStyle?: StyleProp<ViewStyle>
  testID?: string
}

export function AppSearchInput(_props: AppSearchInputProps) {
  return null
}
