/*
 * Supplies the pieces of a list row: a pressable container, and a column, texts and a picture with
 * fixed looks. Both texts are held to one line by default.
 */
import { Image, Pressable, type PressableProps, StyleSheet, Text, View } from 'react-native'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/**
 * `style` is kept out of the props because the row needs its own function to react to a press.
 * Later entries win, so an even row turns from LightBlue to Gray_2 while pressed.
 */
const Container = ({ isEven, ...rest }: Omit<PressableProps, 'style'> & { isEven?: boolean }) => (
  <Pressable
    role="button"
    {...rest}
    style={({ pressed }) => [styles.row, isEven && styles.even, pressed && styles.pressed]}
  />
)

/** The row of the lists of orders, deliveries, checks and events: two lines and a picture. */
export const OrderCardParts = {
  Container,
  BasicInfo: withLook(View, { flex: 1, gap: scale(2) }),
  OrderCode: withLook(Text, { fontFamily: NamedFonts.bold, fontSize: scale(16) }, { numberOfLines: 1 }),
  SecondaryInfo: withLook(Text, { fontFamily: NamedFonts.regular, fontSize: scale(16) }, { numberOfLines: 1 }),
  ProgressIcon: withLook(Image, { width: scale(24), height: scale(24) }, { resizeMode: 'contain' }),
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(58),
    paddingHorizontal: scale(14),
    gap: scale(14),
    backgroundColor: NamedColors.white,
  },
  even: { backgroundColor: NamedColors.LightBlue },
  pressed: { backgroundColor: NamedColors.Gray_2 },
})
