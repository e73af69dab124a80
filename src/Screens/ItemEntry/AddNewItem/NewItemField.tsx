/*
 * Picks the input for one field of the new item form by the field's type and passes changes up; it
 * keeps no value itself.
 */
import { useMemo } from 'react'
import { NestedDropdown } from '@/Components/NestedDropdown/NestedDropdown'
import { PhotoField } from '@/Components/PhotoField/PhotoField'
import type { FieldDefinition, PhotoFile } from '@/constants'
import { FieldInput } from '@/Screens/ItemEntry/FieldInput'

interface NewItemFieldProps {
  field: FieldDefinition
  value?: string
  onChange: (name: string, value?: string) => void
  /**
   * The form's photo, used only by the 'photo' case, which in turn ignores `value` and `onChange`.
   */
  photo?: PhotoFile
  onPhotoChange: (photo?: PhotoFile) => void
  error?: string
}

export function NewItemField({ field, value, onChange, photo, onPhotoChange, error }: NewItemFieldProps) {
  const { name, label, type, options, mandatoryNewItem } = field
  // The dropdown starts over with every new list.
  const paths = useMemo(() => options?.map((option) => option.label) ?? [], [options])
  switch (type) {
    // `value` may be an option's value or already its path. With the option { label:
    // 'Cold|Frozen', value: 'COLD_FROZEN' }, 'COLD_FROZEN' is shown as 'Cold|Frozen', and a path
    // that matches no value is shown as it is. What goes up is the chosen path.
    case 'list_filtered':
      return (
        <NestedDropdown
          look="token"
          label={label}
          mandatory={mandatoryNewItem}
          options={paths}
          value={options?.find((option) => option.value === value)?.label ?? value}
          onChange={(path) => onChange(name, path)}
          error={error}
        />
      )
    // The star for a mandatory field is put into the label here. Removal calls `onPhotoChange`
    // with nothing, which clears the photo.
    case 'photo':
      return (
        <PhotoField
          look="token"
          addNewItem
          label={mandatoryNewItem ? `${label} *` : label}
          uri={photo?.uri}
          handleCapture={onPhotoChange}
          handleRemovePhoto={() => onPhotoChange()}
          error={error}
        />
      )
    default:
      return <FieldInput field={field} value={value} onChange={onChange} isMandatory={mandatoryNewItem} error={error} />
  }
}
