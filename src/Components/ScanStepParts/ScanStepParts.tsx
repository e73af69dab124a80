/*
 * Gathers the building blocks of the scan-step screens in one object, from which a screen picks by
 * name. Simple parts pair a component with a fixed look through withLook, some with preset props
 * such as an image source. Three parts that need a default or a prop of their own are written out
 * as small components first, and these put the caller's style after their own, so single values
 * can be overridden. Nesting and order are left to the screen.
 */
import {
  Image,
  ImageBackground,
  type ImageBackgroundProps,
  Pressable,
  ScrollView,
  Text,
  type TextProps,
  View,
  type ViewProps,
} from 'react-native'
import { ButtonParts } from '@/Components/ButtonParts/ButtonParts'
import { Images } from '@/Components/Images/Images'
import { PropertyParts } from '@/Components/Property/PropertyParts'
import { SafeArea } from '@/Components/SafeArea/SafeArea'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/**
 * Read once when the module loads, like the sizes passed to withLook, so those looks do not follow
 * a later change of theme or scale.
 */
const { Blue_1, Gray, LightGray, Nav, Orange, Red_1, white } = NamedColors
const { regular, bold } = NamedFonts

/**
 * The rest props are spread first, so they cannot displace the source or the merged styles. A
 * caller's style lands on the frame and imageStyle on the picture inside it. Children gather at
 * the lower edge, and the barcode picture stands in when no source is given.
 */
const Header = ({ style, imageStyle, source = Images.Barcode, ...rest }: Partial<ImageBackgroundProps>) => (
  <ImageBackground
    {...rest}
    source={source}
    style={[{ flex: 1, justifyContent: 'flex-end' }, style]}
    // Without a size the browser draws the picture in its own, over whatever is around.
    imageStyle={[{ width: '100%', height: '100%' }, imageStyle]}
  />
)

/**
 * The bottom margin is given unscaled: 10 becomes scale(10). Because of ||, 0 counts as not given
 * and yields scale(32). For no margin at all, set it through style, which comes last and is not
 * scaled.
 */
const DashContainer = ({ marginBottom, style, ...rest }: ViewProps & { marginBottom?: number }) => (
  <PropertyParts.DashContainer {...rest} style={[{ marginTop: 0, marginBottom: scale(marginBottom || 32) }, style]} />
)

/**
 * Text has no color prop, so color is taken out and moved into the style. A color inside the
 * caller's style still wins, as it comes later in the array.
 */
const PreferredLocationValue = ({ color = Red_1, style, ...rest }: TextProps & { color?: string }) => (
  <Text {...rest} style={[{ fontFamily: bold, fontSize: scale(18), color }, style]} />
)

/** What the older scan-step screens and their dialogs are built from, from top to bottom. */
export const ScanStepParts = {
  Container: withLook(SafeArea, { flex: 1, backgroundColor: LightGray }),
  Header,
  HeaderWithoutBackground: withLook(View, { justifyContent: 'flex-end' }),
  TitleWrapper: withLook(View, {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(80),
    backgroundColor: `${Blue_1}B3`,
  }),
  AttentionIcon: withLook(
    Image,
    { width: scale(23), height: scale(21.16), marginLeft: scale(32) },
    { source: Images.Attention },
  ),
  Title: withLook(Text, {
    flex: 1,
    fontFamily: regular,
    fontSize: scale(30),
    color: white,
    marginHorizontal: scale(14),
  }),
  ButtonWrapper: withLook(View, {
    flexDirection: 'row',
    justifyContent: 'flex-end',
    alignItems: 'flex-end',
    minHeight: scale(40),
    backgroundColor: LightGray,
  }),
  ScrollBody: withLook(ScrollView, { backgroundColor: white }),
  Body: withLook(View, { backgroundColor: white, padding: scale(32) }),
  Information: withLook(View, { flexDirection: 'row', alignItems: 'center', marginBottom: scale(20) }),
  InfoIcon: withLook(
    Image,
    { width: scale(24), height: scale(24), marginRight: scale(14) },
    { source: Images.InfoBlue },
  ),
  InformationText: withLook(Text, { flex: 1, fontFamily: bold, fontSize: scale(16), color: Gray }),
  DashContainer,
  Dash: PropertyParts.Dash,
  Buttons: withLook(View, { flexDirection: 'row', gap: scale(14) }),
  PhotoButton: withLook(ButtonParts.Container, { flexGrow: 0, flexShrink: 0, flexBasis: 'auto', width: scale(53) }),
  CameraIcon: withLook(
    Image,
    { width: scale(28), height: scale(24), resizeMode: 'contain' },
    { source: Images.Camera },
  ),
  HeaderRow: withLook(View, {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'space-between',
    minHeight: scale(45),
    paddingLeft: scale(14),
    backgroundColor: Orange,
  }),
  HeaderTitle: withLook(Text, { flex: 1, fontFamily: bold, fontSize: scale(16), color: white }),
  HeaderTitleValue: withLook(Text, { fontFamily: bold, fontSize: scale(16), color: Nav }),
  DispatchIcon: withLook(
    Image,
    { width: scale(24), height: scale(24), marginRight: scale(14), resizeMode: 'contain' },
    { source: Images.InDispatch },
  ),
  CloseIcon: withLook(Image, { width: scale(21), height: scale(21) }, { source: Images.CancelWhite }),
  CloseButton: withLook(Pressable, { padding: scale(12), marginRight: 0 }, { role: 'button' }),
  PreferredLocation: withLook(Text, { fontFamily: bold, fontSize: scale(16), color: Nav }),
  PreferredLocationValue,
}
