import { Image, Pressable, Text, View, type ViewProps } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

const { Blue_1, Grey_4, Nav } = NamedColors

const StyledProperty = ({ isPhoto, style, ...rest }: ViewProps & { isPhoto?: boolean }) => (
  <View {...rest} style={[{ justifyContent: 'center', minHeight: isPhoto ? undefined : scale(55) }, style]} />
)

const Dash = withLook(View, { width: scale(1), height: scale(1), marginRight: scale(3), backgroundColor: Grey_4 })

/** A dotted rule's dots, to be put into a `DashContainer`. */
export const DOTS = Array.from({ length: 74 }, (_, index) => <Dash key={index} />)

/** One line of a key over its value, with a dotted rule under it. */
export const PropertyParts = {
  StyledProperty,
  Key: withLook(Text, { fontFamily: NamedFonts.bold, fontSize: scale(14), lineHeight: scale(18), color: Nav }),
  Value: withLook(Text, { fontFamily: NamedFonts.regular, fontSize: scale(14), lineHeight: scale(18), color: Blue_1 }),
  // On a wide screen the dots spread over the whole line.
  DashContainer: withLook(View, {
    flexDirection: 'row',
    justifyContent: 'space-between',
    overflow: 'hidden',
    marginTop: scale(6),
  }),
  Dash,
  Opener: withLook(
    Pressable,
    { position: 'absolute', top: 0, right: 0, padding: scale(12) },
    { role: 'button', hitSlop: 4 },
  ),
  OpenerImage: withLook(Image, { width: scale(21), height: scale(21) }, { source: Images.DownArrow }),
}
