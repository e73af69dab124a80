import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { memo, type ReactNode, useCallback, useEffect, useRef } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { commonMessages } from '@/i18n'
import { NamedColors, NamedFonts, scale } from '@/theme'
import { messages } from './messages'
import { type QueryType, QueryTypes } from './QueryTypes'

type DrawRow<Row> = (row: { item: Row; index: number }) => ReactNode

export interface ResultsProps<Row extends { _id: string }> {
  items: Row[]
  /**
   * Draws a row. Keep it the same function from draw to draw, so that only changed rows are drawn again. Rows are reused
   * while scrolling: a part with a state of its own, such as a swipe, needs the row's `_id` as its key.
   */
  resultItem: DrawRow<Row>
  handleLoadMore?: () => void
  /** Absent for rows that are not loaded here. */
  handleReload?: () => void
  isReloading: boolean
  isLoading: boolean
  /** The latest load failed: says so, and offers to try again. */
  hasFailed?: boolean
  /** What the rows answer. When it changes, the list goes back to its top. */
  query?: unknown
  /** The open panel of the query bar, or null. */
  mirroredQuery?: QueryType | null
  /** Fills the list's place while it has no rows, unless a load runs or has failed. */
  empty?: ReactNode
  /** Off for a list that `handleReload` only tries again. */
  canPullToReload?: boolean
  /** Above the rows, outside the scrolling part. */
  children?: ReactNode
  /** Floats over the list's foot, as the help button does. The last row can be scrolled clear of it. */
  footer?: ReactNode
}

/** The paged list of the older screens. The rows and their loading are the screen's: see `usePagedList`. */
export function Results<Row extends { _id: string }>({
  items,
  resultItem,
  handleLoadMore,
  handleReload,
  isReloading,
  isLoading,
  hasFailed = false,
  query,
  mirroredQuery,
  empty,
  canPullToReload = true,
  children,
  footer,
}: ResultsProps<Row>) {
  const { formatMessage } = useIntl()
  const isLocked = mirroredQuery === QueryTypes.SORT || mirroredQuery === QueryTypes.FILTER
  const view = useRef<FlashListRef<Row>>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer to another query is read from its top
  useEffect(() => view.current?.scrollToOffset({ offset: 0, animated: false }), [query])
  const renderItem = useCallback(
    ({ item, index }: { item: Row; index: number }) => (
      <ResultRow item={item} index={index} draw={resultItem as DrawRow<unknown>} />
    ),
    [resultItem],
  )
  const failure = (
    <View style={styles.failure}>
      <Text style={styles.text}>{formatMessage(commonMessages.somethingWentWrong)}</Text>
      <Pressable
        onPress={items.length ? (handleLoadMore ?? handleReload) : handleReload}
        role="button"
        style={styles.retry}
      >
        <Text style={styles.retryText}>{formatMessage(commonMessages.retry)}</Text>
      </Pressable>
    </View>
  )
  return (
    <View style={styles.container} pointerEvents={isLocked ? 'none' : 'auto'}>
      {children}
      <View style={styles.list}>
        <FlashList
          ref={view}
          data={items}
          tabIndex={0} // the keyboard can scroll it even when no row can be pressed
          keyExtractor={keyOf}
          renderItem={renderItem}
          // Less than this leaves blank strips when a slow device scrolls fast.
          drawDistance={1600}
          maintainVisibleContentPosition={{ disabled: true }}
          onEndReached={handleLoadMore}
          onEndReachedThreshold={0.5}
          refreshControl={
            canPullToReload ? <RefreshControl refreshing={isReloading} onRefresh={handleReload} /> : undefined
          }
          ListEmptyComponent={
            isLoading ? null : hasFailed ? (
              failure
            ) : empty ? null : (
              <Text style={[styles.text, styles.empty]}>{formatMessage(messages.noDataToShow)}</Text>
            )
          }
          ListFooterComponent={
            <View style={[styles.footer, !!footer && styles.clearOfButton]}>
              {isLoading && !isReloading && <ActivityIndicator size="small" color={NamedColors.Blue_1} />}
              {hasFailed && !isLoading && items.length > 0 && failure}
            </View>
          }
        />
        {!!empty && !items.length && !isLoading && !hasFailed && <View style={styles.emptyPlace}>{empty}</View>}
      </View>
      {footer}
    </View>
  )
}

const keyOf = ({ _id }: { _id: string }) => _id

const ResultRow = memo(function ResultRow({
  item,
  index,
  draw,
}: {
  item: unknown
  index: number
  draw: DrawRow<unknown>
}) {
  return draw({ item, index })
})

const styles = StyleSheet.create({
  container: { flex: 1, backgroundColor: NamedColors.LightGray },
  list: { flex: 1, backgroundColor: NamedColors.white },
  footer: { minHeight: scale(20), backgroundColor: NamedColors.white },
  clearOfButton: { minHeight: 72 },
  text: { fontFamily: NamedFonts.regular, fontSize: scale(16), color: NamedColors.Nav, textAlign: 'center' },
  empty: { marginTop: scale(20) },
  // Touches pass through, so that the empty list can still be pulled.
  emptyPlace: { ...StyleSheet.absoluteFill, justifyContent: 'center', padding: scale(14), pointerEvents: 'none' },
  failure: { alignItems: 'center', marginTop: scale(20) },
  retry: { minHeight: 44, minWidth: 88, alignItems: 'center', justifyContent: 'center' },
  retryText: { fontFamily: NamedFonts.bold, fontSize: scale(16), color: NamedColors.Blue_1 },
})
