/*
 * Draws one list of scanned or expected items, or a centred label when there are no rows. Rows
 * pass through useGradualRows before they reach the list, while the choice between list and label
 * looks at the full rows. Each row is a ScanFlowRow that gets the caller's handlers and the shared
 * swipe ref.
 */
import { FlashList } from '@shopify/flash-list'
import { memo, useCallback } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { StyledText } from '@/Components/StyledText/StyledText'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import { useColors } from '@/Components/useColors'
import { useGradualRows } from '@/Components/useGradualRows'
import { SPACING } from '@/theme'
import type { FlowRowItem } from '../ScanFlowRow/describeFlowItem'
import { ScanFlowRow } from '../ScanFlowRow/ScanFlowRow'
import { messages } from './messages'

/**
 * Lists can hold different items, as long as they can be described as a flow row and have a tag.
 */
type Row = FlowRowItem & { id?: string; tag: string }

interface TabListBodyProps<Item> {
  rows: Item[]
  sectionType: string
  /** absent while an empty list would only mean "not loaded" */
  emptyLabel?: string
  onPress: (row: Item) => void
  /** Brings the swipe. */
  onDelete?: (row: Item) => void
  openSwipeRef: OpenRowRef
}

/**
 * Rows without an id need a tag that is unique in the list, or two of them would share a key.
 */
const keyOf = ({ id, tag }: Row) => id ?? tag

/**
 * The cast on the memo export keeps the Item parameter, so callers get their own row type back in
 * onPress and onDelete.
 */
function Body<Item extends Row>({
  rows,
  sectionType,
  emptyLabel,
  onPress,
  onDelete,
  openSwipeRef,
}: TabListBodyProps<Item>) {
  const deleteLabel = useIntl().formatMessage(messages.swipeDelete)
  const colors = useColors()
  const data = useGradualRows(rows)
  // Counted on the full rows, not on the gradual data, so the end of a partial list is not marked
  // as the last row.
  const lastIndex = rows.length - 1
  // Stays the same function until a listed value changes; an added or removed row changes
  // lastIndex and so renews it.
  const renderRow = useCallback(
    ({ item, index }: { item: Item; index: number }) => (
      <ScanFlowRow
        itemKey={keyOf(item)}
        {...{ item, sectionType, onPress, onDelete, deleteLabel, openSwipeRef }}
        isLast={index === lastIndex}
        swipeEnabled={!!onDelete}
        testID={`stockcheck-${sectionType}-${item.tag}`}
      />
    ),
    [lastIndex, sectionType, onPress, onDelete, deleteLabel, openSwipeRef],
  )
  return (
    <View style={[styles.list, { backgroundColor: colors.BACKGROUND }]}>
      {rows.length ? (
        <FlashList
          data={data}
          keyExtractor={keyOf}
          renderItem={renderRow}
          maintainVisibleContentPosition={{ disabled: true }}
        />
      ) : (
        <StyledText type="sm" color={colors.MUTED_FOREGROUND} textAlign="center" style={styles.empty}>
          {emptyLabel}
        </StyledText>
      )}
    </View>
  )
}

/** The items of one tab, or of the whole count where there are no tabs. */
export const TabListBody = memo(Body) as typeof Body

const styles = StyleSheet.create({ list: { flex: 1 }, empty: { padding: SPACING[6] } })
