export interface NestedDropdownProps {
  /** Each option's levels are joined by "|". */
  options: string[]
  value?: string
  /** Called with a whole option, as it stands in `options`, once its last level is chosen. */
  onChange: (option: string) => void
  label: string
  error?: string
  mandatory?: boolean
}

export function NestedDropdown(_props: NestedDropdownProps) {
  return null
}
