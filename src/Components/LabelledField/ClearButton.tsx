import { GlyphButton } from '@/Components/GlyphButton/GlyphButton'
import { useActionName } from '@/Components/useActionName'
import { useColors } from '@/Components/useColors'

interface ClearButtonProps {
  onPress: () => void
  size?: number
  testID?: string
}

/** Empties the field in whose frame it stands. */
export const ClearButton = ({ size = 16, ...rest }: ClearButtonProps) => (
  <GlyphButton
    {...rest}
    icon="x"
    size={size}
    color={useColors().MUTED_FOREGROUND}
    label={useActionName()('clear')}
    // The icon alone takes room in the frame.
    style={{ margin: (size - 44) / 2 }}
  />
)
