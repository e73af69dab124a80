/*
 * Draws a form field that shows a date and opens a picker dialog when pressed. The parent owns the
 * value: it comes in through initialDate, and a confirmed pick or a press on the cross goes out
 * through setDate or clearDate, so the field shows a change once the parent passes a new value.
 * The one state kept here is whether the dialog is open.
 */
import { useState } from 'react'
import { useIntl } from 'react-intl'
import { Image, Pressable, StyleSheet, Text, View } from 'react-native'
import { DateTimePicker } from '@/Components/DateTimePicker/DateTimePicker'
import { formatPicked, type PickerMode } from '@/Components/DateTimePicker/pickedDate'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import { Images } from '@/Components/Images/Images'
import { InputParts } from '@/Components/InputParts/InputParts'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts, scale } from '@/theme'

export const DatePickerMode = { DATE: 'date', DATETIME: 'datetime', TIME: 'time' } as const

interface DateInputProps {
  /** In mode "date" the instant lies on the chosen day both here and in UTC. */
  setDate: (date: Date) => void
  /**
   * Called straight from the cross, without the dialog opening.
   */
  clearDate: () => void
  /** A text is shown as it is. */
  initialDate?: Date | string | null
  /** the field's label */
  placeholder?: string
  /** label inside the frame, smaller text */
  compact?: boolean
  mode?: PickerMode
  disabled?: boolean
  error?: string
  /**
   * Limits the picker alone; an earlier initialDate is still shown as it is.
   */
  minimumDate?: Date
  onCancel?: () => void
  /** no separator below */
  hideBorder?: boolean
}

/** The date field of the named-palette forms. */
export function DateInput({
  setDate,
  clearDate,
  initialDate,
  placeholder = '',
  compact = false,
  mode = DatePickerMode.DATE,
  disabled = false,
  error,
  minimumDate,
  onCancel,
  hideBorder,
}: DateInputProps) {
  const intl = useIntl()
  const nameAction = useActionName()
  const [isPicking, setIsPicking] = useState(false)
  // Only a real Date can seed the picker. With a text the dialog starts at the present moment,
  // whatever the text says.
  const date = initialDate instanceof Date ? initialDate : undefined
  // The cast also lets null and undefined through. Any empty value makes the field show the
  // calendar icon and leaves out the clear button.
  const text = date ? formatPicked(date, mode, intl) : (initialDate as string)
  return (
    <InputParts.Container>
      {!compact && !!placeholder && <InputParts.Label>{placeholder}</InputParts.Label>}
      <View>
        <Pressable
          onPress={() => setIsPicking(true)}
          disabled={disabled}
          role="button"
          accessibilityLabel={[placeholder, text].filter(Boolean).join(', ')}
          accessibilityState={{ disabled }}
        >
          <InputParts.InputWrapper disabled={disabled} style={styles.frame}>
            {compact && <InputParts.CompactLabel>{placeholder}</InputParts.CompactLabel>}
            <Text numberOfLines={1} style={[styles.text, compact && styles.compact]}>
              {text}
            </Text>
            {!text && <Image source={Images.Calender} style={[styles.icon, styles.calendar]} />}
          </InputParts.InputWrapper>
        </Pressable>
        {/* Beside the frame, not in it: a button within a button cannot be reached by a screen reader. */}
        {!!text && (
          <Pressable
            onPress={clearDate}
            disabled={disabled}
            role="button"
            accessibilityLabel={nameAction('clear', placeholder)}
            style={styles.clear}
          >
            <Image source={Images.Cancel} style={styles.icon} />
          </Pressable>
        )}
      </View>
      {!compact && !hideBorder && <FieldSeparator />}
      {!!error && <InputParts.Error role="alert">{error}</InputParts.Error>}
      <DateTimePicker
        isVisible={isPicking}
        mode={mode}
        date={date}
        minimumDate={minimumDate}
        label={placeholder}
        onCancel={() => {
          // The picker doesn't hide itself: it follows isPicking, so both this handler and
          // onConfirm must reset it before they tell the parent.
          setIsPicking(false)
          onCancel?.()
        }}
        onConfirm={(picked) => {
          setIsPicking(false)
          setDate(picked)
        }}
      />
    </InputParts.Container>
  )
}

/**
 * The clear button lies over the frame's right end, 52 units wide; the text's right margin of 53
 * keeps a long date from running beneath it.
 */
const styles = StyleSheet.create({
  frame: { justifyContent: 'center' },
  text: {
    fontFamily: NamedFonts.regular,
    fontSize: scale(22),
    color: NamedColors.Blue_1,
    marginLeft: scale(19),
    marginRight: scale(53),
  },
  compact: { fontSize: scale(16) },
  icon: { width: scale(24), height: scale(24), resizeMode: 'contain' },
  calendar: { position: 'absolute', right: scale(14) },
  clear: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: 0,
    width: scale(52),
    alignItems: 'center',
    justifyContent: 'center',
  },
})
