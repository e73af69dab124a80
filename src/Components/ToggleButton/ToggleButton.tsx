export interface ToggleButtonProps {
  prefix?: string
  postfix?: string
  isActive?: boolean
  onPress: () => void
}

export function ToggleButton(_props: ToggleButtonProps) {
  return null
}
