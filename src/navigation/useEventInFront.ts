import { useNavigation } from '@react-navigation/native'
import { useEvent } from '@/utils/useEvent'

/**
 * As `useEvent`, for a handler that opens a screen: it does nothing unless its own screen is in front. That one still
 * takes touches while the next slides in, and a second row would give the first one's lines its own id.
 */
export function useEventInFront<Args extends unknown[]>(handler: (...args: Args) => void) {
  const navigation = useNavigation()
  return useEvent((...args: Args) => {
    if (navigation.isFocused()) handler(...args)
  })
}
