/*
 * Draws the small grey texts below a scanned line. One section tells of the preferred storage
 * location and of the places with stock, the other of the places the item may be put in with their
 * fill. Both build their texts from the item's data and the step's settings and hand them to the
 * same name-and-value text, which copes with either part missing.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { FlowOrderItem } from '@/constants'
import { SPACING, type ThemeColors } from '@/theme'
import { messages } from './messages'
import type { StepSettings } from './stepRules'

/** A bold name with a plain value after it. */
function AdditionalInfo({ name, value }: { name?: string; value?: string }) {
  const { MUTED_FOREGROUND: color } = useColors()
  return (
    <StyledText size={13} lineHeight={18} color={color} numberOfLines={2}>
      {!!name && (
        <StyledText variant="BOLD" size={13} lineHeight={18} color={color}>
          {value ? `${name} ` : name}
        </StyledText>
      )}
      {value}
    </StyledText>
  )
}

interface AdditionalInfoSectionProps extends Pick<FlowOrderItem, 'productDetails' | 'inventoryDetails'> {
  /** the labels of the tenant's item fields, by name */
  fieldMap: Record<string, string>
  settings: StepSettings
}

/** Under a row: where its item belongs, and where it lies. */
export function AdditionalInfoSection(props: AdditionalInfoSectionProps) {
  const { productDetails = [], inventoryDetails, fieldMap, settings } = props
  const styles = useStyles(createStyles)
  // Ends as the name of the location, or as something falsy when the setting is off or the item
  // has no such location. The checks below rely on that.
  const preferred = settings.showPreferredStorageLocation && inventoryDetails?.preferredStorageLocation
  if (!preferred && !settings.isItemLocation) return null
  // Only the first location of a product detail gives the name; a detail without locations keeps
  // its count and has no name.
  const stock = productDetails.map(({ location, count }) => ({ name: location?.[0]?.name, count }))
  // Looks for stock at the preferred location by its name, to add the count there. With 'A1'
  // preferred and 4 pieces in A1 the value reads "A1 (4)"; without stock there it is just "A1". If
  // several details share the name, the first one found gives the count.
  const preferredStock = stock.find(({ name }) => name === preferred)
  // Without a label for this field the location is displayed alone, with no bold name and no stray
  // colon.
  const label = fieldMap.preferredStorageLocation
  return (
    <View style={styles.locationContainer}>
      {!!preferred && (
        <AdditionalInfo
          name={label && `${label}:`}
          value={preferredStock ? `${preferred} (${preferredStock.count})` : preferred}
        />
      )}
      {settings.isItemLocation && (
        <View style={styles.locationRow}>
          {stock.map(({ name, count }, index) => (
            <AdditionalInfo key={index} name={name} value={`(${count})`} />
          ))}
        </View>
      )}
    </View>
  )
}

/** Under a row: where its item may be put, and how full those places are. */
export function AdditionalInfoSectionToLoc({ settings }: Pick<FlowOrderItem, 'settings'>) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createStyles)
  // A place with 3 of 10 taken reads "(3/10)". Missing counts are displayed as 0, and a place
  // without a name gets the general wording for anywhere.
  const places = settings?.allowedPlaces ?? []
  // An empty list has two meanings. When the item's settings ask for the allowed names to be
  // checked, no place is allowed; otherwise any place is.
  const withoutPlaces = settings?.checkAllowedPlacedNames ? messages.noLocationAllowed : messages.anyLocationAllowed
  return (
    <View style={[styles.locationContainer, styles.locationRow]}>
      {places.map(({ locationName, currentCount, totalCount }, index) => (
        <AdditionalInfo
          key={index}
          name={locationName || formatMessage(messages.anywhere)}
          value={`(${currentCount ?? 0}/${totalCount ?? 0})`}
        />
      ))}
      {!places.length && <AdditionalInfo name={formatMessage(withoutPlaces)} />}
    </View>
  )
}

const createStyles = (colors: ThemeColors) =>
  StyleSheet.create({
    locationContainer: { paddingTop: SPACING[1], borderTopWidth: 1, borderColor: colors.CHART_3 },
    locationRow: { flexDirection: 'row', flexWrap: 'wrap', columnGap: SPACING[2] },
  })
