export interface HeaderAction {
  /** glyph name of the line-icon font; "menu" carries the dot of the background sync */
  icon: string
  onPress?: () => void
  testID?: string
  iconColor?: string
  disabled?: boolean
  active?: boolean
  /** what the button does, for a screen reader; the icon's name when absent */
  accessibilityLabel?: string
}

export interface AppHeaderProps {
  /** shows the back chevron */
  onBackPress?: () => void
  title?: string
  subtitle?: string
  actions?: HeaderAction[]
  showNetworkStatus?: boolean
  showRfidStatus?: boolean
}

/** The header row of token-themed screens. */
export function AppHeader(_props: AppHeaderProps) {
  return null
}
