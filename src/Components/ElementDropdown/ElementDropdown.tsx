/*
 * Wraps `DropdownBase` for single choice and adds a label, a separator line and an error text
 * around it. The caller owns the choice: `value` is looked up in `options` on each render, and
 * picking an option reports one of its fields through `onChange`. The only state kept here is
 * whether the menu is open, which changes the placeholder. The looks at the end of the file are
 * built once and swapped when the field is disabled.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native'
import { DropdownBase, type DropdownLook, type DropdownOption } from '@/Components/DropdownBase/DropdownBase'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import { Icon } from '@/Components/Icon/Icon'
import { InputParts } from '@/Components/InputParts/InputParts'
import { NamedColors, NamedFonts } from '@/theme'
import { messages } from './messages'

const { black, Blue_1, Gray, Gray_2, LightGray, white } = NamedColors

export interface ElementDropdownProps {
  label?: string
  options?: DropdownOption[]
  /** The value or the label of the chosen option. */
  value?: unknown
  // biome-ignore lint/suspicious/noExplicitAny: whatever the caller's records hold
  onChange?: (value: any) => void
  /** Every change of the search text. */
  onChangeText?: (text: string) => void
  error?: string
  /**
   * Leaves out both the label and the separator, for tight places. The error still shows.
   */
  compact?: boolean
  search?: boolean
  /**
   * The option field that is shown, and the one `onChange` reports when `returnValueType` is
   * "label".
   */
  labelField?: string
  valueField?: string
  /** Which field `onChange` reports. */
  returnValueType?: 'value' | 'label'
  /**
   * Leaves out the separator only; the label stays.
   */
  isNested?: boolean
  /**
   * False hides the visible label, but the text still names the dropdown for a screen reader and
   * fills the placeholder.
   */
  showLabel?: boolean
  containerStyle?: StyleProp<ViewStyle>
  disabled?: boolean
}

/** The dropdown of the palette-themed forms. */
export function ElementDropdown({
  label = '',
  options = [],
  value,
  onChange,
  onChangeText,
  error,
  compact,
  search,
  labelField = 'label',
  valueField = 'value',
  returnValueType = 'value',
  isNested,
  showLabel = true,
  containerStyle,
  disabled = false,
}: ElementDropdownProps) {
  const { formatMessage } = useIntl()
  // Follows `onOpenChange` of the base; while the menu is open the placeholder is "..." instead of
  // "Select" and the label.
  const [isOpen, setIsOpen] = useState(false)
  // Matches by value or by label, so either kind of reported result finds its option again: for {
  // label: 'Red', value: 'r' } both 'r' and 'Red' do. The comparison is strict, so 5 does not
  // match '5', and the first match in list order wins. Without a match the base gets an empty
  // list.
  const chosen = options.find((option) => option.value === value || option.label === value)
  return (
    <View style={[styles.container, containerStyle]}>
      {!compact && showLabel && !!label && <InputParts.Label style={styles.label}>{label}</InputParts.Label>}
      <DropdownBase
        accessibilityLabel={label}
        options={options}
        labelField={labelField}
        chosen={chosen ? [chosen] : []}
        onChoose={(option) => onChange?.(option[returnValueType === 'label' ? labelField : valueField])}
        placeholder={isOpen ? '...' : formatMessage(messages.selectLabel, { label })}
        look={disabled ? disabledLook : look}
        icon={() => <Icon name="chevron-down" size={20} color={disabled ? Gray : Blue_1} />}
        search={search}
        searchPlaceholder={formatMessage(messages.searchPlaceholder)}
        onSearchTextChange={onChangeText}
        onOpenChange={setIsOpen}
        disabled={disabled}
      />
      {!compact && !isNested && <FieldSeparator />}
      {!!error && <InputParts.Error>{error}</InputParts.Error>}
    </View>
  )
}

/**
 * A plain object rather than a `StyleSheet` entry, since the looks below spread it and change its
 * colour.
 */
const text = { fontFamily: NamedFonts.regular, fontSize: 14, color: black }

const styles = StyleSheet.create({
  container: { marginBottom: 21 },
  label: { fontSize: 16, marginBottom: 12 },
  frame: {
    minHeight: 50,
    borderWidth: 2,
    borderRadius: 8,
    borderColor: Blue_1,
    backgroundColor: white,
    paddingHorizontal: 8,
  },
  disabled: { borderColor: Gray, backgroundColor: LightGray },
  menu: { backgroundColor: white, borderRadius: 8, borderWidth: 1, borderColor: LightGray, overflow: 'hidden' },
  search: {
    minHeight: 40,
    margin: 8,
    paddingHorizontal: 8,
    borderWidth: 1,
    borderColor: LightGray,
    fontFamily: NamedFonts.regular,
    fontSize: 16,
    color: black,
  },
})

const look: DropdownLook = {
  frame: styles.frame,
  text,
  placeholder: { ...text, color: Gray },
  menu: styles.menu,
  entryText: text,
  chosenText: { ...text, color: Blue_1 },
  chosenEntry: { backgroundColor: Gray_2 },
  search: styles.search,
  searchPlaceholderColor: Gray,
}
/**
 * The later style in the array wins, so `disabled` replaces just the border and background colours
 * of the frame.
 */
const disabledLook: DropdownLook = { ...look, frame: [styles.frame, styles.disabled], text: { ...text, color: Gray } }
