/*
 * Draws a labelled set of radio rows and reports a press to its parent. It keeps no state: the
 * parent passes the checked index, and a press only calls back with the option's value and index.
 * The mark therefore moves when the parent passes a new index, not through the press itself.
 */
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { InputParts } from '@/Components/InputParts/InputParts'
import { RadioActive, RadioContainer } from '@/Components/RadioContainer/RadioContainer'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface RadioOption {
  /**
   * Also the React key of the row, so two options of one group must not share a value.
   */
  value: string
  label: string
  /** directly after the label, in blue */
  label2?: string
  /** at the row's end */
  extraInfo?: string
  disabled?: boolean
}

interface RadioGroupProps {
  label: string
  options: RadioOption[]
  /**
   * Compared with each row's position. A number outside the list, such as -1, leaves every row
   * unchecked.
   */
  checkedIndex: number
  /**
   * Runs for a press on the row that is already checked too; a disabled row does not call it.
   */
  onChange: (value: string, index: number) => void
  hideHorizontalPadding?: boolean
}

/** One choice among a few. The owner keeps it. */
export const RadioGroup = ({ label, options, checkedIndex, onChange, hideHorizontalPadding }: RadioGroupProps) => (
  <View role="radiogroup" accessibilityLabel={label} style={!hideHorizontalPadding && styles.padded}>
    <InputParts.Label>{label}</InputParts.Label>
    {options.map(({ value, label, label2, extraInfo, disabled }, index) => {
      const isChecked = index === checkedIndex
      return (
        <Pressable
          key={value}
          role="radio"
          aria-checked={isChecked}
          disabled={disabled}
          onPress={() => onChange(value, index)}
          style={[styles.row, disabled && styles.disabled]}
        >
          <RadioContainer isActive={isChecked} style={!isChecked && styles.thinRing}>
            {isChecked && <RadioActive />}
          </RadioContainer>
          <Text style={[styles.text, styles.label]}>
            {label}
            {!!label2 && <Text style={styles.second}>{label2}</Text>}
          </Text>
          {!!extraInfo && <Text style={styles.text}>{extraInfo}</Text>}
        </Pressable>
      )
    })}
  </View>
)

const styles = StyleSheet.create({
  padded: { marginTop: scale(21), paddingHorizontal: scale(14) },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: scale(48), gap: scale(14) },
  disabled: { opacity: 0.4 },
  thinRing: { borderWidth: 1 },
  text: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.black },
  label: { flex: 1 },
  second: { color: NamedColors.Blue_1 },
})
