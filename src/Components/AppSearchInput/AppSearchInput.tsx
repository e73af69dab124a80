/*
 * Shows a search field with a magnifier, the text and a clear button in the shared frame. The text
 * belongs to the caller: typing and clearing both go out through onChangeText, and the field shows
 * what comes back as value. A ref to the input lets a press on the frame start the typing.
 */
import { useRef } from 'react'
import { type StyleProp, StyleSheet, TextInput, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { ClearButton } from '@/Components/LabelledField/ClearButton'
import { createFrameStyles, EntryFrame } from '@/Components/LabelledField/LabelledField'
import { useColors, useStyles } from '@/Components/useColors'
import { FONTS } from '@/theme'

interface AppSearchInputProps {
  value: string
  onChangeText: (text: string) => void
  /**
   * Also the input's name for a screen reader, so without it the input has no label.
   */
  placeholder?: string
  onSubmitEditing?: () => void
  containerStyle?: StyleProp<ViewStyle>
  /**
   * Names the frame; the input and the clear button add "-input" and "-clear" to it.
   */
  testID?: string
}

/** The search field of the token-themed lists, often beside icon buttons. */
export function AppSearchInput({
  value,
  onChangeText,
  placeholder,
  onSubmitEditing,
  containerStyle,
  testID,
}: AppSearchInputProps) {
  const colors = useColors()
  const frame = useStyles(createFrameStyles)
  const input = useRef<TextInput>(null)
  return (
    <EntryFrame
      onPress={() => input.current?.focus()}
      style={[frame.frame, styles.frame, containerStyle]}
      testID={testID}
    >
      <Icon name="search" size={20} color={colors.MUTED_FOREGROUND} />
      <TextInput
        ref={input}
        value={value}
        onChangeText={onChangeText}
        onSubmitEditing={onSubmitEditing}
        placeholder={placeholder}
        placeholderTextColor={colors.MUTED_FOREGROUND}
        accessibilityLabel={placeholder}
        autoCapitalize="none"
        autoCorrect={false}
        returnKeyType="search"
        testID={testID && `${testID}-input`}
        style={[frame.text, styles.input]}
      />
      {!!value && <ClearButton size={20} onPress={() => onChangeText('')} testID={testID && `${testID}-clear`} />}
    </EntryFrame>
  )
}

/**
 * minWidth 0 lets the input shrink, so a long text does not push the clear button out of the
 * frame. Margin and padding are set to 0 because Android gives a text input padding of its own.
 */
const styles = StyleSheet.create({
  // As high as the icon buttons beside it.
  frame: { flex: 1, minHeight: 44 },
  input: { flex: 1, minWidth: 0, minHeight: 40, margin: 0, padding: 0, fontFamily: FONTS.REGULAR },
})
