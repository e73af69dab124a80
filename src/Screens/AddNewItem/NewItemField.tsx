/*
 * Draws one field of a new item and picks the input by the field's type: a dropdown, a photo field
 * or, for any other type, FieldInput. It keeps no values itself; text goes up through onChange
 * under the field's name, and photos through onPhotoChange.
 */
import { type ReactNode, useMemo } from 'react'
import { StyleSheet, View } from 'react-native'
import { FieldInput } from '@/Components/FieldInput/FieldInput'
import { NestedDropdown } from '@/Components/NestedDropdown/NestedDropdown'
import { PhotoField } from '@/Components/PhotoField/PhotoField'
import type { FieldDefinition, PhotoFile } from '@/constants'
import { NamedColors, RADIUS, SPACING } from '@/theme'

interface NewItemFieldProps {
  /**
   * Callers should keep the same options array between draws. A new array, even with equal
   * content, makes a new list of paths.
   */
  field: FieldDefinition
  value?: string
  onChange: (name: string, value?: string) => void
  photo?: PhotoFile
  onPhotoChange: (photo?: PhotoFile) => void
  error?: string
}

export function NewItemField({ field, value, onChange, photo, onPhotoChange, error }: NewItemFieldProps) {
  const { name, label, type, options, mandatoryNewItem } = field
  // The dropdown starts over with every new list.
  const paths = useMemo(() => options?.map((option) => option.label) ?? [], [options])
  // The dropdown works with labels, so a stored value is turned into its label first. With an
  // option of value '7' and label 'Tools', '7' shows 'Tools'. A value that matches no option is
  // shown as it is.
  if (type === 'list_filtered') {
    return (
      <LightCard>
        <NestedDropdown
          label={label}
          mandatory={mandatoryNewItem}
          options={paths}
          value={options?.find((option) => option.value === value)?.label ?? value}
          onChange={(path) => onChange(name, path)}
          error={error}
        />
      </LightCard>
    )
  }
  // Removal reports undefined through the same callback as a capture.
  if (type === 'photo') {
    return (
      <LightCard>
        <PhotoField
          addNewItem
          label={mandatoryNewItem ? `${label} *` : label}
          uri={photo?.uri}
          handleCapture={onPhotoChange}
          handleRemovePhoto={() => onPhotoChange()}
          error={error}
        />
      </LightCard>
    )
  }
  return <FieldInput field={field} value={value} onChange={onChange} isMandatory={mandatoryNewItem} error={error} />
}

/** These parts come in the named palette only, which stays light. */
const LightCard = ({ children }: { children: ReactNode }) => <View style={styles.card}>{children}</View>

const styles = StyleSheet.create({
  card: { padding: SPACING[3], borderRadius: RADIUS.FIELD, backgroundColor: NamedColors.white },
})
