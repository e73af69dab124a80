/*
 * Draws a labelled input with an optional description, separator and error below it. The text
 * belongs to the caller: `value` comes in and each change goes out through `onChange`. The
 * component itself keeps only whether a password is revealed, and a ref to the native input, which
 * it shares with the caller and uses to focus the field when the frame around it is pressed. Props
 * that are not picked out by name reach the input first, so the ones set here override them.
 */
import { type Ref, useEffect, useImperativeHandle, useRef, useState } from 'react'
import type {
  TextInput as RNTextInput,
  TextInputProps as RNTextInputProps,
  StyleProp,
  TextStyle,
  ViewStyle,
} from 'react-native'
import { FieldSeparator } from '@/Components/FieldSeparator/FieldSeparator'
import { Icon } from '@/Components/Icon/Icon'
import { InputParts } from '@/Components/InputParts/InputParts'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, scale } from '@/theme'

export interface TextInputProps {
  ref?: Ref<RNTextInput>
  /** the field's label, not the hint inside it */
  placeholder?: string
  /**
   * Also names the field for a screen reader when `placeholder` is empty.
   */
  placeholderText?: string
  /** a line below the field */
  description?: string
  /**
   * Any text here shows as an alert under the field, in compact fields too; an empty one shows
   * nothing.
   */
  error?: string
  /** "password" hides the text; a button shows it while held */
  type?: string
  value: string
  onChange?: (text: string) => void
  onSubmitEditing?: RNTextInputProps['onSubmitEditing']
  onFocus?: RNTextInputProps['onFocus']
  onBlur?: RNTextInputProps['onBlur']
  keyboardType?: RNTextInputProps['keyboardType']
  returnKeyLabel?: string
  autoCompleteType?: RNTextInputProps['autoComplete']
  maxLength?: number
  /**
   * Stops touches on the whole container, so the password button does not respond either.
   */
  disabled?: boolean
  /**
   * Looked at once, when the field is first shown; turning it on later does nothing. `autoFocus`
   * instead goes to the input as it is, without the delay.
   */
  focusOnMount?: boolean
  autoFocus?: boolean
  multiline?: boolean
  /** label inside the frame, smaller text */
  compact?: boolean
  /** no separator below */
  hideBorder?: boolean
  containerStyle?: StyleProp<ViewStyle>
  inputContainerStyle?: StyleProp<ViewStyle>
  inputStyle?: StyleProp<TextStyle>
  testID?: string
}

const FOCUS_DELAY_MS = 500

/** The labelled text field of the named-palette screens. */
export function TextInput({
  ref,
  placeholder = '',
  placeholderText,
  description,
  error,
  type,
  value,
  onChange,
  autoCompleteType,
  disabled = false,
  focusOnMount = false,
  compact = false,
  multiline,
  hideBorder,
  containerStyle,
  inputContainerStyle,
  inputStyle,
  ...rest
}: TextInputProps) {
  const nameAction = useActionName()
  const input = useRef<RNTextInput>(null)
  // The input needs a ref of its own for focusing, so the caller's ref is pointed at the same
  // native input. Without this line a caller's `ref.current.focus()` would find nothing.
  useImperativeHandle(ref, () => input.current!)
  // True only from press-in to press-out of the eye button, so the text is hidden again as soon as
  // the finger lifts.
  const [isRevealed, setIsRevealed] = useState(false)
  const isPassword = type === 'password'

  // biome-ignore lint/correctness/useExhaustiveDependencies: only when the field is first shown
  useEffect(() => {
    if (!focusOnMount) return
    const timer = setTimeout(() => input.current?.focus(), FOCUS_DELAY_MS)
    // A field that goes away within the 500 ms must not leave a timer behind.
    return () => clearTimeout(timer)
  }, [])

  return (
    <InputParts.Container pointerEvents={disabled ? 'none' : 'auto'} style={containerStyle}>
      {!compact && !!placeholder && <InputParts.Label>{placeholder}</InputParts.Label>}
      <InputParts.InputSelector accessible={false} tabIndex={-1} onPress={() => input.current?.focus()}>
        <InputParts.InputWrapper disabled={disabled} multiline={multiline} style={inputContainerStyle}>
          <InputParts.InputBorderControl style={!compact && !multiline && { justifyContent: 'center', paddingTop: 0 }}>
            {compact && <InputParts.CompactLabel>{placeholder}</InputParts.CompactLabel>}
            <InputParts.Input
              {...rest}
              ref={input}
              accessibilityLabel={placeholder || placeholderText}
              value={value}
              onChangeText={onChange}
              placeholder={placeholderText}
              placeholderTextColor={NamedColors.Grey_3}
              autoComplete={autoCompleteType}
              autoCapitalize="none"
              autoCorrect={false}
              secureTextEntry={isPassword && !isRevealed}
              editable={!disabled}
              multiline={multiline}
              compact={compact}
              disable={disabled}
              style={inputStyle}
            />
          </InputParts.InputBorderControl>
          {isPassword && (
            <InputParts.ViewButton
              role="button"
              accessibilityLabel={nameAction('showPassword')}
              onPressIn={() => setIsRevealed(true)}
              onPressOut={() => setIsRevealed(false)}
            >
              <Icon name="eye" size={scale(24)} color={disabled ? NamedColors.Gray : NamedColors.Blue_1} />
            </InputParts.ViewButton>
          )}
        </InputParts.InputWrapper>
      </InputParts.InputSelector>
      {!!description && <InputParts.Description>{description}</InputParts.Description>}
      {!compact && !hideBorder && <FieldSeparator />}
      {!!error && <InputParts.Error role="alert">{error}</InputParts.Error>}
    </InputParts.Container>
  )
}
