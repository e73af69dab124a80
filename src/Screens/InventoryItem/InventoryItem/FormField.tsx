/*
 * Picks the input for one field of an item by the field's type and ties it to the model: the value
 * is read from model.values under the field's name, and a change goes back through setValue. Text,
 * number and list inputs share one set of props, while a photo is changed through the model's own
 * capture and remove functions. The parent link is a list too, but its options come from a search
 * as the user types.
 */
import { useState } from 'react'
import { View } from 'react-native'
import { DateInput, DatePickerMode } from '@/Components/DateInput/DateInput'
import { ElementDropdown, type ElementDropdownProps } from '@/Components/ElementDropdown/ElementDropdown'
import { NestedDropdown } from '@/Components/NestedDropdown/NestedDropdown'
import { PhotoField } from '@/Components/PhotoField/PhotoField'
import { TextInput } from '@/Components/TextInput/TextInput'
import { toastFailure } from '@/Components/toastFailure'
import { readDate } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition, InventoryRecord } from '@/constants'
import { useParentSearch } from '../useParentSearch'
import type { ItemModel } from './useInventoryItem'

interface FormFieldProps {
  field: FieldDefinition
  model: ItemModel
  disabled: boolean
}

/** The input that a field's type calls for. */
export function FormField({ field: { name, label, type, options = [] }, model, disabled }: FormFieldProps) {
  // Only null and undefined become '', so a quantity of 0 still shows as "0" and an unset field
  // never shows as "undefined".
  const value = model.values[name] ?? ''
  const text = String(value)
  // Takes a Date as well, because the date input's setDate is wired to it.
  const onChange = (next: string | Date) => model.setValue(name, next)
  const input = { compact: true, disabled, value: text, onChange }

  switch (type) {
    case 'text':
      return <TextInput {...input} placeholder={label} multiline={name === 'name'} />
    case 'number':
      return <TextInput {...input} placeholder={label} keyboardType="decimal-pad" />
    case 'list':
      // Has to come before the general dropdown, which would offer the field's fixed options
      // instead of the search.
      if (name === 'parentLink') return <ParentDropdown {...input} label={label} item={model.item} />
      return <ElementDropdown {...input} label={label} options={options} returnValueType="label" />
    // NestedDropdown gets no disabled prop, so the View around it stops touches and onChange
    // checks `disabled` once more. The dropdown works with labels: a stored value is turned into
    // its option's label, or shown as it stands if no option has it.
    case 'list_filtered':
      return (
        <View pointerEvents={disabled ? 'none' : 'auto'} aria-disabled={disabled}>
          <NestedDropdown
            label={label}
            options={options.map((option) => option.label)}
            value={options.find((option) => option.value === text)?.label ?? text}
            onChange={(option) => disabled || onChange(option)}
          />
        </View>
      )
    case 'photo':
      return (
        <PhotoField
          compact
          label={label}
          disabled={disabled}
          uri={text}
          photoUploading={model.isUploading}
          handleCapture={model.capturePhoto}
          handleRemovePhoto={model.removePhoto}
        />
      )
    // Takes every type without a case above, so a new type gets a date picker until it has its own
    // case. A value that readDate gives no date for is passed on as text, and clearing stores ''.
    default:
      return (
        <DateInput
          compact
          mode={DatePickerMode.DATE}
          placeholder={label}
          disabled={disabled}
          initialDate={readDate(value) ?? text}
          setDate={onChange}
          clearDate={() => onChange('')}
        />
      )
  }
}

/**
 * Narrows value and onChange to the parent's tag, which is what the form stores.
 */
type ParentDropdownProps = ElementDropdownProps & {
  item?: InventoryRecord
  value: string
  onChange: (tag: string) => void
}

/**
 * Name "Drill" with tag "A1" gives the label "Drill - A1"; without a name the tag alone is the
 * label. The value is the tag in both cases.
 */
const projectOption = ({ name, tag }: InventoryRecord) => ({ label: name ? `${name} - ${tag}` : tag, value: tag })

/** Choosing the parent that the item has takes the link away. */
function ParentDropdown({ item, value, onChange, ...dropdown }: ParentDropdownProps) {
  const [search, handleParentLinkSearch] = useState('')
  const options = useParentSearch(item, search, { onFailed: (error) => toastFailure(error) }).rows.map(projectOption)
  // The present parent may not be among the rows found. Without this extra option it would be
  // missing from the list, and the user couldn't choose it again to remove the link. map has made
  // a new array, so unshift leaves the search's own rows alone.
  if (value && !options.some((option) => option.value === value)) options.unshift({ label: value, value })
  return (
    <ElementDropdown
      {...dropdown}
      search
      options={options}
      value={value}
      returnValueType="value"
      onChangeText={handleParentLinkSearch}
      onChange={(tag) => onChange(tag === value ? '' : tag)}
    />
  )
}
