/*
 * Keeps the typed text as its own state and reports a number within the limits to the parent at
 * each change. The two may differ while the user types, so that the field can be emptied and
 * refilled; leaving the field or pressing a button brings the text back within the limits.
 */
import { useState } from 'react'
import { StyleSheet, View } from 'react-native'
import { AppTextInput } from '@/Components/AppTextInput/AppTextInput'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { LabelledField } from '@/Components/LabelledField/LabelledField'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

export interface QuantityInputProps {
  label: string
  /**
   * Read once, on the first render; a later change doesn't reach the field.
   */
  initialQuantity?: number
  /** Always within the limits: a button may be pressed while the field still shows what was typed. */
  onUpdateQuantity: (quantity: number) => void
  /** at least 1, not 0 */
  isAutogenerate?: boolean
  /** 0 is no limit */
  maxQuantity?: number
  /**
   * Called only when `maxQuantity` is given, and then also for 0.
   */
  captionFormatter?: (quantity: number, max: number) => string
}

/** How many to create, typed or counted up and down. */
export function QuantityInput({
  label,
  initialQuantity = 1,
  onUpdateQuantity,
  isAutogenerate = false,
  maxQuantity,
  captionFormatter,
}: QuantityInputProps) {
  const colors = useColors()
  const nameAction = useActionName()
  const [text, setText] = useState(String(initialQuantity))
  // The upper limit is applied last. A `maxQuantity` of 0 or undefined is falsy and gives way to
  // the largest safe integer.
  const limit = (value: number) =>
    Math.min(Math.max(value, isAutogenerate ? 1 : 0), maxQuantity || Number.MAX_SAFE_INTEGER)
  // An empty field counts as 0, which becomes 1 with `isAutogenerate`.
  const quantity = limit(Number(text))

  // The text stays as typed: with a maximum of 20, typing 25 shows 25 but reports 20.
  function enter(next: string) {
    setText(next)
    onUpdateQuantity(limit(Number(next)))
  }
  // Starts from the raw text: at a maximum of 5, minus on "12" gives 11 and so 5. A change of 0,
  // used on blur, only tidies: "007" becomes "7".
  const step = (change: number) => enter(String(limit(Number(text) + change)))

  return (
    <LabelledField label={label}>
      <View style={styles.row}>
        <GlyphButton
          icon="minus-circle"
          size={32}
          color={colors.DESTRUCTIVE}
          label={nameAction('less', label)}
          onPress={() => step(-1)}
        />
        <AppTextInput
          accessibilityLabel={label}
          value={text}
          onChangeText={(typed) => /^\d*$/.test(typed) && enter(typed)}
          onBlur={() => step(0)}
          keyboardType="number-pad"
          selectTextOnFocus
          clearable={false}
          containerStyle={styles.field}
          inputStyle={styles.number}
        />
        <GlyphButton
          icon="plus-circle"
          size={32}
          color={colors.PRIMARY}
          label={nameAction('more', label)}
          onPress={() => step(1)}
        />
      </View>
      {captionFormatter && maxQuantity !== undefined && (
        <StyledText type="xs" textAlign="center" color={colors.MUTED_FOREGROUND}>
          {captionFormatter(quantity, maxQuantity)}
        </StyledText>
      )}
    </LabelledField>
  )
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: SPACING[3] },
  field: { width: 96 }, // room for six digits
  number: { textAlign: 'center', fontSize: 16 },
})
