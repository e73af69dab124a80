import { Pressable } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { useColors } from '@/Components/useColors'

/** Empties the field in whose frame it stands. */
export function ClearButton({ onPress, testID }: { onPress: () => void; testID?: string }) {
  const colors = useColors()
  return (
    <Pressable role="button" accessibilityLabel="clear" hitSlop={14} onPress={onPress} testID={testID}>
      <Icon name="x" size={16} color={colors.MUTED_FOREGROUND} />
    </Pressable>
  )
}
