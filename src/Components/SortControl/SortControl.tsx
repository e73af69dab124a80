/*
 * Draws a row of two pressable headings, with a button for the sort direction between them while a
 * sort is set. It keeps no state: the sort and its order come in as props and each press goes out
 * through a handler, so the row changes only when the caller passes new values.
 */
import { type MessageDescriptor, useIntl } from 'react-intl'
import { Pressable, StyleSheet, Text, View } from 'react-native'
import type { SortOption } from '@/Components/filterSelection'
import { OrderButton } from '@/Components/OrderLines/OrderButton'
import { NamedColors, NamedFonts, scale } from '@/theme'

interface SortControlProps {
  /** `by` takes the argument `sortBy`. */
  messages: { field: MessageDescriptor; by: MessageDescriptor; metric: MessageDescriptor }
  /**
   * Name of the chosen option; an empty one means unsorted and hides the order button.
   */
  sortQuery: string
  sortOptions: SortOption[]
  /** 1 ascending, -1 descending. */
  orderQuery: number
  handleLeftHeaderPress: () => void
  handleRightHeaderPress: () => void
  handleToggleSortOrder: () => void
}

/** The column header above the rows of the order lists. */
export function SortControl({
  messages,
  sortQuery,
  sortOptions,
  orderQuery,
  handleLeftHeaderPress,
  handleRightHeaderPress,
  handleToggleSortOrder,
}: SortControlProps) {
  const { formatMessage } = useIntl()
  // With an option named `qty` and labelled Quantity, the query `qty` puts Quantity into the left
  // heading. Without a match this is undefined and the heading shows its field alone.
  const sortBy = sortQuery ? sortOptions.find(({ name }) => name === sortQuery)?.label : undefined
  return (
    <View style={styles.row}>
      <Pressable onPress={handleLeftHeaderPress} role="button" style={styles.left}>
        <Text numberOfLines={1} style={styles.text}>
          {formatMessage(messages.field).toUpperCase()} {sortBy && formatMessage(messages.by, { sortBy })}
        </Text>
      </Pressable>
      {!!sortQuery && <OrderButton isFlipped={orderQuery === -1} onPress={handleToggleSortOrder} />}
      <Pressable onPress={handleRightHeaderPress} role="button" style={styles.right}>
        <Text numberOfLines={1} style={styles.text}>
          {formatMessage(messages.metric).toUpperCase()}
        </Text>
      </Pressable>
    </View>
  )
}

/**
 * The row stays at least 44 high even where `scale(40)` gives less, and a long left heading
 * shrinks to one cut line.
 */
const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'stretch',
    minHeight: Math.max(scale(40), 44),
    paddingHorizontal: scale(14),
    backgroundColor: NamedColors.LightGray,
  },
  left: { flexShrink: 1, justifyContent: 'center' },
  right: { flexGrow: 1, alignItems: 'flex-end', justifyContent: 'center', marginLeft: scale(14) },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(14), color: NamedColors.Gray },
})
