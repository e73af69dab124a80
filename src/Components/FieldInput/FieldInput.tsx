import { useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppDateInput } from '@/Components/AppDateInput/AppDateInput'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { DateInput } from '@/Components/DateInput/DateInput'
import { ElementDropdown } from '@/Components/ElementDropdown/ElementDropdown'
import { NestedDropdown } from '@/Components/NestedDropdown/NestedDropdown'
import { PhotoField } from '@/Components/PhotoField/PhotoField'
import { TextInput } from '@/Components/TextInput/TextInput'
import { readDate } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition, PhotoFile } from '@/constants'
import { NamedColors, RADIUS, SPACING } from '@/theme'

export interface FieldInputProps {
  field: FieldDefinition
  /** text; a date or its text for a date field, a `PhotoFile` for a photo */
  value: unknown
  /** Called with nothing when a date or a photo is removed. */
  onChange: (name: string, value: unknown) => void
  /** "palette" draws the fields of the named-palette screens */
  look?: 'token' | 'palette'
  /** marks the label */
  isMandatory?: boolean
  error?: string
  /** choices in place of the field's `options` */
  options?: { label: string; value: string }[]
  dateMode?: 'date' | 'datetime'
  minimumDate?: Date
  /** Told when a text field gains or loses the keyboard's focus. */
  onFocusChange?: (name: string, isFocused: boolean) => void
}

/** The form field that a tenant's field definition asks for; nothing for a type that no form takes. */
export function FieldInput({
  field,
  value,
  onChange,
  look = 'token',
  isMandatory = false,
  error,
  options = field.options ?? [],
  dateMode = 'date',
  minimumDate,
  onFocusChange,
}: FieldInputProps) {
  const { name, label, type } = field
  const title = isMandatory ? `${label} *` : label
  const isPalette = look === 'palette'
  const testID = `${name}-${label}`
  // The nested dropdown starts over with every new list.
  const paths = useMemo(() => field.options?.map((option) => option.label) ?? [], [field.options])
  const change = (next: unknown) => onChange(name, next)
  const text = String(value ?? '')

  switch (type) {
    case 'text':
    case 'number': {
      const focus = {
        onFocus: () => onFocusChange?.(name, true),
        onBlur: () => onFocusChange?.(name, false),
      }
      return isPalette ? (
        <TextInput
          placeholder={title}
          value={text}
          onChange={change}
          keyboardType={type === 'number' ? 'number-pad' : 'default'}
          error={error}
          testID={testID}
          {...focus}
        />
      ) : (
        <AppTextInput
          label={title}
          placeholder={label}
          value={text}
          onChangeText={change}
          keyboardType={type === 'number' ? 'decimal-pad' : 'default'}
          error={!!error}
          helper={error}
          testID={testID}
          {...focus}
        />
      )
    }
    case 'list':
      return isPalette ? (
        <ElementDropdown label={title} options={options} value={text} onChange={change} error={error} />
      ) : (
        <AppDropdown
          label={title}
          placeholder={label}
          options={options}
          value={value}
          onChange={change}
          error={!!error}
          helper={error}
          testID={testID}
        />
      )
    case 'date': {
      const date = readDate(value)
      const clear = () => change(undefined)
      return isPalette ? (
        <DateInput
          placeholder={title}
          initialDate={date ?? text}
          setDate={change}
          clearDate={clear}
          minimumDate={minimumDate}
          error={error}
        />
      ) : (
        <AppDateInput
          label={title}
          placeholder={label}
          mode={dateMode}
          value={date}
          onChange={change}
          onClear={clear}
          minimumDate={minimumDate}
          error={error}
          testID={testID}
        />
      )
    }
    case 'list_filtered':
      return (
        <View style={!isPalette && styles.light}>
          <NestedDropdown
            label={label}
            mandatory={isMandatory}
            options={paths}
            value={text}
            onChange={change}
            error={error}
          />
        </View>
      )
    case 'photo':
      return (
        <View style={!isPalette && styles.light}>
          <PhotoField
            addNewItem
            label={title}
            uri={(value as PhotoFile | undefined)?.uri}
            handleCapture={change}
            handleRemovePhoto={() => change(undefined)}
            error={error}
          />
        </View>
      )
    default:
      return null
  }
}

const styles = StyleSheet.create({
  // These two come in the named palette only, which stays light.
  light: { padding: SPACING[3], borderRadius: RADIUS.FIELD, backgroundColor: NamedColors.white },
})
