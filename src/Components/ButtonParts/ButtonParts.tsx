/*
 * Draws the large button as two separate pieces, so that a caller can put more than a label into
 * the frame. Both pieces take `isOutline` and must be given the same value to match. A caller's
 * `style` comes last in each and overrides the built-in look.
 */
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  Text,
  type TextProps,
  type ViewStyle,
} from 'react-native'
import { useFooterRef } from '@/Components/ToastHost/footers'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface ButtonContainerProps extends Omit<PressableProps, 'style'> {
  isOutline?: boolean
  greyOnDisabled?: boolean
  backgroundColor?: keyof typeof NamedColors
  style?: StyleProp<ViewStyle>
}

function Container({
  isOutline,
  disabled,
  greyOnDisabled,
  backgroundColor = 'Blue_1',
  style,
  ...rest
}: ButtonContainerProps) {
  // Grey needs both flags; a disabled button without `greyOnDisabled` keeps its colour and is only
  // faded. The outlined look doesn't use this fill.
  const fill = disabled && greyOnDisabled ? NamedColors.Gray : NamedColors[backgroundColor]
  return (
    <Pressable
      ref={useFooterRef()}
      role="button"
      accessibilityState={{ disabled: !!disabled }}
      {...rest}
      disabled={disabled}
      style={[
        styles.container,
        isOutline ? styles.outline : { backgroundColor: fill },
        disabled && styles.disabled,
        style,
      ]}
    />
  )
}

const ButtonText = ({ isOutline, style, ...rest }: TextProps & { isOutline?: boolean }) => (
  <Text
    numberOfLines={2}
    adjustsFontSizeToFit
    {...rest}
    style={[styles.text, isOutline && styles.outlineText, style]}
  />
)

/** Frame and label of the large button. */
export const ButtonParts = { Container, ButtonText }

/**
 * The transparent border gives filled and outlined buttons the same size. A zero `flexBasis` with
 * equal growth lets buttons in a row share its width evenly.
 */
const styles = StyleSheet.create({
  container: {
    minHeight: scale(53),
    paddingHorizontal: scale(6),
    flexGrow: 1,
    flexShrink: 1,
    flexBasis: 0,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: scale(6),
    borderWidth: scale(2),
    borderColor: 'transparent',
  },
  outline: { borderColor: NamedColors.Blue_1 },
  disabled: { opacity: 0.7 },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(22), color: NamedColors.white, textAlign: 'center' },
  outlineText: { color: NamedColors.Blue_1 },
})
