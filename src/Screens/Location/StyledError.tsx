import { Text } from 'react-native'
import { withLook } from '@/Components/withLook'
import { NamedColors, NamedFonts, scale } from '@/theme'

/** Why a location step cannot go on. */
export const StyledError = withLook(
  Text,
  {
    marginTop: scale(21),
    paddingHorizontal: scale(14),
    fontFamily: NamedFonts.bold,
    fontSize: scale(16),
    textAlign: 'center',
    color: NamedColors.Red_1,
  },
  { role: 'alert' },
)
