/*
 * Puts the shared ring and dot into the theme's colours, with the dot present only when chosen.
 */
import { RadioActive, RadioContainer } from '@/Components/RadioContainer/RadioContainer'
import { useColors } from '@/Components/useColors'

/** The mark of a radio button on token-themed screens. */
export function RadioMark({ isChosen }: { isChosen: boolean }) {
  const colors = useColors()
  // The ring applies a passed style last, so this colour replaces its own border colours and
  // `isActive` is not needed.
  const color = isChosen ? colors.PRIMARY : colors.MUTED_FOREGROUND
  return (
    <RadioContainer style={{ borderColor: color, backgroundColor: 'transparent' }}>
      {isChosen && <RadioActive color={color} />}
    </RadioContainer>
  )
}
