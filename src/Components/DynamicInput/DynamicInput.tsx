/*
 * Draws a labelled text field that holds no state of its own: the caller passes `value` in, and
 * each edit goes back out through `onChangeText`. While there is text, a clear button sits at the
 * right end of the frame, and whatever `renderRightIcon` returns comes after it. The clear button
 * only calls `onClose`, so the text goes away when the caller passes an empty `value`.
 */
import type { ReactNode } from 'react'
import {
  type KeyboardTypeOptions,
  type StyleProp,
  StyleSheet,
  Text,
  TextInput,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native'
import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { useActionName } from '@/Components/useActionName'
import { NamedColors, NamedFonts } from '@/theme'

interface DynamicInputProps {
  label?: string
  value?: string
  /**
   * Defaults to true; false stops typing and gives the frame a grey background.
   */
  editable?: boolean
  onChangeText?: (text: string) => void
  /** The clear icon, shown while there is text. */
  onClose?: () => void
  /**
   * Turns the border green. The caller decides when, as the field does not track focus.
   */
  isActive?: boolean
  containerStyle?: StyleProp<ViewStyle>
  labelStyle?: StyleProp<TextStyle>
  /**
   * Applied last on the frame, so it also overrides the active and read-only colours.
   */
  inputContainerStyle?: StyleProp<ViewStyle>
  renderRightIcon?: () => ReactNode
  /**
   * Doubles as the screen reader's name for the input when there is no label.
   */
  placeholder?: string
  keyboardType?: KeyboardTypeOptions
}

/** A labelled text field of the palette-themed screens. */
export function DynamicInput({
  label,
  value,
  editable = true,
  onChangeText,
  onClose,
  isActive = false,
  containerStyle,
  labelStyle,
  inputContainerStyle,
  renderRightIcon,
  placeholder,
  keyboardType,
}: DynamicInputProps) {
  const nameAction = useActionName()
  return (
    <View style={[styles.container, containerStyle]}>
      {!!label && <Text style={[styles.label, labelStyle]}>{label}</Text>}
      <View style={[styles.frame, isActive && styles.active, !editable && styles.readOnly, inputContainerStyle]}>
        <TextInput
          value={value ?? ''}
          editable={editable}
          onChangeText={onChangeText}
          placeholder={placeholder}
          placeholderTextColor={NamedColors.Gray}
          accessibilityLabel={label || placeholder}
          keyboardType={keyboardType}
          style={styles.input}
        />
        {!!value && (
          <GlyphButton
            icon="circle-x"
            size={32}
            color={NamedColors.Red_1}
            label={nameAction('clear', label)}
            onPress={onClose}
            style={styles.clear}
          />
        )}
        {renderRightIcon?.()}
      </View>
    </View>
  )
}

/**
 * `minWidth: 0` on the input lets it shrink beside the icons, so a long text does not push them
 * out of the frame.
 */
const styles = StyleSheet.create({
  container: { width: '100%' },
  label: { fontFamily: NamedFonts.regular, fontWeight: '500', fontSize: 16, color: NamedColors.black, marginBottom: 8 },
  frame: {
    flexDirection: 'row',
    alignItems: 'center',
    width: '100%',
    minHeight: 48,
    paddingHorizontal: 12,
    borderWidth: 2,
    borderRadius: 6,
    borderColor: NamedColors.Blue_1,
    backgroundColor: NamedColors.white,
  },
  clear: { marginRight: -6 },
  active: { borderColor: NamedColors.Green_4 },
  readOnly: { backgroundColor: NamedColors.LightGray },
  input: {
    flex: 1,
    minWidth: 0,
    minHeight: 44,
    fontFamily: NamedFonts.regular,
    fontSize: 16,
    color: NamedColors.black,
  },
})
