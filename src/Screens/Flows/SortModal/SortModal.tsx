/*
 * Lists a few options in a sheet as a radio group and marks the one equal to the caller's value.
 * The caller owns both the choice and the visibility: a tap goes out through onChange, and the
 * mark follows once a new value comes back in. One type parameter ties options, value and callback
 * together.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { RadioMark } from '@/Components/RadioMark/RadioMark'
import { Sheet } from '@/Components/Sheet/Sheet'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'

interface SortModalProps<Value> {
  isVisible: boolean
  onClose: () => void
  title: string
  /**
   * The values serve as React keys in text form, so they must differ as text too: null and "null"
   * would clash.
   */
  options: { label: string; value: Value }[]
  value: Value
  /** The sheet neither closes nor moves its mark by itself. */
  onChange: (value: Value) => void
}

/** One choice among a few, reported at the tap. */
export function SortModal<Value extends string | null>({
  isVisible,
  onClose,
  title,
  options,
  value,
  onChange,
}: SortModalProps<Value>) {
  const colors = useColors()
  return (
    <Sheet isVisible={isVisible} onRequestClose={onClose} title={title}>
      <View role="radiogroup" aria-label={title} style={styles.list}>
        {options.map((option, index) => {
          // Strict equality lets null be a choice like the others. A value that matches no option
          // leaves the rows unmarked, and a tap on the chosen row reports it again.
          const isChosen = option.value === value
          return (
            <Pressable
              key={String(option.value)}
              role="radio"
              aria-checked={isChosen}
              onPress={() => onChange(option.value)}
              style={[styles.row, index > 0 && { borderTopWidth: StyleSheet.hairlineWidth, borderColor: colors.INPUT }]}
            >
              <RadioMark isChosen={isChosen} />
              <StyledText
                variant={isChosen ? 'SEMIBOLD' : 'REGULAR'}
                type="base"
                color={isChosen ? colors.PRIMARY : colors.FOREGROUND}
                style={styles.label}
              >
                {option.label}
              </StyledText>
            </Pressable>
          )
        })}
      </View>
    </Sheet>
  )
}

const styles = StyleSheet.create({
  list: { paddingHorizontal: SPACING[4] },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 52, paddingVertical: SPACING[2], gap: SPACING[3] },
  label: { flex: 1 },
})
