/*
 * Draws one variant as a radio button with the fields that tell it from others, and its quantity.
 * The list above owns the choice: a press only reports the variant, and the mark comes back as a
 * prop.
 */
import { memo } from 'react'
import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import { RadioActive, RadioContainer } from '@/Components/RadioContainer/RadioContainer'
import type { FieldDefinition, Variant } from '@/constants'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { formatVariantValue, getShownFields } from './mandatoryValues'
import { messages } from './messages'

interface VariantRowProps {
  variant: Variant
  /**
   * All definitions, not just the unit's: `getShownFields` narrows them itself and needs the rest
   * for its fallback.
   */
  definitions: FieldDefinition[]
  isShaded: boolean
  isChosen: boolean
  onChoose: (variant: Variant) => void
}

/**
 * With a stable `onChoose` and the same variant objects, a new choice renders just two rows again:
 * the one that loses the mark and the one that gets it.
 */
export const VariantRow = memo(function VariantRow({
  variant,
  definitions,
  isShaded,
  isChosen,
  onChoose,
}: VariantRowProps) {
  const { formatMessage } = useIntl()
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      onPress={() => onChoose(variant)}
      style={[styles.row, isShaded && { backgroundColor: NamedColors.LightBlue }]}
    >
      <RadioContainer isActive={isChosen}>{isChosen && <RadioActive />}</RadioContainer>
      <View style={styles.texts}>
        {getShownFields(definitions, variant).map((field) => (
          <Text key={field.name} style={styles.text}>
            {`${field.label}: ${formatVariantValue(field, variant[field.name])}`}
          </Text>
        ))}
        <Text style={styles.text}>{`${formatMessage(messages.quantity)}${variant.quantity || 1}`}</Text>
      </View>
    </Pressable>
  )
})

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: scale(53),
    gap: scale(16),
    paddingVertical: scale(12),
    paddingHorizontal: scale(24),
    backgroundColor: NamedColors.white,
  },
  texts: { flex: 1, gap: scale(2) },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Nav },
})
