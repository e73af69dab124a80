import { Image, Text, View } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/** The dark layer that asks whether an order is complete: picture, question, two buttons. */
export const CompleteOrderParts = {
  Container: withLook(View, {
    position: 'absolute',
    top: 0,
    right: 0,
    bottom: 0,
    left: 0,
    justifyContent: 'center',
    padding: scale(14),
    backgroundColor: 'rgba(0, 0, 0, 0.8)',
  }),
  HandImage: withLook(
    Image,
    { width: scale(120), height: scale(110), alignSelf: 'center', marginBottom: scale(28), resizeMode: 'contain' },
    { source: Images.CompleteOrder },
  ),
  Message: withLook(Text, {
    fontFamily: NamedFonts.bold,
    fontSize: scale(36),
    color: NamedColors.white,
    textAlign: 'center',
  }),
  Buttons: withLook(View, { flexDirection: 'row', marginTop: scale(16) }),
  ButtonGap: withLook(View, { width: scale(14) }),
}
