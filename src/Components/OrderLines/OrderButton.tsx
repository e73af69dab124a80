/*
 * Draws an arrow button without state of its own: the parent holds the direction, passes it as
 * `isFlipped` and changes it on a press.
 */
import { Image, Pressable, StyleSheet } from 'react-native'
import { Images } from '@/Components/Images/Images'
import { useActionName } from '@/Components/useActionName'
import { withLook } from '@/Components/withLook'
import { scale } from '@/theme'

const OrderImage = withLook(
  Image,
  { width: scale(16), height: scale(16), resizeMode: 'contain' },
  { source: Images.SortOrder },
)

/** The arrow that turns the direction of a sorted list; it is flipped while that is descending. */
export function OrderButton({ isFlipped, onPress }: { isFlipped: boolean; onPress: () => void }) {
  // The accessible name tells the direction now in force, not the one a press leads to.
  const nameAction = useActionName()
  return (
    <Pressable
      onPress={onPress}
      role="button"
      accessibilityLabel={nameAction(isFlipped ? 'descending' : 'ascending')}
      style={styles.button}
    >
      <OrderImage style={isFlipped && styles.flipped} />
    </Pressable>
  )
}

/**
 * The button measures at least 44 each way, giving the small picture a larger area to touch.
 */
const styles = StyleSheet.create({
  button: { width: 44, minHeight: 44, alignItems: 'center', justifyContent: 'center' },
  flipped: { transform: [{ rotate: '180deg' }] },
})
