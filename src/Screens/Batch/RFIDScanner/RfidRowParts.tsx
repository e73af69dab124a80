/*
 * Keeps the look of a row apart from its logic, as components that RFIDScannedListItem puts
 * together. withLook is given a component, its style and, for some, further props such as a role
 * or an image source. ExpandButton has a floor for its height: if scale(40) came to 36 it would
 * still be 44 high, and at 48 it would be 48.
 */
import { Image, Pressable, Text, type TextProps, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, Gray, Red_1 } = NamedColors
const { bold, regular } = NamedFonts

/**
 * Written out by hand because its colour depends on a prop. isName is taken out of the rest so
 * that it does not reach Text, and the caller's style comes last so that it wins.
 */
const ItemNameText = ({ isName, style, ...rest }: TextProps & { isName: boolean }) => (
  <Text {...rest} style={[{ flex: 1, fontFamily: bold, fontSize: scale(14), color: isName ? Blue_1 : Gray }, style]} />
)

/** What a row of the list is built from. */
export const RfidRowParts = {
  InventoryItem: withLook(View, { marginTop: scale(12), marginHorizontal: scale(16) }),
  TagRow: withLook(View, { flexDirection: 'row', alignItems: 'center' }),
  TagBox: withLook(View, {
    flex: 1,
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(53),
    paddingLeft: scale(16),
    borderWidth: scale(2),
    borderColor: Blue_1,
    borderRadius: scale(6),
  }),
  TagBoxText: withLook(
    Text,
    { flex: 1, fontFamily: regular, fontSize: scale(22), color: Blue_1 },
    { numberOfLines: 1, adjustsFontSizeToFit: true },
  ),
  CancelButton: withLook(Pressable, { padding: scale(14) }, { role: 'button' }),
  CancelImage: withLook(Image, { width: scale(21), height: scale(21) }, { source: Images.Cancel }),
  ExpandButton: withLook(Pressable, {
    flexDirection: 'row',
    alignItems: 'center',
    gap: scale(8),
    minHeight: Math.max(44, scale(40)),
  }),
  ItemNameText,
  NotFound: withLook(View, {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    gap: scale(12),
  }),
  NotFoundText: withLook(Text, { flexShrink: 1, fontFamily: regular, fontSize: scale(14), color: Red_1 }),
  NotFoundAddButton: withLook(Pressable, { minHeight: 44, justifyContent: 'center' }, { role: 'button' }),
  AddButtonText: withLook(Text, { fontFamily: bold, fontSize: scale(14), color: Blue_1 }),
}
