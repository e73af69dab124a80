/*
 * Chooses the control for one field of an item's form by the field's type, with a few cases
 * settled by its name. Values are read from the editor's form under the field's name and go back
 * through setValue under the same name, so nothing is held here. The photo takes another path: it
 * comes from the item itself, and the editor's own calls upload or remove it. Label, disabled flag
 * and change handler are put together once and spread into the controls.
 */
import { Switch, View } from 'react-native'
import { AppDropdown } from '@/Components/AppDropdown/AppDropdown'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { formatFieldValue } from '@/Components/VariantItem/fieldDisplay'
import type { FieldDefinition, InventoryRecord } from '@/constants'
import { getPhotoPath } from '../../getPhotoPath'
import { LabelChips, StatusBadge, ValueChips } from './ChipFields'
import { formatMoment, isReadOnly } from './itemForm'
import { ParentField } from './ParentField'
import { PhotoCard } from './PhotoCard'
import { createStyles } from './styles'
import type { ItemEditor } from './useItemEditor'

interface DetailsFieldProps {
  field: FieldDefinition
  item?: InventoryRecord
  editor: ItemEditor
  canWrite: boolean
}

/** The control that a field's type calls for. */
export function DetailsField({ field, item, editor, canWrite }: DetailsFieldProps) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { name, label, type } = field
  const { form, setValue } = editor
  const value = form[name]
  // A string goes to the input as it stands; other values are formatted first, and null or
  // undefined becomes '' so that the input stays controlled.
  const text = typeof value === 'string' ? value : (formatFieldValue(field, value) ?? '')
  const disabled = isReadOnly(field, canWrite)
  const onChange = (next: unknown) => setValue(name, next)
  const control = { label, disabled, onChange }
  const input = { label, disabled, value: text, onChangeText: onChange }

  switch (type) {
    case 'text':
    case 'date':
      // The parent link has a text-like type, so its name must be checked before the plain input
      // is returned. An item with children shows no parent field at all; an empty list of children
      // does not hide it.
      if (name === 'parentLink') {
        if (item?.children?.length) return null
        return (
          <ParentField {...control} item={item} tag={text} onOpen={editor.openLinked} isOpening={editor.isOpening} />
        )
      }
      // Only a disabled date is formatted for reading. An editable one must show the form's raw
      // text, since whatever the input shows is what typing writes back.
      return (
        <AppTextInput
          {...input}
          value={type === 'date' && disabled ? formatMoment(text) : text}
          placeholder={disabled ? '' : label}
          multiline={name === 'name'}
          inputStyle={name === 'name' && styles.nameInput}
        />
      )
    case 'number':
      // What is typed reaches the form as text; no number is made of it here.
      return <AppTextInput {...input} placeholder={label} keyboardType="numeric" />
    case 'photo':
      return (
        <PhotoCard
          {...{ label, disabled }}
          path={getPhotoPath(item)}
          onPicked={editor.uploadPhoto}
          onRemove={editor.askToRemovePhoto}
        />
      )
    case 'list':
    case 'list_filtered':
      // A 'list_filtered' field named status still gets the dropdown.
      if (type === 'list' && name === 'status') return <StatusBadge {...control} status={form.status} />
      return <AppDropdown {...control} options={field.options ?? []} value={value} />
    case 'boolean':
      // The form holds the switch as text. Only 'true' shows as on, so String(isOn) is needed: a
      // bare boolean true would be drawn as off.
      return (
        <View style={styles.switchRow}>
          <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND} style={styles.fill}>
            {label}
          </StyledText>
          <Switch
            accessibilityLabel={label}
            value={value === 'true'}
            disabled={disabled}
            trackColor={{ false: colors.INPUT, true: colors.PRIMARY }}
            thumbColor={colors.PRIMARY_FOREGROUND}
            // The browser build has a colour of its own for the thumb of a switch that is on.
            {...{ activeThumbColor: colors.PRIMARY_FOREGROUND }}
            onValueChange={(isOn) => onChange(String(isOn))}
          />
        </View>
      )
    case 'multiselect':
      // Anything but an array counts as no values.
      return <ValueChips {...control} values={Array.isArray(value) ? value : []} />
    case 'labels':
      // Labels are read and written under the fixed key 'labels', whatever the field's name, and
      // only canWrite decides whether they can change.
      return (
        <LabelChips label={label} disabled={!canWrite} ids={form.labels} onChange={(ids) => setValue('labels', ids)} />
      )
    default:
      // A type without a case of its own is shown as text that can't be edited.
      return <AppTextInput {...input} disabled />
  }
}
