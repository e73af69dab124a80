/*
 * Draws one step of an order as a button, with its position and key on the left and its quantity
 * and status on the right. The step's kind sets the colours, the status text and whether the card
 * can be pressed.
 */
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { RADIUS, SPACING } from '@/theme'
import { messages } from './messages'
import { type StepCardData, statusLabel, stepStatusPalette } from './stepStatus'

interface StepCardProps {
  /**
   * `quantity` is already text, recorded over ordered, such as "3/10".
   */
  card: StepCardData
  /** counted from 1 */
  position: number
  /**
   * Put behind the quantity when given: "3/10" with "pcs" reads "3/10 pcs".
   */
  unitName?: string
  onPress: () => void
}

/**
 * A card is disabled when its kind is, and also when the flow has no step of that key, because
 * `onPress` would then open a step that does not exist. The second case keeps the colours of its
 * status.
 */
export function StepCard({ card: { stepKey, step, kind, quantity }, position, unitName, onPress }: StepCardProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const { ground, color } = stepStatusPalette(colors, kind)
  return (
    <Pressable
      role="button"
      disabled={kind === 'disabled' || !step}
      onPress={onPress}
      testID="flowdetails-step"
      style={({ pressed }) => [styles.card, { backgroundColor: ground, borderColor: color }, pressed && styles.pressed]}
    >
      <View style={styles.name}>
        <StyledText variant="BOLD" type="base" color={color}>
          {formatMessage(messages.step, { index: position })}
        </StyledText>
        <StyledText type="sm" color={colors.FOREGROUND}>
          {stepKey?.toUpperCase()}
        </StyledText>
      </View>
      <View style={styles.standing}>
        <StyledText variant="BOLD" type="base" color={color} textAlign="right">
          {unitName ? `${quantity} ${unitName}` : quantity}
        </StyledText>
        <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="right">
          {formatMessage(statusLabel(kind))}
        </StyledText>
      </View>
    </Pressable>
  )
}

const styles = StyleSheet.create({
  card: { flexDirection: 'row', gap: SPACING[3], padding: SPACING[4], borderWidth: 1, borderRadius: RADIUS.BOX },
  pressed: { opacity: 0.7 },
  name: { flex: 1, gap: 2 },
  standing: { maxWidth: '55%', gap: 2 },
})
