/*
 * Draws a variant as a radio card whose content is its variant-level field values. FieldRows takes
 * the fields from the store and leaves out those for which formatValue finds nothing. It is
 * exported because it accepts any object with such values, not just a variant. VariantChoice adds
 * the mark and the press, and leaves the choice itself to its caller.
 */
import { Pressable, StyleSheet, View } from 'react-native'
import { RadioMark } from '@/Components/RadioMark/RadioMark'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { selectVariantFields } from '@/Components/VariantItem/selectVariantFields'
import { type FieldDefinition, type Variant, VariantStatus } from '@/constants'
import { useAppSelector } from '@/store'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { toText } from '@/utils/toText'
import { formatDayAndTime } from '../fieldText'

/**
 * Returns an empty text for whatever is falsy, so a 0 gets no row either. A location is read from
 * locationName instead of the field's own name.
 */
function formatValue({ name, type }: FieldDefinition, record: Partial<Variant>) {
  const value = name === 'location' ? record.locationName : record[name]
  if (!value) return ''
  if (type === 'date') return formatDayAndTime(value)
  return toText(value)
}

/** The variant-level values of a scan or of a variant, a row each; `blank` stands in when there is none. */
export function FieldRows({ record, blank }: { record: object; blank?: string }) {
  const colors = useColors()
  const fields = useAppSelector(selectVariantFields)
  // Checked before the rows are built, since a list without a single text would draw nothing.
  // Without `blank` that empty result is what the caller gets.
  if (blank && !fields.some((field) => formatValue(field, record))) {
    return (
      <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
        {blank}
      </StyledText>
    )
  }
  return fields.map((field) => {
    const text = formatValue(field, record)
    return (
      !!text && (
        <StyledText key={field._id} type="sm" color={colors.MUTED_FOREGROUND}>
          {`${field.label}: `}
          <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
            {text}
          </StyledText>
        </StyledText>
      )
    )
  })
}

interface VariantChoiceProps {
  variant: Variant
  isChosen: boolean
  onPress: () => void
}

export function VariantChoice({ variant, isChosen, onPress }: VariantChoiceProps) {
  const styles = useStyles(createStyles)
  // Any status but ACTIVE, a missing one included, greys the card and blocks its press. A card
  // that is already chosen keeps its mark.
  const isOff = variant.variantStatus !== VariantStatus.ACTIVE
  return (
    <Pressable
      role="radio"
      aria-checked={isChosen}
      disabled={isOff}
      onPress={onPress}
      style={[styles.card, isChosen && styles.chosen, isOff && styles.off]}
    >
      <RadioMark isChosen={isChosen} />
      <View style={styles.rows}>
        <FieldRows record={variant} blank="-" />
      </View>
    </Pressable>
  )
}

/**
 * `off` is applied after `chosen`, so a card that is both has the muted ground but keeps the
 * primary border. The 1A suffix needs PRIMARY to be a six-digit hex colour.
 */
const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      flexDirection: 'row',
      alignItems: 'center',
      gap: SPACING[3],
      padding: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
    },
    chosen: { borderColor: colors.PRIMARY, backgroundColor: `${colors.PRIMARY}1A` },
    off: { backgroundColor: colors.MUTED, opacity: 0.6 },
    rows: { flex: 1, gap: 2 },
  })
