/*
 * Draws a pill-shaped button whose colour, icon and text all follow `isDone`. It holds no state:
 * the owner decides when the data count as entered and what a press does.
 */
import { useIntl } from 'react-intl'
import { Pressable, type StyleProp, StyleSheet, type ViewStyle } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { SPACING } from '@/theme'
import { messages } from './messages'

interface ProductDataButtonProps {
  isDone: boolean
  /** glyph name, until the data are entered */
  icon?: string
  onPress: () => void
  style?: StyleProp<ViewStyle>
  testID?: string
}

/** Leads to the product data editor, and tells whether the user has been there. */
export function ProductDataButton({ isDone, icon = 'notebook-pen', style, ...rest }: ProductDataButtonProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  // The styles below append two hex digits of opacity, `66` for 40% and `14` for about 8%, so both
  // theme colours must be written as `#RRGGBB`.
  const color = isDone ? colors.SUCCESS : colors.PRIMARY
  const label = formatMessage(messages.enterProductData)
  return (
    <Pressable
      {...rest}
      role="button"
      style={[styles.button, { borderColor: `${color}66`, backgroundColor: `${color}14` }, style]}
    >
      <Icon name={isDone ? 'circle-check' : icon} size={16} color={color} />
      <StyledText variant="MEDIUM" type="sm" color={color} style={styles.label}>
        {isDone ? `${label} • ${formatMessage(messages.added)}` : label}
      </StyledText>
    </Pressable>
  )
}

/**
 * The radius is far more than half the height, which makes the ends round. `flexShrink` lets a
 * long label give way instead of pushing past the border.
 */
const styles = StyleSheet.create({
  button: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'center',
    maxWidth: '100%',
    minHeight: 44,
    gap: SPACING[2],
    paddingHorizontal: SPACING[4],
    borderWidth: 1,
    borderRadius: 999,
  },
  label: { flexShrink: 1 },
})
