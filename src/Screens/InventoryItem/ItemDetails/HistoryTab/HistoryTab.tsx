/*
 * Lists the history of an item page by page, with a search field, a sort toggle and a total. The
 * sort order, the serial number filter and the refresh nonce go into useHistory, which does the
 * loading. The search stays on this side and filters the rows already there. Failures and the
 * empty state share the notice at the foot of the list.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { memo, useMemo, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { getFailureText } from '@/api/getFailureText'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { Icon } from '@/Components/Icon/Icon'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useActionName } from '@/Components/useActionName'
import { useColors, useStyles } from '@/Components/useColors'
import type { HistoryEntry, InventoryRecord } from '@/constants'
import { ListNotice } from '../../ListParts/ListNotice'
import { createListStyles, ListTotal, RowSeparator } from '../../ListParts/ListParts'
import { keyOfEntry, useHistory } from '../../useHistory'
import { formatTimestamp, iconForEntry, searchEntries } from './entryDisplay'
import { messages } from './messages'

interface HistoryTabProps {
  item?: InventoryRecord
  /** goes up with every comment that the service accepted */
  refreshNonce: number
  initialFilters?: { serialNumber: string }
}

/** What happened to an item, newest first. The search narrows the entries that are loaded. */
export function HistoryTab({ item, refreshNonce, initialFilters }: HistoryTabProps) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  const colors = useColors()
  const styles = useStyles(createListStyles)
  // Null while the first spinner stands in for the list, hence the optional call when scrolling.
  const rows = useRef<FlashListRef<HistoryEntry>>(null)
  const [search, setSearch] = useState('')
  const [isAscending, setIsAscending] = useState(false)
  // The onFailed callback reads list, which is assigned only when this call returns. That works as
  // long as the callback runs later, not during the call itself.
  const list = useHistory(
    { itemId: item?._id, sort: '_id', order: isAscending ? 1 : -1, filters: initialFilters, refreshNonce },
    {
      onLoaded: (_page, cause) => {
        // Another order or filter gives a different list, so it starts from the top. Loading more
        // keeps the place the user has scrolled to.
        if (cause === 'query') rows.current?.scrollToOffset({ offset: 0, animated: false })
      },
      // The rows would pass for the answer to what was asked last.
      onFailed: (_error, cause) => {
        // A failed next page leaves the rows before it valid, so they stay.
        if (cause !== 'more') list.setRows(() => [])
      },
    },
  )
  // Derived from the rows rather than stored, so pages that arrive during a search are filtered as
  // well.
  const entries = useMemo(() => searchEntries(list.rows, search), [list.rows, search])
  // False without a failure, which lets the footer fall through to the empty text.
  const failure = list.hasFailed && getFailureText(list.error, messages.loadFailed)

  // The spinner replaces the list only while no total is known; later loads keep the list in
  // place. The total ignores the search: with 40 entries on the service and 3 matches it still
  // reads 40. It reads 0 once the rows are emptied after a failure, even if an earlier total is
  // still held.
  return (
    <View style={styles.fill}>
      <View style={styles.toolbar}>
        <AppSearchInput
          value={search}
          onChangeText={setSearch}
          placeholder={formatMessage(messages.searchPlaceholder)}
          testID="history-search"
        />
        <AppIconButton
          icon={isAscending ? 'arrow-up-a-z' : 'arrow-down-a-z'}
          accessibilityLabel={nameAction(isAscending ? 'ascending' : 'descending')}
          onPress={() => setIsAscending(!isAscending)}
        />
      </View>
      <View style={styles.fill} testID="history-list">
        {list.isLoading && list.total === undefined ? (
          <ActivityIndicator size="large" color={colors.PRIMARY} style={styles.fill} />
        ) : (
          <FlashList
            ref={rows}
            data={entries}
            tabIndex={0}
            keyExtractor={keyOfEntry}
            renderItem={renderItem}
            ItemSeparatorComponent={RowSeparator}
            maintainVisibleContentPosition={{ disabled: true }}
            // An empty list is always at its end: a failed load would be tried without rest.
            onEndReached={list.hasFailed && !entries.length ? undefined : list.loadMore}
            onEndReachedThreshold={0.4}
            refreshControl={<RefreshControl refreshing={list.isReloading} onRefresh={list.reload} />}
            ListFooterComponent={
              <ListNotice
                isLoading={list.isLoading && !list.isReloading}
                text={failure || (!entries.length && formatMessage(messages.empty))}
              />
            }
          />
        )}
      </View>
      <ListTotal text={formatMessage(messages.total, { total: (list.rows.length && list.total) || 0 })} />
    </View>
  )
}

/**
 * Kept outside the component so that the list gets the same function on every render.
 */
const renderItem = ({ item }: { item: HistoryEntry }) => <HistoryRow entry={item} />

/**
 * Memoised on the entry, so typing in the search does not redraw the rows that stay.
 */
const HistoryRow = memo(function HistoryRow({ entry }: { entry: HistoryEntry }) {
  // The circle behind the icon appends 1A to PRIMARY as its alpha, 26 of 255 or about 10%. This
  // needs PRIMARY to be a six-digit hex colour.
  const colors = useColors()
  const styles = useStyles(createListStyles)
  // An entry without a user, or with an empty one, reads like '— • 5 March 2024 at 14:03:09'.
  const heading = `${entry.user || '—'} • ${formatTimestamp(entry.time)}`
  return (
    <View style={styles.row} testID="history-row">
      <View style={[avatar, { backgroundColor: `${colors.PRIMARY}1A` }]}>
        <Icon name={iconForEntry(entry)} size={20} color={colors.PRIMARY} />
      </View>
      <View style={styles.fill}>
        <StyledText variant="MEDIUM" type="sm" color={colors.MUTED_FOREGROUND}>
          {heading}
        </StyledText>
        <StyledText type="sm" color={colors.MUTED_FOREGROUND}>
          {entry.message}
        </StyledText>
      </View>
    </View>
  )
})

/**
 * The radius is half the side, which makes the square a circle.
 */
const { avatar } = StyleSheet.create({
  avatar: { width: 32, height: 32, alignItems: 'center', justifyContent: 'center', borderRadius: 16 },
})
