/*
 * Collects the styled pieces from which order screens build their bands, location row and empty
 * state. Apart from `Heading` and the re-exported `AddingWrapper`, they are made by `withLook`
 * from a base component, a style and, for some, preset props such as a picture. They hold no
 * state, so texts, handlers and the band's colour come from the screen.
 */
import { Image, Pressable, Text, View, type ViewProps } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { AddingWrapper } from '@/Components/ProcessScanParts/ProcessScanParts'
import { SafeArea } from '@/Components/SafeArea/SafeArea'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, Gray, LightGray, white } = NamedColors

/**
 * Written out as a component because its background comes from a prop, while the `withLook` parts
 * have theirs fixed. The caller's `style` stands last and so wins over the band's own values, even
 * over `color`; without either, the band has no background. The height is a minimum, so taller
 * content stretches the band instead of being cut off.
 */
const Heading = ({ color, style, ...rest }: ViewProps & { color?: string }) => (
  <View
    {...rest}
    style={[
      {
        flexDirection: 'row',
        alignItems: 'center',
        justifyContent: 'space-between',
        minHeight: scale(45),
        paddingHorizontal: scale(14),
        backgroundColor: color,
      },
      style,
    ]}
  />
)

/** Status band, location bar and empty list of the order screens, from top to bottom. */
export const OrderDetailsParts = {
  Container: withLook(SafeArea, { flex: 1, backgroundColor: LightGray }),
  Heading,
  HeaderRow: withLook(View, { flex: 1, flexDirection: 'row', alignItems: 'center' }),
  HeadingText: withLook(Text, { flex: 1, marginLeft: scale(14), fontSize: scale(14), fontWeight: '700', color: white }),
  PalletNumberText: withLook(Text, { fontSize: scale(14), fontWeight: '700', color: white }),
  LocationHeader: withLook(View, {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(45),
    paddingLeft: scale(14),
    backgroundColor: white,
  }),
  LocationIcon: withLook(
    Image,
    { width: scale(24), height: scale(24), resizeMode: 'contain' },
    { source: Images.LocateGray },
  ),
  LocationText: withLook(Text, {
    flexShrink: 1,
    marginLeft: scale(14),
    fontSize: scale(14),
    fontWeight: '700',
    color: Gray,
  }),
  CancelButton: withLook(Pressable, { marginLeft: 'auto', padding: scale(14) }, { role: 'button' }),
  CancelCircleIcon: withLook(
    Image,
    { width: scale(21), height: scale(21), marginLeft: 'auto' },
    { source: Images.CancelRed },
  ),
  Subheading: withLook(View, {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: scale(45),
    paddingHorizontal: scale(14),
    backgroundColor: LightGray,
  }),
  SubheadingRight: withLook(View, { flex: 1, flexDirection: 'row', alignItems: 'center', justifyContent: 'flex-end' }),
  CompletedIndicator: withLook(View, {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: white,
  }),
  NoResultsText: withLook(Text, {
    fontFamily: NamedFonts.regular,
    fontSize: scale(18),
    lineHeight: scale(28),
    color: Blue_1,
    textAlign: 'center',
  }),
  AddingWrapper,
}
