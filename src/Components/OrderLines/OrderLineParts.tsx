/*
 * Provides the parts of a line's row: a container that can be pressed only if given a handler, and
 * a column, texts and a check picture with fixed looks. The column takes the free width, which
 * pushes what follows it to the right edge.
 */
import type { ReactNode } from 'react'
import {
  type AccessibilityState,
  Image,
  Pressable,
  type StyleProp,
  StyleSheet,
  Text,
  View,
  type ViewStyle,
} from 'react-native'
import { Images } from '@/Components/Images/Images'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, LightBlue, Nav, white } = NamedColors
const { regular, bold } = NamedFonts

interface ContainerProps {
  completed?: boolean
  /** without it the row is no button */
  onPress?: () => void
  /**
   * Takes effect only together with `onPress`, since the plain View gets neither handler.
   */
  onLongPress?: () => void
  accessibilityState?: AccessibilityState
  style?: StyleProp<ViewStyle>
  testID?: string
  children: ReactNode
}

/**
 * Gaining or losing `onPress` swaps the element type, so React mounts the row's children anew and
 * any state in them is lost.
 */
function Container({ completed, onPress, onLongPress, style: own, ...rest }: ContainerProps) {
  // Later entries win: a completed row turns white, and the caller's own style can override both.
  const style = [styles.row, completed && styles.completed, own]
  return onPress ? (
    <Pressable {...rest} role="button" onPress={onPress} onLongPress={onLongPress} style={style} />
  ) : (
    <View {...rest} style={style} />
  )
}

/** A line of an order, a kit or a pallet: code over name, then how many. */
export const OrderLineParts = {
  Container,
  CompletedIcon: withLook(Image, { width: scale(21), height: scale(21) }, { source: Images.CheckCircleOutlineGreen }),
  BasicInfo: withLook(View, { flex: 1, gap: scale(2) }),
  ItemCode: withLook(Text, { fontFamily: bold, fontSize: scale(16), color: Nav }, { numberOfLines: 1 }),
  SecondaryInfo: withLook(Text, { fontFamily: regular, fontSize: scale(14), color: Blue_1 }, { numberOfLines: 1 }),
  Quantity: withLook(Text, { fontFamily: bold, fontSize: scale(16), color: Blue_1, textAlign: 'right' }),
}

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(58),
    paddingVertical: scale(8),
    paddingHorizontal: scale(14),
    gap: scale(10),
    borderBottomWidth: 1,
    borderColor: white,
    backgroundColor: LightBlue,
  },
  completed: { backgroundColor: white },
})
