/*
 * Builds a set of ready-styled parts under one name, most of them by handing a React Native
 * component and its style to `withLook`. `OptionBody` is the exception: its width, colour and
 * border depend on props, so it wraps `Chip` and adds those styles on each render. The parts hold
 * no state; what is selected or disabled comes from the screen that uses them.
 */
import { Image, Pressable, Text, View } from 'react-native'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { LightBlue, LightGray, Nav, white } = NamedColors

/** What the label screens and the panels of an item are laid out with. */
export const OptionList = {
  Container: withLook(View, { flex: 1, backgroundColor: LightGray }),
  Title: withLook(
    Text,
    {
      paddingHorizontal: scale(20),
      fontFamily: NamedFonts.bold,
      fontSize: scale(14),
      lineHeight: scale(40),
      color: Nav,
      backgroundColor: LightBlue,
    },
    { role: 'heading', numberOfLines: 1 },
  ),
  OptionRow: withLook(View, { flexDirection: 'row', alignItems: 'center', gap: scale(12) }),
  OptionButton: withLook(Pressable, {
    flexShrink: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 44,
    gap: scale(12),
  }),
  // `Chip` is declared further down, which works because it is read only on rendering, after the
  // module has loaded. A false `isSelected` leaves false in the style array, which React Native
  // skips.
  OptionBody: ({ color, width, isSelected, children }: OptionBodyProps) => (
    <Chip style={[{ width: scale(width), backgroundColor: color }, isSelected && selected]}>{children}</Chip>
  ),
  OptionText: withLook(
    Text,
    { flex: 1, fontFamily: NamedFonts.regular, fontSize: scale(14), color: white },
    { numberOfLines: 1 },
  ),
  CheckImage: withLook(Image, { width: scale(24), height: scale(24) }),
  EditButton: withLook(Pressable, { width: 44, height: 44, alignItems: 'center', justifyContent: 'center' }),
  EditImage: withLook(Image, { width: scale(16), height: scale(16) }),
}

interface OptionBodyProps {
  color: string
  /**
   * Given unscaled, as `OptionBody` applies `scale` itself; a value already scaled would be scaled
   * twice.
   */
  width: number
  isSelected: boolean
  children?: React.ReactNode
}

// The border is always there, so that the text does not move when the chip is chosen.
const Chip = withLook(View, {
  flexShrink: 1,
  flexDirection: 'row',
  alignItems: 'center',
  minHeight: scale(33),
  paddingHorizontal: scale(10),
  borderWidth: 2,
  borderRadius: scale(6),
  borderColor: 'transparent',
})
/**
 * Changes only the colour of the border and adds a shadow, neither of which takes up room in the
 * layout.
 */
const selected = { borderColor: white, boxShadow: '0 0 6px rgba(0, 0, 0, 0.4)' }
