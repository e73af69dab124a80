import { StyleSheet, TextInput, type TextInputProps } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface QuantityTextInputProps extends Omit<TextInputProps, 'style'> {
  editable: boolean
  /** as `editable` unless given */
  looksEditable?: boolean
}

/** The number at the end of a row of the named-palette lists: blue when it can be changed, else grey. */
export const QuantityTextInput = ({ editable, looksEditable = editable, ...input }: QuantityTextInputProps) => (
  <TextInput
    keyboardType="number-pad"
    selectTextOnFocus
    {...input}
    editable={editable}
    style={[styles.quantity, looksEditable && styles.editable]}
  />
)

const styles = StyleSheet.create({
  quantity: {
    width: scale(72),
    minHeight: 44,
    paddingVertical: 0,
    borderWidth: 2,
    borderRadius: 4,
    borderColor: NamedColors.Gray,
    backgroundColor: NamedColors.LightGray,
    textAlign: 'center',
    fontFamily: NamedFonts.bold,
    fontSize: scale(16),
    color: NamedColors.Gray,
  },
  editable: { borderColor: NamedColors.Blue_1, backgroundColor: NamedColors.white, color: NamedColors.Blue_1 },
})
