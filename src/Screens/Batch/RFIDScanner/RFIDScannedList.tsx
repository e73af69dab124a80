/*
 * Draws the read tags as rows of a FlashList, under a header that scrolls along with them. The
 * rows come in as a prop and none of them is kept here. Presses inside a row travel up with its
 * tag, and scrolling reports the positions in view. The header's props are passed through as they
 * are.
 */
import { FlashList, type ViewToken } from '@shopify/flash-list'
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, Text } from 'react-native'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { useEvent } from '@/utils/useEvent'
import { RFIDMessages } from './messages'
import { RFIDScannedListHeader, type RFIDScannedListHeaderProps } from './RFIDScannedListHeader'
import { RFIDScannedListItem, type RowActions } from './RFIDScannedListItem'
import type { RfidInventoryItem } from './rfidList'

interface RFIDScannedListProps extends RFIDScannedListHeaderProps, RowActions {
  data: RfidInventoryItem[]
  /** Told the positions of the rows in view, in ascending order. */
  onInventoryScrollViewableItemsChange: (positions: number[]) => void
}

/**
 * The tag can serve as key because addGroups merges new reads of a tag into the row it already
 * has, so no two rows share one.
 */
const keyOf = ({ tag }: RfidInventoryItem) => tag
/** Rows that only fly past are not worth a look-up. */
const viewabilityConfig = { minimumViewTime: 100, itemVisiblePercentThreshold: 1 }

export function RFIDScannedList({ data, onInventoryScrollViewableItemsChange, ...rest }: RFIDScannedListProps) {
  const { formatMessage } = useIntl()
  const onClearInventoryItem = useEvent(rest.onClearInventoryItem)
  const onAddDetailsPress = useEvent(rest.onAddDetailsPress)
  const onRetryLookup = useEvent(rest.onRetryLookup)
  const onToggleDetails = useEvent(rest.onToggleDetails)
  // A token without an index counts as position 0. The compare function matters: the default sort
  // works on text and would put 10 before 9, while getTagsToLookUp takes the last position as the
  // furthest row. Positions 10 and 9 go out as 9, 10, so looking ahead starts at 11.
  const handleViewableItems = useEvent(({ viewableItems }: { viewableItems: ViewToken<RfidInventoryItem>[] }) =>
    onInventoryScrollViewableItemsChange(viewableItems.map(({ index }) => index ?? 0).sort((a, b) => a - b)),
  )
  // Stays the same function as long as the four handlers do; a new one would make FlashList render
  // its rows again.
  const renderItem = useCallback(
    ({ item }: { item: RfidInventoryItem }) => (
      <RFIDScannedListItem
        item={item}
        onClearInventoryItem={onClearInventoryItem}
        onAddDetailsPress={onAddDetailsPress}
        onRetryLookup={onRetryLookup}
        onToggleDetails={onToggleDetails}
      />
    ),
    [onClearInventoryItem, onAddDetailsPress, onRetryLookup, onToggleDetails],
  )
  return (
    <FlashList
      data={data}
      keyExtractor={keyOf}
      renderItem={renderItem}
      drawDistance={800}
      maintainVisibleContentPosition={{ disabled: true }}
      viewabilityConfig={viewabilityConfig}
      onViewableItemsChanged={handleViewableItems}
      ListHeaderComponent={
        <RFIDScannedListHeader
          params={rest.params}
          tagValidationPattern={rest.tagValidationPattern}
          onLocationClear={rest.onLocationClear}
        />
      }
      ListEmptyComponent={<Text style={styles.empty}>{formatMessage(RFIDMessages.empty)}</Text>}
    />
  )
}

const styles = StyleSheet.create({
  empty: {
    marginTop: scale(24),
    fontFamily: NamedFonts.regular,
    fontSize: scale(16),
    textAlign: 'center',
    color: NamedColors.Gray,
  },
})
