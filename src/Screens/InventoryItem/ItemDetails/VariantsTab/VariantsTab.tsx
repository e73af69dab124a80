/*
 * Lists an item's variants with search, filters, sorting and a selection that the footer buttons
 * act on. Loading and query state live in useVariantList; the toolbar, the rows and the list's end
 * all work from the list it returns. The selection is an id held here, from which the variant is
 * looked up in the loaded rows. A separate hook reloads the list after a variant has been created
 * on another screen.
 */
import { useFocusEffect } from '@react-navigation/native'
import { FlashList, type FlashListRef } from '@shopify/flash-list'
import { memo, useCallback, useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActivityIndicator, StyleSheet, View } from 'react-native'
import { getFailureText } from '@/api/getFailureText'
import { AppButton } from '@/Components/AppButton/AppButton'
import type { FilterSelection } from '@/Components/filterSelection'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { ScanFooterButtons } from '@/Components/ScanFooterButtons/ScanFooterButtons'
import { StockCheckLocateVariantModal } from '@/Components/StockCheckLocateVariantModal/StockCheckLocateVariantModal'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors } from '@/Components/useColors'
import { hasTag } from '@/Components/VariantCard/variantFields'
import { selectVariantFields } from '@/Components/VariantItem/selectVariantFields'
import { VariantItem, type VariantItemProps } from '@/Components/VariantItem/VariantItem'
import type { InventoryRecord, Variant } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { useAppSelector } from '@/store'
import { SPACING } from '@/theme'
import { ListNotice } from '../../ListParts/ListNotice'
import { selectCanWriteInventory } from '../../selectCanWriteInventory'
import { variantsMessages as messages } from '../messages'
import { useVariantList, type VariantList } from './useVariantList'
import { VariantPrintModal } from './VariantPrintModal'
import { VariantsToolbar } from './VariantsToolbar'

/**
 * The filters and their callback are handed straight to useVariantList.
 */
interface VariantsTabProps {
  item?: InventoryRecord
  initialFilters?: FilterSelection
  onFiltersChange?: (filters: FilterSelection) => void
}

/** An item's active variants. One can be selected, to print its label or to locate its tag. */
export function VariantsTab({ item, ...filtering }: VariantsTabProps) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const fields = useAppSelector(selectVariantFields)
  // The selector stays on the left of the && because it is a hook. Behind the asset check it would
  // be skipped for assets, and React needs the same hooks on every render.
  const canCreate = useAppSelector(selectCanWriteInventory) && !item?.isAsset
  const rows = useRef<FlashListRef<Variant>>(null)
  const list = useVariantList({
    ...filtering,
    inventoryId: item?._id,
    // The ref is empty while the first spinner stands in for the list, so the scroll is then
    // skipped.
    onNewRows: () => rows.current?.scrollToOffset({ offset: 0, animated: false }),
  })
  // Holds the id, not the variant, so that after a reload the lookup finds the fresh object.
  const [selectedId, setSelectedId] = useState<string>()
  // One value for both sheets, so they cannot be open together.
  const [sheet, setSheet] = useState<'print' | 'locate'>()
  // Undefined without a selection, and also when the selected row is not among those loaded.
  const variant = list.rows.find(({ _id }) => _id === selectedId)
  const closeSheet = () => setSheet(undefined)

  // Pressing the selected row again clears it: 'a' then 'a' gives none, 'a' then 'b' gives 'b'.
  // Working from the previous value needs no dependencies, so the function stays the same and the
  // memoised rows can skip redrawing.
  const toggle = useCallback((id: string) => setSelectedId((before) => (before === id ? undefined : id)), [])
  // A new selection makes a new function, which tells the list to render its rows again. Thanks to
  // the memo on the row, those whose selected flag has not changed are skipped.
  const renderItem = useCallback(
    ({ item: row }: { item: Variant }) => (
      <VariantRow variant={row} fields={fields} selected={row._id === selectedId} onToggle={toggle} />
    ),
    [fields, selectedId, toggle],
  )

  const openCreation = useCreation(item, list.reload)

  // The spinner covers the first load only. Later loads show in the pull-to-refresh control or at
  // the list's end, so the rows stay in view.
  return (
    <View style={styles.fill}>
      <View style={styles.top}>
        <VariantsToolbar list={list} fields={fields} />
        <AppButton
          look="outline"
          icon="square-plus"
          label={formatMessage(messages.create)}
          disabled={!canCreate}
          onPress={openCreation}
        />
      </View>
      <View style={styles.fill} testID="variants-list">
        {list.isFirstLoad ? (
          <ActivityIndicator size="large" color={colors.PRIMARY} style={styles.fill} />
        ) : (
          <FlashList
            ref={rows}
            data={list.rows}
            keyExtractor={keyOf}
            renderItem={renderItem}
            drawDistance={800}
            maintainVisibleContentPosition={{ disabled: true }}
            keyboardShouldPersistTaps="handled"
            // An empty list is always at its end: a failed load would be tried without rest.
            onEndReached={list.rows.length ? list.loadMore : undefined}
            onEndReachedThreshold={0.4}
            refreshControl={<RefreshControl refreshing={list.isRefreshing} onRefresh={list.refresh} />}
            ListFooterComponent={<ListEnd list={list} />}
          />
        )}
      </View>
      <View style={[styles.bar, { borderTopColor: colors.BORDER }]}>
        <ScanFooterButtons
          outlineButton={{
            icon: 'printer',
            label: formatMessage(messages.print),
            disabled: !selectedId,
            onPress: () => setSheet('print'),
          }}
          solidButton={{
            icon: 'search',
            label: formatMessage(messages.start),
            disabled: !variant || !hasTag(variant),
            // Locating works by tag, so this button needs a loaded variant that has one.
            onPress: () => setSheet('locate'),
          }}
        />
        <StyledText type="xs" textAlign="center" color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.total, { total: list.total })}
        </StyledText>
      </View>
      <VariantPrintModal isVisible={sheet === 'print'} onRequestClose={closeSheet} item={item} variant={variant} />
      <StockCheckLocateVariantModal
        isVisible={sheet === 'locate'}
        onRequestClose={closeSheet}
        itemDetails={{ item, variant }}
      />
    </View>
  )
}

/** Opens the creation screen; what is created there is loaded once the user is back. */
function useCreation(inventoryItem: InventoryRecord | undefined, reload: () => void) {
  // One mutable object for the life of the component. Changing it causes no render, and the focus
  // effect and onCreated see the same values.
  const state = useRef({ isInFront: false, hasCreated: false }).current
  useFocusEffect(
    useCallback(() => {
      // Runs on every return to the screen and reloads only if a creation was noted while it was
      // away. The note is then cleared, so one creation does not reload on each later visit.
      if (state.hasCreated) reload()
      state.hasCreated = false
      state.isInFront = true
      return () => {
        // Runs on leaving the screen, and also before the effect runs again for a new reload
        // function.
        state.isInFront = false
      }
    }, [reload, state]),
  )
  // Covers both orders of events. If the answer comes first, it is noted and the next focus
  // reloads. If the user is back first, the list reloads here, as no further focus would trigger
  // it.
  function onCreated() {
    // The user may be back before the service has answered.
    if (state.isInFront) reload()
    else state.hasCreated = true
  }
  // An item without an id opens nothing, since the new variant would have no item to belong to.
  return () => {
    if (inventoryItem?._id) navigateTo('CreateVariantScreen', { inventoryItem, onCreated })
  }
}

/**
 * A row without an id is keyed by its position.
 */
const keyOf = ({ _id }: Variant, index: number) => _id ?? String(index)

/**
 * Takes onToggle with an id rather than a ready-made press handler, so that all rows share one
 * function and the memo holds.
 */
const VariantRow = memo(function VariantRow({
  onToggle,
  ...card
}: VariantItemProps & { onToggle: (id: string) => void }) {
  return (
    <View style={styles.row}>
      <VariantItem {...card} onPress={() => onToggle(card.variant._id)} />
    </View>
  )
})

/**
 * A failure takes precedence over the empty text, as an empty list after a failed load does not
 * mean there are no variants. The loading sign is left out during a refresh, which has its own
 * spinner.
 */
function ListEnd({ list }: { list: VariantList }) {
  const { formatMessage } = useIntl()
  const failure = list.hasFailed && getFailureText(list.error, messages.loadFailed)
  const text = failure || (!list.rows.length && formatMessage(messages.empty))
  return <ListNotice isLoading={list.isLoading && !list.isRefreshing} text={text} />
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  top: { padding: SPACING[4], paddingTop: SPACING[3], paddingBottom: SPACING[1], gap: SPACING[3] },
  // The room above a card holds the mark of the selected one.
  row: { paddingHorizontal: SPACING[4], paddingTop: SPACING[3] },
  bar: { paddingHorizontal: SPACING[4], paddingVertical: SPACING[3], gap: SPACING[2], borderTopWidth: 1 },
})
