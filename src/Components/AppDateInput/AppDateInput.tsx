/*
 * Shows a date, a time or both in a framed field that opens a picker when pressed. The incoming
 * value is read into a date and then written as text, by the caller's format or by the
 * locale-aware default. The chosen value lives with the caller: the component keeps only whether
 * the picker is open, and a confirmed pick goes out through onChange and shows once it comes back
 * as value.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { DateTimePicker } from '@/Components/DateTimePicker/DateTimePicker'
import { formatPicked, type PickerMode, readDate } from '@/Components/DateTimePicker/pickedDate'
import { Icon } from '@/Components/Icon/Icon'
import { ClearButton } from '@/Components/LabelledField/ClearButton'
import { createFrameStyles, LabelledField } from '@/Components/LabelledField/LabelledField'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'

interface AppDateInputProps {
  label?: string
  placeholder?: string
  value?: Date | string | number | null
  /** In mode "date" the reported instant lies on the chosen day both here and in UTC. */
  onChange: (date: Date) => void
  /** offers a clear button */
  onClear?: () => void
  mode?: PickerMode
  /** writes the value in place of the user's locale */
  format?: (date: Date) => string
  /** shown below the frame */
  error?: string
  /**
   * Handed to the picker only; a value that already lies before it is still shown in the field.
   */
  minimumDate?: Date
  /**
   * Keeps the picker from opening and also hides the clear button.
   */
  disabled?: boolean
  testID?: string
}

/** A day, a time of day or both. */
export function AppDateInput({
  label,
  placeholder,
  value,
  onChange,
  onClear,
  mode = 'date',
  format,
  error,
  minimumDate,
  disabled = false,
  testID,
}: AppDateInputProps) {
  const intl = useIntl()
  const colors = useColors()
  const styles = useStyles(createFrameStyles)
  const [isPicking, setIsPicking] = useState(false)
  // Runs again when value is another object, even for the same instant, so a caller that builds a
  // new Date on each render gets no use from the memo.
  const date = useMemo(() => readDate(value), [value])
  // Without a date, && stops before either formatter and the placeholder is shown. formatPicked
  // steps in when no format is given and also when format returns null or undefined; an empty
  // string from format is kept.
  const text = useMemo(() => date && (format?.(date) ?? formatPicked(date, mode, intl)), [date, format, mode, intl])
  return (
    <LabelledField label={label} helper={error} isError>
      <View>
        <Pressable
          role="button"
          accessibilityLabel={[label, text ?? placeholder].filter(Boolean).join(', ')}
          accessibilityState={{ disabled }}
          hitSlop={4}
          disabled={disabled}
          onPress={() => setIsPicking(true)}
          testID={testID}
          style={[styles.frame, disabled && styles.disabled, !!error && styles.error]}
        >
          <Icon name={mode === 'time' ? 'clock' : 'calendar'} size={16} color={colors.MUTED_FOREGROUND} />
          <StyledText numberOfLines={1} style={[text ? styles.text : styles.placeholder, ownStyles.text]}>
            {text ?? (placeholder || label)}
          </StyledText>
        </Pressable>
        {!!date && onClear && !disabled && (
          <View style={ownStyles.clear}>
            <ClearButton onPress={onClear} testID={testID && `${testID}-clear`} />
          </View>
        )}
      </View>
      <DateTimePicker
        isVisible={isPicking}
        mode={mode}
        date={date}
        minimumDate={minimumDate}
        label={label || placeholder}
        onCancel={() => setIsPicking(false)}
        onConfirm={(picked) => {
          // The picker's visibility hangs on this state alone, so without this line it would be
          // told to stay open after the choice.
          setIsPicking(false)
          onChange(picked)
        }}
      />
    </LabelledField>
  )
}

/**
 * The clear button lies over the right end of the frame, so the text keeps 24 free there and a
 * long value is cut off before it.
 */
const ownStyles = StyleSheet.create({
  text: { flex: 1, paddingRight: 24 },
  // Beside the frame, not in it: a button within a button cannot be reached by a screen reader.
  clear: { position: 'absolute', top: 0, bottom: 0, right: 12, justifyContent: 'center' },
})
