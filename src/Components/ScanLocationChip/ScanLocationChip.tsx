import type { StyleProp, ViewStyle } from 'react-native'

export interface ScanLocationChipProps {
  label: string
  icon?: string
  onClear?: () => void
  onPress?: () => void
  tone?: 'primary' | 'destructive'
  style?: StyleProp<ViewStyle>
  testID?: string
}

export function ScanLocationChip(_props: ScanLocationChipProps) {
  return null
}
