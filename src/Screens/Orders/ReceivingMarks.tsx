import { View } from 'react-native'
import { CircleCheckIcon, FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import type { ExceptionFlag } from '@/constants'
import { NamedColors } from '@/theme'
import { getProgress } from './receiving'

/** Orange while part of what is expected has come, green when all of it has. */
export function CircleCheck({ received, expected }: { received?: number; expected: number }) {
  const progress = getProgress(received, expected)
  if (progress === 'none') return null
  return <CircleCheckIcon color={progress === 'all' ? NamedColors.Green_1 : NamedColors.Orange} />
}

/** An exception flag in its colour; a screen reader says its name. */
export const FlagMark = ({ flag }: { flag: ExceptionFlag }) => (
  <View role="img" accessibilityLabel={flag.flagName}>
    <FlagIcon color={flag.flagColourCode} />
  </View>
)
