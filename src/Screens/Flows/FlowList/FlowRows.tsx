/*
 * Draws the rows of a paged list with FlashList and lays a message over or under them when there
 * is something to say. Paging, loading and failure come in through `list`; the one state kept here
 * is whether the user pulled to refresh, which decides between the pull spinner and the footer
 * spinner. A failure stops paging on scroll and leaves the next attempt to the retry button.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { type ReactElement, useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { commonMessages } from '@/i18n'
import { SPACING } from '@/theme'
import type { FlowListState } from './useFlowList'

export interface FlowRowsProps<Row> {
  list: FlowListState<Row>
  renderRow: (row: Row, isLast: boolean) => ReactElement
  emptyText: string
}

/** The rows, or what stands in their place: a spinner, "nothing there", or "could not load". */
export function FlowRows<Row extends { _id: string }>({ list, renderRow, emptyText }: FlowRowsProps<Row>) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const { rows, query, isLoading, hasFailed, loadMore, reload } = list
  // True from a pull until its load ends. It keeps the footer spinner away while the pull spinner
  // turns, so one load does not show two.
  const [isPulled, setIsPulled] = useState(false)
  // Reset during render, not in an effect, so the pull spinner goes in the same pass that shows
  // the result. The flag lasts only while `isLoading` is true: `reload` has to raise that together
  // with it.
  if (isPulled && !isLoading) setIsPulled(false)
  const pull = () => {
    setIsPulled(true)
    reload()
  }

  const view = useRef<FlashListRef<Row>>(null)
  // biome-ignore lint/correctness/useExhaustiveDependencies: the answer to another query is read from its top
  useEffect(() => view.current?.scrollToOffset({ offset: 0, animated: false }), [query])

  // Picks the place of the message: centred over an empty list, or in a line below rows that are
  // already loaded, so that a failed later page does not hide them. The overlay is `box-none`,
  // which lets a pull reach the list beneath it.
  const isEmpty = !rows.length
  return (
    <View style={styles.frame}>
      <FlashList
        ref={view}
        data={rows}
        keyExtractor={(row) => row._id}
        renderItem={({ item, index }) => renderRow(item, index === rows.length - 1)}
        drawDistance={800}
        maintainVisibleContentPosition={{ disabled: true }}
        keyboardShouldPersistTaps="handled"
        onEndReached={hasFailed ? undefined : loadMore}
        onEndReachedThreshold={0.5}
        refreshControl={<RefreshControl refreshing={isPulled} onRefresh={pull} />}
        ListFooterComponent={
          isLoading && !isPulled ? <ActivityIndicator color={colors.PRIMARY} style={styles.spinner} /> : null
        }
      />
      {!isLoading && (hasFailed || isEmpty) && (
        <View pointerEvents="box-none" style={isEmpty ? styles.centred : styles.below}>
          <StyledText
            role={hasFailed ? 'alert' : undefined}
            type="sm"
            color={hasFailed ? colors.DESTRUCTIVE : colors.MUTED_FOREGROUND}
            textAlign="center"
          >
            {hasFailed ? formatMessage(commonMessages.somethingWentWrong) : emptyText}
          </StyledText>
          {hasFailed && <AppButton look="plain" label={formatMessage(commonMessages.retry)} onPress={loadMore} />}
        </View>
      )}
    </View>
  )
}

const styles = StyleSheet.create({
  frame: { flex: 1 },
  spinner: { padding: SPACING[4] },
  centred: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', padding: SPACING[4] },
  below: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', justifyContent: 'center' },
})
