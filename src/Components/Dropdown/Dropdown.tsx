/*
 * Draws a labelled field that opens a modal list of entries when pressed. The parent holds the
 * choice: the picked entry goes out through onChange, and the field shows whatever text the parent
 * passes as value. Only whether the list is open is kept here.
 */
import { useState } from 'react'
import { Pressable, StyleSheet, View } from 'react-native'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import { MaterialIcon } from '@/Components/Icon/Icon'
import { InputParts } from '@/Components/InputParts/InputParts'
import { IconName, type ListEntry, ListModal } from '@/Components/ListModal/ListModal'
import { RegularText } from '@/Components/RegularText/RegularText'
import { NamedColors, scale } from '@/theme'

/**
 * Generic, so that onChange gives back the caller's own entry type with any further fields it has.
 */
interface DropdownProps<Entry> {
  label: string
  values?: Entry[]
  /** the text shown in the field */
  value?: string
  onChange: (entry: Entry) => void
  /** label inside the frame */
  compact?: boolean
  disabled?: boolean
  error?: string
  /**
   * Chooses the icon drawn beside the value; without it there is none.
   */
  selectedPrinterType?: ListEntry['type']
}

/** A field whose choices pop up in the middle of the screen. */
export function Dropdown<Entry extends ListEntry>({
  label,
  values,
  value = '',
  onChange,
  compact,
  disabled,
  error,
  selectedPrinterType,
}: DropdownProps<Entry>) {
  // A choice doesn't reset this by itself: onChange only reports the entry, and the list goes away
  // when ListModal calls onClose.
  const [isOpen, setIsOpen] = useState(false)
  // The field's accessibility label joins label and value, as in "Printer, Packing desk", because
  // it is read in place of the texts inside.
  return (
    <InputParts.Container>
      {!compact && <InputParts.Label>{label}</InputParts.Label>}
      <Pressable
        role="button"
        accessibilityLabel={value ? `${label}, ${value}` : label}
        disabled={disabled}
        onPress={() => setIsOpen(true)}
      >
        <InputParts.InputWrapper style={styles.field}>
          <View style={styles.texts}>
            {compact && <InputParts.CompactLabel>{label}</InputParts.CompactLabel>}
            <RegularText style={styles.value}>{value}</RegularText>
          </View>
          {selectedPrinterType && (
            <MaterialIcon name={IconName[selectedPrinterType]} size={scale(20)} color={NamedColors.Blue_1} />
          )}
          <MaterialIcon name="chevron-down" size={28} color="#333" />
        </InputParts.InputWrapper>
      </Pressable>
      {!compact && <FieldSeparator />}
      {!!error && <InputParts.Error role="alert">{error}</InputParts.Error>}
      {isOpen && <ListModal visible items={values} setValue={onChange} onClose={() => setIsOpen(false)} />}
    </InputParts.Container>
  )
}

const styles = StyleSheet.create({
  field: { flexDirection: 'row', alignItems: 'center', paddingRight: scale(8), gap: scale(4) },
  texts: { flex: 1, paddingVertical: scale(6) },
  value: { marginLeft: scale(20), fontSize: scale(16), color: NamedColors.Blue_1 },
})
