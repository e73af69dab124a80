/*
 * Collects the styled building blocks of the process screens. Most are made by `withLook` from a
 * component, a fixed style and sometimes fixed props; `BatchButton` is written out because its
 * background depends on `disabled`. `AddingWrapper` is exported by itself as well as within the
 * collection, and `BusyLayer` builds on the single export.
 */
import { Image, Pressable, type PressableProps, type StyleProp, Text, View, type ViewStyle } from 'react-native'
import { withLook } from '@/Components/withLook'
import { NamedColors, scale } from '@/theme'

const { black, Blue_1, Gray, LightGray, white } = NamedColors

/** Lies over the whole screen while a request runs. */
export const AddingWrapper = withLook(View, {
  position: 'absolute',
  top: 0,
  right: 0,
  bottom: 0,
  left: 0,
  alignItems: 'center',
  justifyContent: 'center',
  backgroundColor: 'rgba(255, 255, 255, 0.4)',
})

// The buttons are lower than a fingertip: touches a little above and below count too.
const touchMargin = { top: 7, bottom: 7 }

/**
 * The order of the props matters. `role` and `hitSlop` stand before `rest`, so a caller can
 * replace them; `disabled` and `accessibilityState` stand after it, so what is announced always
 * agrees with what can be pressed. The caller's `style` comes last and wins over the look given
 * here.
 */
const BatchButton = ({ disabled, style, ...rest }: PressableProps & { style?: StyleProp<ViewStyle> }) => (
  <Pressable
    role="button"
    hitSlop={touchMargin}
    {...rest}
    disabled={disabled}
    accessibilityState={{ disabled: !!disabled }}
    style={[
      {
        width: scale(71),
        height: scale(30),
        alignItems: 'center',
        justifyContent: 'center',
        borderRadius: scale(4),
        backgroundColor: disabled ? LightGray : white,
      },
      style,
    ]}
  />
)

/** Input buttons, quantity caption and busy layer of the process screens. */
export const ProcessScanParts = {
  BatchButtonContainer: withLook(View, { flexDirection: 'row', alignItems: 'center' }),
  BatchButtonShadow: withLook(View, {
    marginRight: scale(15),
    borderRadius: scale(4),
    backgroundColor: black,
    boxShadow: '1px 1px 1px rgba(0, 0, 0, 0.4)',
  }),
  BatchButton,
  BatchButtonImage: withLook(Image, { width: scale(20), height: scale(20), resizeMode: 'contain' }),
  QuantityHeader: withLook(Text, {
    marginLeft: scale(15),
    fontSize: scale(14),
    color: Gray,
    textTransform: 'uppercase',
  }),
  AddingWrapper,
  RemoveButton: withLook(
    Pressable,
    {
      minHeight: scale(30),
      alignItems: 'center',
      justifyContent: 'center',
      paddingHorizontal: scale(8),
      borderRadius: scale(4),
      backgroundColor: white,
    },
    { role: 'button', hitSlop: touchMargin },
  ),
  RemoveButtonText: withLook(Text, { color: Blue_1 }),
}
