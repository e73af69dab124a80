import { AppDateInput } from '@/Components/AppDateInput/AppDateInput'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import type { FieldDefinition } from '@/constants'
import { toCalendarDay } from '@/utils/formatGs1Dates'

interface FieldInputProps {
  field: Pick<FieldDefinition, 'name' | 'label' | 'type' | 'options'>
  value?: string
  /** Gets a date as the services write it, and nothing for a date that was cleared. */
  onChange: (name: string, value?: string) => void
  /** marks the label */
  isMandatory?: boolean
  error?: string
  /** of a date field */
  dateMode?: 'date' | 'datetime'
  /** Told when a text field gains or loses the keyboard's focus. */
  onFocusChange?: (name: string, isFocused: boolean) => void
}

/** A picked date as it is sent; a day without a time is the same day in every time zone. */
const toSentDate = (date: Date, mode: 'date' | 'datetime') =>
  (mode === 'date' ? toCalendarDay(date) : date).toISOString()

/** The form field for one of the tenant's field definitions; nothing for a type that takes no text, choice or date. */
export function FieldInput({
  field: { name, label, type, options = [] },
  value,
  onChange,
  isMandatory = false,
  error,
  dateMode = 'date',
  onFocusChange,
}: FieldInputProps) {
  const common = { label: isMandatory ? `${label} *` : label, placeholder: label, value, testID: `${name}-${label}` }
  const change = (next: string) => onChange(name, next)
  switch (type) {
    case 'text':
    case 'number':
      return (
        <AppTextInput
          {...common}
          value={value ?? ''}
          onChangeText={change}
          keyboardType={type === 'number' ? 'decimal-pad' : 'default'}
          onFocus={() => onFocusChange?.(name, true)}
          onBlur={() => onFocusChange?.(name, false)}
          helper={error}
          error={!!error}
        />
      )
    case 'list':
      return <AppDropdown {...common} options={options} onChange={change} helper={error} error={!!error} />
    case 'date':
      return (
        <AppDateInput
          {...common}
          mode={dateMode}
          onChange={(date) => change(toSentDate(date, dateMode))}
          onClear={() => onChange(name)}
          error={error}
        />
      )
    default:
      return null
  }
}
