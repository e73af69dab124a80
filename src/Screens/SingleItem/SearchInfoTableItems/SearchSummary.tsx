/*
 * Draws the card above the list in up to three blocks: the item's dates with the link to its
 * details, then total and location, then the parent. The rules for location and parent lie in
 * getWhereabouts; this code decides only which blocks have something to show. Each later block
 * gets a dividing line only if a block stands above it, and with no block there is no card.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { InventoryRecord, ProductLocationInfo } from '@/constants'
import { SPACING } from '@/theme'
import { CardLink, Fact } from '../CardParts'
import { createStyles } from '../styles'
import type { DateField } from './EntryRow'
import { messages } from './messages'
import { formatInstant, getWhereabouts } from './searchRules'

interface SearchSummaryProps {
  /**
   * Absent when the look-up found no item, as for a location's code; the card can then still show
   * what the answer itself tells.
   */
  item?: InventoryRecord
  answer: ProductLocationInfo
  isQVRA: boolean
  dateFields: DateField[]
  onDetailsPress: () => void
}

/** What is known of the code itself: its item's dates and stock, where it lies and what it belongs to. */
export function SearchSummary({ item, answer, isQVRA, dateFields, onDetailsPress }: SearchSummaryProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  // Each of the three is a text to show or undefined for a row to leave out, hence the comparisons
  // with undefined below: an empty text still keeps its row.
  const { location, parent, parentLocation } = getWhereabouts(answer, item, isQVRA)
  // The item's own dates count here, not those of the list's entries, and isInRows plays no part.
  const dates = dateFields.filter(({ name }) => item?.[name])
  // A tag alone is enough for the top block, since it brings the details link even when both dates
  // are missing.
  const hasTop = dates.length > 0 || !!item?.tag
  // A quantity of 0 counts as none. The double negation also matters in the markup, where a bare 0
  // would be rendered outside a text element, which React Native does not allow.
  const hasStock = !!item?.quantity || location !== undefined
  const hasParent = parent !== undefined || parentLocation !== undefined
  if (!hasTop && !hasStock && !hasParent) return null
  return (
    <View style={[styles.card, styles.tinted]} testID="search-summary">
      {hasTop && (
        <View style={styles.row}>
          <View style={[styles.rest, own.lines]}>
            {dates.map(({ name, label }) => (
              <View key={name}>
                <StyledText type="xs" color={colors.MUTED_FOREGROUND}>
                  {label}
                </StyledText>
                <StyledText variant="MEDIUM" type="sm" color={colors.FOREGROUND}>
                  {formatInstant(item?.[name])}
                </StyledText>
              </View>
            ))}
          </View>
          {!!item?.tag && <CardLink icon="info" label={formatMessage(messages.details)} onPress={onDetailsPress} />}
        </View>
      )}
      {hasStock && (
        <View style={hasTop ? styles.divided : own.lines}>
          {!!item?.quantity && (
            <View style={styles.row}>
              <StyledText type="sm" color={colors.MUTED_FOREGROUND} style={styles.rest}>
                {formatMessage(messages.total)}
              </StyledText>
              <View style={[own.pill, { backgroundColor: colors.PRIMARY }]}>
                <StyledText variant="SEMIBOLD" color={colors.PRIMARY_FOREGROUND}>
                  {item.quantity}
                </StyledText>
              </View>
            </View>
          )}
          {location !== undefined && <Fact label={formatMessage(messages.locationName)} value={location} />}
        </View>
      )}
      {hasParent && (
        <View style={hasTop || hasStock ? styles.divided : own.lines}>
          {parent !== undefined && <Fact label={formatMessage(messages.parentTag)} value={parent} />}
          {parentLocation !== undefined && (
            <Fact label={formatMessage(messages.parentLocation)} value={parentLocation} />
          )}
        </View>
      )}
    </View>
  )
}

/**
 * Styles that need no theme colours are made once here, outside the hook that builds the themed
 * ones.
 */
const own = StyleSheet.create({
  lines: { gap: SPACING[2] },
  pill: { paddingHorizontal: SPACING[3], paddingVertical: SPACING[1], borderRadius: 999 },
})
