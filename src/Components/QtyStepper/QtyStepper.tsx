/*
 * Lets a quantity be typed or stepped while the owner holds the real value. Typed text is kept as
 * a draft and reported only on blur, on a button press or on unmounting. All three ways end in
 * `commit`, which drops the draft, brings the number into range and calls `onChange` if it differs
 * from `value`. Until the owner passes the new value back, the field shows the old one.
 */
import { useEffect, useState } from 'react'
import { Pressable, StyleSheet, TextInput, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import { FONTS, RADIUS, type ThemeColors } from '@/theme'
import { useEvent } from '@/utils/useEvent'

interface QtyStepperProps {
  value: number
  /** Called with a whole number of 1 or more, never with the current value. */
  onChange: (quantity: number) => void
  disabled?: boolean
  testID?: string
}

/** A whole quantity of 1 or more, typed or counted up and down. */
export function QtyStepper({ value, onChange, disabled = false, testID }: QtyStepperProps) {
  const nameAction = useActionName()
  const name = nameAction('quantity')
  const colors = useColors()
  const styles = useStyles(createStyles)
  // `undefined` means that there is no draft and `value` is shown; an empty string is a draft too,
  // so the field can be cleared while typing.
  const [typed, setTyped] = useState<string>()
  const [shownValue, setShownValue] = useState(value)
  // A new value from the owner discards the draft. Setting state during render makes React draw
  // again at once, and recording `shownValue` keeps this from repeating.
  if (value !== shownValue) {
    setShownValue(value)
    setTyped(undefined)
  }

  const commit = (quantity: number) => {
    setTyped(undefined)
    // 0 and -4 become 1. Unreadable text arrives as NaN, which passes through `Math.max` and is
    // stopped by `isFinite`, so the field falls back to `value`.
    const next = Math.max(1, Math.floor(quantity))
    if (Number.isFinite(next) && next !== value) onChange(next)
  }
  // `parseInt` reads "7.9" as 7 and "many" as NaN. In `step`, NaN and 0 both fall back to `value`:
  // with "0" typed over 3, plus reports 4.
  const readTyped = () => Number.parseInt(typed ?? '', 10)
  // A press may come before the field has lost its focus: it counts from what stands there.
  const step = (change: number) => commit((readTyped() || value) + change)
  // The effect below needs this function to keep its identity and yet see the latest draft; if it
  // changed with each render, the cleanup would commit half-typed numbers.
  const finishTyping = useEvent(() => {
    if (typed !== undefined) commit(readTyped())
  })

  // A sheet that closes takes the field away without a blur.
  useEffect(() => finishTyping, [finishTyping])

  // The touch area grows up, down and outwards, but not towards the text field.
  const renderButton = (icon: 'minus' | 'plus', change: number, isOff: boolean) => (
    <Pressable
      onPress={() => step(change)}
      disabled={isOff}
      hitSlop={{ top: 4, bottom: 4, [icon === 'minus' ? 'left' : 'right']: 6 }}
      role="button"
      accessibilityLabel={nameAction(icon === 'minus' ? 'less' : 'more', name)}
      accessibilityState={{ disabled: isOff }}
      testID={testID && `${testID}-${icon}`}
      style={[styles.button, isOff && styles.off]}
    >
      <Icon name={icon} size={16} color={isOff ? colors.MUTED_FOREGROUND : colors.FOREGROUND} />
    </Pressable>
  )
  return (
    <View style={[styles.stepper, disabled && styles.disabled]} testID={testID}>
      {renderButton('minus', -1, disabled || value <= 1)}
      <TextInput
        value={typed ?? String(value)}
        onChangeText={setTyped}
        onBlur={finishTyping}
        editable={!disabled}
        keyboardType="number-pad"
        selectTextOnFocus
        accessibilityLabel={name}
        testID={testID && `${testID}-input`}
        style={[styles.input, disabled && { color: colors.MUTED_FOREGROUND }]}
      />
      {renderButton('plus', 1, disabled)}
    </View>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    stepper: {
      flexDirection: 'row',
      alignSelf: 'flex-start',
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.MD,
      backgroundColor: colors.BACKGROUND,
    },
    disabled: { backgroundColor: colors.MUTED },
    button: { width: 38, height: 38, alignItems: 'center', justifyContent: 'center' },
    off: { opacity: 0.4 },
    input: {
      width: 72, // room for six digits
      height: 38,
      paddingVertical: 0,
      paddingHorizontal: 4,
      borderLeftWidth: 1,
      borderRightWidth: 1,
      borderColor: colors.INPUT,
      textAlign: 'center',
      fontFamily: FONTS.MEDIUM,
      fontSize: 16,
      color: colors.FOREGROUND,
    },
  })
