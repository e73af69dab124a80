/*
 * Shows a sheet with one control per filter field and buttons to apply or clear the filters.
 * `useFilterSheet` holds the pending selection: a control reads its value from `pending` and sends
 * each edit to `setFilter` under the field's name. `controlOf` picks the kind of control, and the
 * shape of the value follows from it: a text, a pair of bounds or a list of choices. The controls
 * hold no values themselves, so what they show is the pending selection.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { DropdownBase, type DropdownLook } from '@/Components/DropdownBase/DropdownBase'
import { DynamicInput } from '@/Components/DynamicInput/DynamicInput'
import {
  choiceFieldOf,
  controlOf,
  type FilterField,
  type FilterSelection,
  type RangeFilter,
  toggleChoice,
} from '@/Components/filterSelection'
import { Icon } from '@/Components/Icon/Icon'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetButton } from '@/Components/Sheet/SheetButton'
import { useActionName } from '@/Components/useActionName'
import { useFilterSheet } from '@/Components/useFilterSheet'
import { NamedColors, NamedFonts } from '@/theme'
import { messages } from './messages'

interface FiltersModalProps {
  isVisible: boolean
  onRequestClose: () => void
  filterOptions: FilterField[]
  onSubmit: (selection: FilterSelection) => void
  selectedFilters?: FilterSelection
}

/** The filter sheet of the named-palette screens. */
export function FiltersModal(props: FiltersModalProps) {
  const { formatMessage } = useIntl()
  // The hook also gets the sheet's props, `onSubmit` and `selectedFilters` among them. `pending`
  // is keyed by field name, so two fields with one name would share a value.
  const { fields, pending, setFilter, canApply, canClear, apply, clearAll } = useFilterSheet({
    ...props,
    emptyList: undefined,
  })
  // Apply stays in place but disabled when there is nothing to apply, while Clear all is left out
  // altogether when it has no use.
  return (
    <Sheet
      isVisible={props.isVisible}
      onRequestClose={props.onRequestClose}
      title={formatMessage(messages.filters)}
      height={0.7}
      look="palette"
      footer={
        <View style={styles.buttons}>
          <SheetButton label={formatMessage(messages.apply)} onPress={apply} disabled={!canApply} />
          {canClear && (
            <SheetButton label={formatMessage(messages.clearAll)} onPress={clearAll} color={NamedColors.Red_1} />
          )}
        </View>
      }
    >
      <View style={styles.fields}>
        {fields.map((field) => (
          <FilterControl
            key={field._id ?? field.name}
            field={field}
            value={pending[field.name]}
            onChange={(value) => setFilter(field.name, value)}
          />
        ))}
        {!fields.length && <Text style={styles.label}>{formatMessage(messages.noFiltersAvailable)}</Text>}
      </View>
    </Sheet>
  )
}

interface FilterControlProps {
  field: FilterField
  /**
   * Undefined while the field has no filter. Its type depends on the control, hence the casts in
   * each case below.
   */
  value: unknown
  /**
   * Takes the whole new value of the field, not just the part that changed.
   */
  onChange: (value: unknown) => void
}

/**
 * Each case must hand back the same shape that it reads, because its own output returns as `value`
 * on the next render.
 */
function FilterControl({ field, value, onChange }: FilterControlProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const { label } = field
  switch (controlOf(field)) {
    case 'text':
      return (
        <DynamicInput
          label={label}
          value={value as string | undefined}
          onChangeText={onChange}
          onClose={() => onChange(undefined)}
          labelStyle={styles.label}
          inputContainerStyle={styles.frame}
        />
      )
    case 'range': {
      // A range without a filter starts as an empty object, so both bounds show as empty.
      const range = (value ?? {}) as RangeFilter
      // An edit copies the range and replaces one bound, which keeps the other: clearing "from" in
      // { from: '5', to: '9' } gives { from: '', to: '9' }. The bounds stay text; the numeric
      // keyboard does not convert them. They have no label of their own, so the placeholder also
      // names each one for a screen reader.
      return (
        <View>
          <Text style={styles.label}>{label}</Text>
          <View style={styles.range}>
            {(['from', 'to'] as const).map((bound) => (
              <DynamicInput
                key={bound}
                value={range[bound]}
                onChangeText={(text) => onChange({ ...range, [bound]: text })}
                onClose={() => onChange({ ...range, [bound]: '' })}
                placeholder={formatMessage(messages[bound])}
                keyboardType="numeric"
                containerStyle={styles.bound}
                inputContainerStyle={styles.frame}
              />
            ))}
          </View>
        </View>
      )
    }
    case 'choices': {
      // The chosen entries, as the strings found in the options' `key` field, not the option
      // objects.
      const chosen = (value ?? []) as string[]
      // The same key must be used to mark, toggle and name the options, or a choice would not be
      // recognised again.
      const key = choiceFieldOf(field)
      const options = field.options ?? []
      // A choice can be undone in two places, in the menu and on its chip, and both go through
      // `toggleChoice`. With two entries chosen, the placeholder gets a count of 2 and two chips
      // follow below.
      return (
        <View>
          <Text style={styles.label}>{label}</Text>
          <DropdownBase
            accessibilityLabel={label}
            options={options}
            chosen={options.filter((option) => chosen.includes(option[key]))}
            onChoose={(option) => onChange(toggleChoice(chosen, option[key]))}
            isMultiple
            placeholder={
              chosen.length
                ? formatMessage(messages.selectedCount, { count: chosen.length, label })
                : formatMessage(messages.selectLabel, { label })
            }
            look={chosen.length ? chosenLook : look}
            icon={() => <Icon name="chevron-down" size={20} color={NamedColors.Gray} />}
          />
          <View style={styles.chips}>
            {chosen.map((entry) => {
              // Chips come from the chosen entries, not from the options, so an entry whose option
              // is gone still has a chip to remove it by and shows its raw text.
              const name = options.find((option) => option[key] === entry)?.label ?? entry
              return (
                <Pressable
                  key={entry}
                  onPress={() => onChange(toggleChoice(chosen, entry))}
                  role="button"
                  accessibilityLabel={nameAction('remove', name)}
                  hitSlop={6}
                  style={styles.chip}
                >
                  <Text style={styles.chipText}>{name}</Text>
                  <Icon name="x" size={16} color={NamedColors.Nav} />
                </Pressable>
              )
            })}
          </View>
        </View>
      )
    }
    // A field with no known control takes up no space beyond the gap between fields.
    default:
      return null
  }
}

const text = { fontFamily: NamedFonts.regular, fontSize: 16, color: NamedColors.black }

/**
 * `frame` serves the text inputs and the dropdown alike, and replaces the thicker, squarer border
 * that `DynamicInput` has by default. In `bound`, `width: 'auto'` undoes that component's full
 * width, so that `flex: 1` gives each bound half of the row.
 */
const styles = StyleSheet.create({
  fields: { padding: 16, gap: 12 },
  buttons: { paddingHorizontal: 16, paddingTop: 8, gap: 8 },
  label: { fontFamily: NamedFonts.regular, fontSize: 14, color: NamedColors.Gray, marginBottom: 8 },
  frame: {
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 1,
    borderRadius: 20,
    borderColor: NamedColors.Grey_3,
    backgroundColor: NamedColors.white,
  },
  range: { flexDirection: 'row', gap: 12 },
  bound: { flex: 1, width: 'auto' },
  menu: { backgroundColor: NamedColors.white, borderRadius: 8, overflow: 'hidden' },
  chips: { flexDirection: 'row', flexWrap: 'wrap' },
  chip: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 32,
    paddingHorizontal: 12,
    paddingVertical: 4,
    marginTop: 12,
    marginRight: 12,
    gap: 6,
    borderRadius: 16,
    backgroundColor: NamedColors.LightBlue,
  },
  chipText: { fontFamily: NamedFonts.regular, fontSize: 14, color: NamedColors.Nav },
})

const look: DropdownLook = {
  frame: styles.frame,
  text,
  placeholder: { ...text, color: NamedColors.Gray },
  menu: styles.menu,
  entryText: text,
  chosenText: { ...text, color: NamedColors.Blue_1 },
  search: text,
  searchPlaceholderColor: NamedColors.Gray,
}
/**
 * With something chosen, the placeholder holds the count, so it takes the normal text colour
 * instead of the grey of an empty field.
 */
const chosenLook: DropdownLook = { ...look, placeholder: text }
