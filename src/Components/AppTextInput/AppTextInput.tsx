/*
 * Puts a text input into the shared labelled frame, with styles for focus, error and disabled and
 * with a clear button. The text is held by the caller; the component keeps only the focus, which
 * it learns from the input's own events before passing them on. Props it does not name go on to
 * the TextInput.
 */
import { type ReactNode, type Ref, useImperativeHandle, useRef, useState } from 'react'
import { type StyleProp, TextInput, type TextInputProps, type TextStyle, type ViewStyle } from 'react-native'
import { ClearButton } from '@/Components/LabelledField/ClearButton'
import { createFrameStyles, EntryFrame, LabelledField } from '@/Components/LabelledField/LabelledField'
import { useColors, useStyles } from '@/Components/useColors'
import { FONTS } from '@/theme'

/**
 * Props not taken out by name are spread last on the input and so win over what is set there. That
 * makes style replace the built-in text style, while inputStyle is added to it.
 */
export interface AppTextInputProps extends TextInputProps {
  label?: string
  /** line below the frame; holds the message while `error` is set */
  helper?: string
  disabled?: boolean
  /**
   * Has no effect while rightAdornment is given, as that takes the button's place.
   */
  clearable?: boolean
  error?: boolean
  inputRef?: Ref<TextInput>
  /** stands in place of the clear button; `false` leaves the place empty */
  rightAdornment?: ReactNode
  containerStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
}

/** One line of text. */
export function AppTextInput({
  label,
  helper,
  value,
  onChangeText,
  disabled = false,
  clearable = true,
  error = false,
  inputRef,
  rightAdornment,
  containerStyle,
  inputContainerStyle,
  inputStyle,
  autoCapitalize = 'none',
  onFocus,
  onBlur,
  testID,
  ...rest
}: AppTextInputProps) {
  const colors = useColors()
  const styles = useStyles(createFrameStyles)
  const [isFocused, setIsFocused] = useState(false)
  const input = useRef<TextInput>(null)
  // Gives the caller the same input that a press on the frame focuses. The handle is set after the
  // input has mounted, so current is filled by then.
  useImperativeHandle(inputRef, () => input.current!)
  return (
    <LabelledField label={label} helper={helper} isError={error} style={containerStyle}>
      <EntryFrame
        onPress={() => input.current?.focus()}
        style={[
          styles.frame,
          disabled && [styles.disabled, { backgroundColor: colors.INPUT_DISABLED }],
          isFocused && styles.focused,
          error && styles.error,
          inputContainerStyle,
        ]}
      >
        <TextInput
          ref={input}
          accessibilityLabel={label || rest.placeholder}
          value={value}
          onFocus={(event) => {
            // The caller's onFocus and onBlur are taken out of the props by name; left in the
            // rest, they would replace these handlers and the frame would no longer follow the
            // focus.
            setIsFocused(true)
            onFocus?.(event)
          }}
          onBlur={(event) => {
            setIsFocused(false)
            onBlur?.(event)
          }}
          onChangeText={onChangeText}
          // Whoever takes the Done key closes the keyboard too: Android 7 to 9 crash when the key does so for a field that has gone.
          blurOnSubmit={rest.onSubmitEditing ? false : undefined}
          editable={!disabled}
          autoCapitalize={autoCapitalize}
          placeholderTextColor={colors.MUTED_FOREGROUND}
          testID={testID}
          style={[
            styles.text,
            { flex: 1, minWidth: 0, fontFamily: FONTS.REGULAR, paddingVertical: 0, minHeight: 34 },
            inputStyle,
          ]}
          {...rest}
        />
        {rightAdornment ??
          (!disabled && clearable && !!value && (
            <ClearButton onPress={() => onChangeText?.('')} testID={testID && `${testID}-clear`} />
          ))}
      </EntryFrame>
    </LabelledField>
  )
}
