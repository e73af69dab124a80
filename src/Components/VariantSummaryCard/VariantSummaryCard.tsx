import { useIntl } from 'react-intl'
import { Pressable, StyleSheet, View } from 'react-native'
import { Icon } from '@/Components/Icon/Icon'
import { QtyStepper } from '@/Components/QtyStepper/QtyStepper'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { formatGs1Fields } from '@/Components/VariantItem/fieldDisplay'
import { type FieldDefinition, formatGpsCoord, type Gs1Fields } from '@/constants'
import { openMapsForCoords } from '@/platform/links/openMapsForCoords'
import { RADIUS, SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'

export interface VariantSummaryItem {
  /** unique among the cards; the stepper's test id is made from it */
  id: string
  title: string
  count: number
  gs1: Gs1Fields
  /** rows to show in place of those made from `gs1` */
  fields?: { label: string; value: string }[]
  gps?: { latitude: number; longitude: number }
  errorMessage?: string
  disposalTone?: 'warning' | 'critical'
  disposalMessage?: string
  /** makes the count editable */
  onQuantityChange?: (quantity: number) => void
  quantityDisabled?: boolean
  /** what there is at the location: the count is checked against it */
  availableQuantity?: number
  onLocate?: () => void
  onRemove?: () => void
}

interface VariantSummaryCardProps {
  item: VariantSummaryItem
  fields: FieldDefinition[]
  skipGs1Keys: string[]
}

export function VariantSummaryCard({ item, fields, skipGs1Keys }: VariantSummaryCardProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { id, title, count, gs1, gps, availableQuantity, onQuantityChange, onLocate, onRemove } = item
  const isTooMany = availableQuantity !== undefined && count > availableQuantity
  const rows = item.fields ?? formatGs1Fields(gs1, fields, skipGs1Keys)
  return (
    <View style={[styles.card, !!item.disposalTone && styles.early, isTooMany && styles.tooMany]}>
      <View style={styles.heading}>
        <StyledText variant="MEDIUM" color={colors.FOREGROUND} numberOfLines={2} style={styles.title}>
          {title}
        </StyledText>
        {onQuantityChange ? (
          <QtyStepper value={count} onChange={onQuantityChange} disabled={item.quantityDisabled} testID={`${id}-qty`} />
        ) : (
          <View style={styles.count}>
            <StyledText variant="MEDIUM" type="xs" color={colors.PRIMARY_FOREGROUND}>
              {count}
            </StyledText>
          </View>
        )}
      </View>
      {availableQuantity !== undefined && (
        <StyledText type="sm" color={isTooMany ? colors.DESTRUCTIVE : colors.MUTED_FOREGROUND}>
          {formatMessage(messages.availableQuantity, { quantity: availableQuantity })}
        </StyledText>
      )}
      {isTooMany && (
        <StyledText type="sm" color={colors.DESTRUCTIVE} role="alert">
          {formatMessage(messages.moveQuantityError, { quantity: availableQuantity })}
        </StyledText>
      )}
      <View style={styles.divider} />
      {rows.map(({ label, value }, index) => (
        <StyledText key={index} type="sm" color={colors.FOREGROUND}>
          {label}
          <StyledText type="sm" color={colors.MUTED_FOREGROUND}>{` • ${value}`}</StyledText>
        </StyledText>
      ))}
      {gps && (
        <View style={styles.row}>
          <StyledText type="sm" color={colors.FOREGROUND}>
            {formatMessage(messages.gps)}
            <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
              {' • '}
            </StyledText>
          </StyledText>
          <Pressable
            onPress={() => openMapsForCoords(gps.latitude, gps.longitude, title)}
            hitSlop={12}
            role="link"
            style={styles.link}
          >
            <StyledText type="sm" color={colors.PRIMARY} style={styles.underlined}>
              {`${formatGpsCoord(gps.latitude)}, ${formatGpsCoord(gps.longitude)}`}
            </StyledText>
            <Icon name="arrow-up-right" size={14} color={colors.PRIMARY} />
          </Pressable>
        </View>
      )}
      {[item.errorMessage, item.disposalMessage].map(
        (text, index) =>
          !!text && (
            <StyledText key={index} type="sm" color={colors.DESTRUCTIVE}>
              {text}
            </StyledText>
          ),
      )}
      {(onLocate || onRemove) && (
        <>
          <View style={styles.divider} />
          <View style={styles.buttons}>
            {onLocate && (
              <CardButton
                icon="locate-fixed"
                label={formatMessage(messages.locate)}
                color={colors.PRIMARY}
                onPress={onLocate}
              />
            )}
            {onRemove && (
              <CardButton
                icon="trash-2"
                label={formatMessage(messages.remove)}
                color={colors.DESTRUCTIVE}
                onPress={onRemove}
              />
            )}
          </View>
        </>
      )}
    </View>
  )
}

function CardButton({
  icon,
  label,
  color,
  onPress,
}: {
  icon: string
  label: string
  color: string
  onPress: () => void
}) {
  return (
    <Pressable onPress={onPress} role="button" accessibilityLabel={label} style={buttonStyles.button}>
      <Icon name={icon} size={16} color={color} />
      <StyledText variant="MEDIUM" type="sm" color={color}>
        {label}
      </StyledText>
    </Pressable>
  )
}

const buttonStyles = StyleSheet.create({
  button: { flexDirection: 'row', alignItems: 'center', minHeight: 44, gap: SPACING[1], paddingHorizontal: SPACING[2] },
})

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    card: {
      gap: SPACING[1],
      marginBottom: SPACING[3],
      padding: SPACING[3],
      borderWidth: 1,
      borderColor: colors.INPUT,
      borderRadius: RADIUS.FIELD,
      backgroundColor: colors.CARD,
    },
    early: { backgroundColor: '#D977061F' },
    tooMany: { backgroundColor: `${colors.DESTRUCTIVE}14` },
    heading: { flexDirection: 'row', alignItems: 'center', gap: SPACING[3] },
    title: { flex: 1 },
    count: { paddingHorizontal: SPACING[2], paddingVertical: 2, borderRadius: 999, backgroundColor: colors.PRIMARY },
    divider: { height: StyleSheet.hairlineWidth, marginVertical: SPACING[1], backgroundColor: colors.INPUT },
    row: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center' },
    link: { flexDirection: 'row', alignItems: 'center', gap: 2 },
    underlined: { textDecorationLine: 'underline' },
    buttons: { flexDirection: 'row', justifyContent: 'flex-end', gap: SPACING[3] },
  })
