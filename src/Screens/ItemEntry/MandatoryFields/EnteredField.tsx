/*
 * Chooses an input by the field's type and reports changes under the field's name, so one handler
 * can serve a whole form. The memo only spares a render while the props stay identical, which
 * calls for stable callbacks.
 */
import { memo } from 'react'
import { DateInput } from '@/Components/DateInput/DateInput'
import { ElementDropdown } from '@/Components/ElementDropdown/ElementDropdown'
import { TextInput } from '@/Components/TextInput/TextInput'
import { readDate } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition } from '@/constants'

interface EnteredFieldProps {
  field: FieldDefinition
  value: unknown
  onChange: (name: string, value: unknown) => void
  onFocusChange: (name: string, isFocused: boolean) => void
}

/** The input for one missing field; nothing for a type that has none here. */
export const EnteredField = memo(function EnteredField({ field, value, onChange, onFocusChange }: EnteredFieldProps) {
  const { name, label, type, options } = field
  // Null and undefined show as an empty input, while 0 shows as '0'.
  const text = String(value ?? '')
  const change = (next?: unknown) => onChange(name, next)
  switch (type) {
    // A value that `readDate` cannot turn into a date is passed on as text. Days before today are
    // not offered.
    case 'date':
      return (
        <DateInput
          placeholder={label}
          initialDate={readDate(value) ?? text}
          minimumDate={new Date()}
          setDate={change}
          clearDate={change}
        />
      )
    case 'text':
    case 'number':
      return (
        <TextInput
          placeholder={label}
          value={text}
          onChange={change}
          keyboardType={type === 'number' ? 'number-pad' : 'default'}
          onFocus={() => onFocusChange(name, true)}
          onBlur={() => onFocusChange(name, false)}
        />
      )
    case 'list':
      return <ElementDropdown label={label} options={options} value={text} onChange={change} />
    default:
      return null
  }
})
