/*
 * Shows the inventory as a list that can be searched, filtered and sorted. useInventory owns the
 * query and the loaded rows; this component keeps which sheet is open and a ref to the list.
 * Search text, filters and sorting go to the hook's setters, and the matching rows come back in
 * `list`. The hook calls back to scroll to the top when a new query has been answered, and a
 * pressed row goes to its openItem, which navigates to the details.
 */
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { useCallback, useEffect, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { hasActiveFilters } from '@/Components/filterSelection'
import { FiltersModal } from '@/Components/InventoryFilters/FiltersModal'
import { SortModal } from '@/Components/InventoryFilters/SortModal'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { usePhotoSource } from '@/Components/StoredImage/usePhotoSource'
import { useStyles } from '@/Components/useColors'
import type { InventoryRecord } from '@/constants'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ListNotice } from '../ListParts/ListNotice'
import { createListStyles, ListTotal, RowSeparator } from '../ListParts/ListParts'
import { InventoryListItem } from './InventoryListItem'
import { messages } from './messages'
import { useInventory } from './useInventory'

/** All of the tenant's items, to find one and open it. */
export function Inventory({ navigation, route }: ScreenProps<{ deletedItemId: string }>) {
  const { formatMessage } = useIntl()
  const styles = useStyles(createListStyles)
  const rows = useRef<FlashListRef<InventoryRecord>>(null)
  // The answer to a new query brings other rows, so the old scroll position means nothing and the
  // list jumps to offset 0. The callback reads the ref when it is called, not when it is created,
  // since the list is mounted only later.
  const { list, openItem, filters, sorting, ...inventory } = useInventory(route.params?.deletedItemId, () =>
    rows.current?.scrollToOffset({ offset: 0, animated: false }),
  )
  // One state for both sheets keeps them from being open together; undefined means that both are
  // closed.
  const [sheet, setSheet] = useState<'filter' | 'sort'>()
  // Keeps its identity, so the blur listener below is not removed and added again on each render.
  const closeSheet = useCallback(() => setSheet(undefined), [])
  // Sheets lie over every screen, also over the item that a scan has just opened.
  useEffect(() => navigation.addListener('blur', closeSheet), [navigation, closeSheet])

  // Spread into the row as separate props, so the memoised row compares the single values and not
  // the object around them.
  const photoSource = usePhotoSource()
  // A new renderItem makes FlashList render its rows again, so it changes only with the two things
  // that the rows depend on.
  const renderItem = useCallback(
    ({ item }: { item: InventoryRecord }) => <InventoryListItem item={item} onPress={openItem} {...photoSource} />,
    [openItem, photoSource],
  )
  // Decides whether reaching the end may load more, and whether the footer has a text. With 0 rows
  // the footer says somethingWentWrong after a failure and empty after a good answer, but nothing
  // while a load is running.
  const isEmpty = !list.rows.length

  return (
    <ScreenContainer>
      <AppHeader
        onBackPress={navigation.goBack}
        title={formatMessage(messages.title)}
        showNetworkStatus
        actions={[{ icon: 'menu', testID: 'inventory-menu', onPress: openDrawer }]}
      />
      <View style={styles.toolbar}>
        <AppSearchInput
          value={inventory.search}
          onChangeText={inventory.setSearch}
          placeholder={formatMessage(messages.searchPlaceholder)}
          testID="inventory-search"
        />
        <AppIconButton icon="filter" active={hasActiveFilters(filters)} onPress={() => setSheet('filter')} />
        <AppIconButton
          icon={sorting.order === 1 ? 'arrow-down-a-z' : 'arrow-up-a-z'}
          active={!!sorting.sort}
          onPress={() => setSheet('sort')}
        />
      </View>
      <View style={styles.fill} testID="inventory-list">
        <FlashList
          ref={rows}
          data={list.rows}
          keyExtractor={keyOf}
          renderItem={renderItem}
          ItemSeparatorComponent={RowSeparator}
          drawDistance={500}
          maintainVisibleContentPosition={{ disabled: true }}
          keyboardShouldPersistTaps="handled"
          // An empty list is always at its end: a failed load would be tried without rest.
          onEndReached={isEmpty ? undefined : list.loadMore}
          onEndReachedThreshold={0.5}
          refreshControl={<RefreshControl refreshing={list.isReloading} onRefresh={list.reload} />}
          ListFooterComponent={
            <ListNotice
              isLoading={list.isLoading && !list.isReloading}
              icon="package-search"
              text={
                isEmpty &&
                !list.isLoading &&
                formatMessage(list.hasFailed ? messages.somethingWentWrong : messages.empty)
              }
            />
          }
        />
      </View>
      <ListTotal text={formatMessage(messages.summary, { items: list.total ?? 0 })} />
      <FiltersModal
        isVisible={sheet === 'filter'}
        onRequestClose={closeSheet}
        filterOptions={inventory.filterFields}
        selectedFilters={filters}
        onSubmit={inventory.setFilters}
      />
      <SortModal
        isVisible={sheet === 'sort'}
        onRequestClose={closeSheet}
        sortOptions={inventory.sortFields}
        sortQuery={sorting.sort}
        orderQuery={sorting.order}
        onSubmit={(sort, order) => inventory.setSorting({ sort, order })}
      />
    </ScreenContainer>
  )
}

/**
 * Stands outside the component so that FlashList gets the same function on each render. It may
 * follow its use because it is read only when the component renders, after the module has run. The
 * _id is also what useInventory compares to take out a deleted item.
 */
const keyOf = ({ _id }: InventoryRecord) => _id
