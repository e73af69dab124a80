export interface AppDateInputProps {
  label?: string
  placeholder?: string
  value?: Date | string | number | null
  /** In mode "date" the reported instant lies on the chosen day both here and in UTC. */
  onChange: (date: Date) => void
  onClear?: () => void
  mode?: 'date' | 'time' | 'datetime'
  error?: string
  minimumDate?: Date
  disabled?: boolean
  testID?: string
}

export function AppDateInput(_props: AppDateInputProps) {
  return null
}
