/*
 * Shows a sheet with one control per filter field, plus a clear link and an apply button.
 * useFilterSheet supplies the fields, the pending values and the actions. FilterControl chooses a
 * control by the kind of field and reports edits through onChange, which passes them to setFilter
 * under the field's name; the new value comes back down from pending. The controls therefore keep
 * no copy of the value, and the one local state is whether a date picker is open.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { createMenuLook } from '@/Components/AppDropdown/AppDropdown'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { DateTimePicker } from '@/Components/DateTimePicker/DateTimePicker'
import { DropdownBase } from '@/Components/DropdownBase/DropdownBase'
import {
  choiceFieldOf,
  controlOf,
  type FilterField,
  type FilterSelection,
  formatDayFilter,
  type RangeFilter,
  readDayFilter,
  toDayFilter,
  toggleChoice,
} from '@/Components/filterSelection'
import { Icon } from '@/Components/Icon/Icon'
import { ClearButton } from '@/Components/LabelledField/ClearButton'
import { createFrameStyles, LabelledField } from '@/Components/LabelledField/LabelledField'
import { Sheet } from '@/Components/Sheet/Sheet'
import { SheetAction } from '@/Components/Sheet/SheetAction'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { useFilterSheet } from '@/Components/useFilterSheet'
import { FONTS, SPACING } from '@/theme'
import { formatGs1Dates, toLocalDate } from '@/utils/formatGs1Dates'
import { filterMessages as messages } from './messages'

interface FiltersModalProps {
  isVisible: boolean
  onRequestClose: () => void
  filterOptions: FilterField[]
  selectedFilters?: FilterSelection
  onSubmit: (selection: FilterSelection) => void
}

/** The filter sheet of the token-themed screens. */
export function FiltersModal(props: FiltersModalProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  // The hook gets the props of the sheet unchanged, together with formatGs1Dates as its
  // toSubmitted conversion. The clear link exists only while canClear holds, and the apply button
  // is disabled until canApply does.
  const { fields, pending, setFilter, canApply, canClear, apply, clearAll } = useFilterSheet({
    ...props,
    emptyList: [],
    toSubmitted: formatGs1Dates,
  })
  // The React key prefers _id, but values are stored by name. Two fields with the same name would
  // therefore share one pending value even if their ids differ.
  return (
    <Sheet
      isVisible={props.isVisible}
      onRequestClose={props.onRequestClose}
      minHeight={0.5}
      maxHeight={0.8}
      title={formatMessage(messages.filter)}
      titleType="2xl"
      titleLink={canClear ? { label: formatMessage(messages.clearAll), onPress: clearAll } : undefined}
      footer={<SheetAction label={formatMessage(messages.apply)} onPress={apply} disabled={!canApply} />}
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
        {!fields.length && (
          <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
            {formatMessage(messages.noFilters)}
          </StyledText>
        )}
      </View>
    </Sheet>
  )
}

interface FilterControlProps {
  field: FilterField
  /**
   * Its shape depends on the control: a string for text, a RangeFilter for a range, a list of
   * strings for choices, and whatever toDayFilter returns for a date. It is undefined while
   * nothing is set, so each branch supplies its own fallback.
   */
  value: unknown
  onChange: (value: unknown) => void
}

function FilterControl({ field, value, onChange }: FilterControlProps) {
  const { formatMessage } = useIntl()
  const { label } = field
  // The kind of control decides the shape in which the value is read and written, so a new kind
  // needs a case here. A kind without a case shows nothing, not even its label.
  switch (controlOf(field)) {
    // An emptied entry reports undefined instead of an empty string, so that it counts as not set.
    // The numeric keyboard does not change the type: the value stays a string.
    case 'text':
      return (
        <AppTextInput
          label={label}
          value={(value as string | undefined) ?? ''}
          onChangeText={(text) => onChange(text || undefined)}
          placeholder={label}
          keyboardType={field.type === 'number' ? 'numeric' : 'default'}
          inputContainerStyle={styles.frame}
        />
      )
    // Both bounds live in one value, so an edit copies the other bound along. With { from: '5' }
    // pending, typing 9 into the second entry reports { from: '5', to: '9' }; without the spread
    // the 5 would be lost. An emptied bound stays in the object as an empty string.
    case 'range': {
      const range = (value ?? {}) as RangeFilter
      return (
        <LabelledField label={label}>
          <View style={styles.range}>
            {(['from', 'to'] as const).map((bound) => (
              <AppTextInput
                key={bound}
                value={range[bound] ?? ''}
                onChangeText={(text) => onChange({ ...range, [bound]: text })}
                placeholder={formatMessage(messages[bound])}
                accessibilityLabel={`${label} ${formatMessage(messages[bound])}`}
                keyboardType="numeric"
                containerStyle={styles.bound}
                inputContainerStyle={styles.frame}
              />
            ))}
          </View>
        </LabelledField>
      )
    }
    case 'choices':
      return <ChoiceFilter {...{ field, value, onChange }} />
    case 'date':
      return <DateFilter {...{ field, value, onChange }} />
    default:
      return null
  }
}

function ChoiceFilter({ field, value, onChange }: FilterControlProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const frame = useStyles(createFrameStyles)
  const chosen = (value ?? []) as string[]
  // The property of an option that is stored as its value. Finding the chosen options and toggling
  // one must both use it, or a choice would not be recognised again.
  const key = choiceFieldOf(field)
  const options = field.options ?? []
  const hasChoice = chosen.length > 0
  // The dropdown shows its summary in the placeholder's place. Once something is chosen, that
  // summary is a real value such as "2 selected", so it takes the normal text style instead of the
  // muted one. styles.frame follows the shared frame and raises its minimum height from 36 to 44.
  const look = useMemo(() => {
    const placeholder = { ...(hasChoice ? frame.text : frame.placeholder), fontFamily: FONTS.REGULAR }
    return { ...createMenuLook(colors), frame: [frame.frame, styles.frame], text: frame.text, placeholder }
  }, [colors, frame, hasChoice])
  return (
    <LabelledField label={field.label}>
      <DropdownBase
        accessibilityLabel={field.label}
        options={options}
        chosen={options.filter((option) => chosen.includes(option[key]))}
        onChoose={(option) => onChange(toggleChoice(chosen, option[key]))}
        isMultiple
        placeholder={
          hasChoice
            ? formatMessage(messages.selectedCount, { count: chosen.length })
            : formatMessage(messages.selectLabel, { label: field.label })
        }
        look={look}
        icon={(isOpen) => (
          <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={18} color={colors.MUTED_FOREGROUND} />
        )}
      />
    </LabelledField>
  )
}

function DateFilter({ field, value, onChange }: FilterControlProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const frame = useStyles(createFrameStyles)
  const [isPicking, setIsPicking] = useState(false)
  // An empty text means that no day is set: the muted prompt then takes its place and the clear
  // button is left out.
  const shown = formatDayFilter(value)
  const day = readDayFilter(value)
  // The clear button stands beside the Pressable, not inside it, so clearing does not also open
  // the picker. The stored day is turned into a local Date for the picker, and the confirmed Date
  // goes back through toDayFilter.
  return (
    <LabelledField label={field.label}>
      <View style={[frame.frame, styles.frame]}>
        <Pressable
          onPress={() => setIsPicking(true)}
          role="button"
          accessibilityLabel={field.label}
          accessibilityValue={{ text: shown }}
          style={styles.date}
        >
          <Icon name="calendar-days" size={16} color={colors.MUTED_FOREGROUND} />
          <StyledText type="sm" color={shown ? colors.FOREGROUND : colors.MUTED_FOREGROUND}>
            {shown || formatMessage(messages.selectLabel, { label: field.label })}
          </StyledText>
        </Pressable>
        {!!shown && <ClearButton onPress={() => onChange(undefined)} />}
      </View>
      <DateTimePicker
        isVisible={isPicking}
        mode="date"
        date={day && toLocalDate(day)}
        onConfirm={(picked: Date) => {
          // The picker is controlled by isPicking, so confirming has to close it here as
          // cancelling does.
          setIsPicking(false)
          onChange(toDayFilter(picked))
        }}
        onCancel={() => setIsPicking(false)}
      />
    </LabelledField>
  )
}

const styles = StyleSheet.create({
  fields: { padding: SPACING[4], gap: SPACING[4] },
  frame: { minHeight: 44 },
  range: { flexDirection: 'row', gap: SPACING[3] },
  bound: { flex: 1 },
  date: { flex: 1, flexDirection: 'row', alignItems: 'center', alignSelf: 'stretch', gap: SPACING[2] },
})
