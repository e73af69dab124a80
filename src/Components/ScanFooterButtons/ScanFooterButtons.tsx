import type { StyleProp, ViewStyle } from 'react-native'

export interface FooterButton {
  label: string
  icon?: string
  onPress: () => void
  disabled?: boolean
  loading?: boolean
  testID?: string
}

export interface ScanFooterButtonsProps {
  outlineButton?: FooterButton
  solidButton?: FooterButton
  style?: StyleProp<ViewStyle>
}

export function ScanFooterButtons(_props: ScanFooterButtonsProps) {
  return null
}
