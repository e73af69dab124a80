import { Text } from 'react-native'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/** The red band of a screen whose work stays on the device for now. */
export const OfflineBar = withLook(Text, {
  padding: scale(8),
  backgroundColor: NamedColors.Red,
  fontFamily: NamedFonts.bold,
  fontSize: scale(14),
  color: NamedColors.white,
  textAlign: 'center',
})
