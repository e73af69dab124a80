/*
 * Lays out the result of a barcode search as one scrolling list. The settings give the date fields
 * and the answer gives the entries; both go down to the rows, while the header holds the caller's
 * children, the summary and the column titles. The header and footer also draw the top and bottom
 * of the outline that the rows continue at their sides, so the pieces must stay adjacent to look
 * like one card.
 */
import { FlashList } from '@shopify/flash-list'
import { type ReactNode, useMemo } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import type { InventoryRecord, ProductLocationInfo } from '@/constants'
import { useAppSelector } from '@/store'
import { createStyles } from '../styles'
import { type DateField, EntryRow } from './EntryRow'
import { messages } from './messages'
import { SearchSummary } from './SearchSummary'
import { getEntries } from './searchRules'
import { createListStyles } from './styles'

interface SearchInfoTableItemsProps {
  inventoryData?: InventoryRecord
  locations: ProductLocationInfo
  isQVRA: boolean
  /**
   * Reaches the rows only when the answer is a location, whose entries are things with codes of
   * their own; otherwise the names are plain text.
   */
  onTagPress: (tag: string) => void
  onDetailsPress: () => void
  /** what stands above the summary, and scrolls with it */
  children: ReactNode
}

/**
 * Pairs both dates with the tenant's label from the settings. A date that the settings lack, or
 * settings not there yet, gives the translated label and keeps the date out of the rows.
 */
function useDateFields() {
  const { formatMessage } = useIntl()
  const settings = useAppSelector((state) => state.application.settings)
  // Keeps one array until the settings or the language change; a new one at each render would make
  // every memoized row draw again.
  return useMemo(() => {
    const toField = (name: DateField['name'], ownLabel: string): DateField => {
      const field = settings?.find((definition) => definition.name === name)
      return { name, label: field?.label || ownLabel, isInRows: !!field?.showInApp }
    }
    return [
      toField('createdAt', formatMessage(messages.createdDate)),
      toField('updatedAt', formatMessage(messages.modifiedDate)),
    ]
  }, [settings, formatMessage])
}

/** The result of a search by barcode: where the item lies or, for a location's code, what lies there. */
export function SearchInfoTableItems(props: SearchInfoTableItemsProps) {
  const { inventoryData, locations, isQVRA, onTagPress, onDetailsPress, children } = props
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createStyles)
  const list = useStyles(createListStyles)
  const dateFields = useDateFields()
  // The filter in getEntries makes a new array at each call, so the memo keeps the list's data the
  // same between renders.
  const entries = useMemo(() => getEntries(locations), [locations])
  const [first] = entries
  // The first entry speaks for the whole list. With tag and location the titles are Tag and
  // Location, with a tag alone Tag and Quantity, and otherwise, also for an empty list, Location
  // and Quantity. The two never coincide, which their use as React keys needs.
  const titles = [
    first?.tag ? messages.title : messages.location,
    first?.tag && first.location ? messages.location : messages.quantity,
  ]
  return (
    <View style={[styles.rest, styles.column]}>
      <FlashList
        data={entries}
        drawDistance={800}
        renderItem={({ item, index }) => (
          <EntryRow
            entry={item}
            isShaded={index % 2 === 1}
            dateFields={dateFields}
            onTagPress={locations.isLocation ? onTagPress : undefined}
          />
        )}
        ListHeaderComponent={
          <>
            <View style={styles.blocks}>
              {children}
              <SearchSummary
                item={inventoryData}
                answer={locations}
                isQVRA={isQVRA}
                dateFields={dateFields}
                onDetailsPress={onDetailsPress}
              />
            </View>
            <View style={[list.piece, list.top, list.columns]}>
              {titles.map((title) => (
                <StyledText
                  key={title.id}
                  variant="MEDIUM"
                  type="xs"
                  color={colors.MUTED_FOREGROUND}
                  style={list.capitals}
                >
                  {formatMessage(title)}
                </StyledText>
              ))}
            </View>
          </>
        }
        ListEmptyComponent={
          <View style={[list.piece, list.empty]}>
            <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center">
              {formatMessage(isQVRA && !locations.isWristBand ? messages.noData : messages.tableNoData)}
            </StyledText>
          </View>
        }
        ListFooterComponent={<View style={[list.piece, list.bottom]} />}
      />
    </View>
  )
}
