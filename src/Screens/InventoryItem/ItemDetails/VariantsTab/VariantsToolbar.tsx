/*
 * Puts a search field and the filter and sort buttons above the variant list. It holds only which
 * sheet is open: the search, filters and order are read from the list, and changes go back through
 * its setters. The fields offered in the sheets come from the caller's definitions.
 */
import { useMemo, useState } from 'react'
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AppIconButton } from '@/Components/AppIconButton/AppIconButton'
import { AppSearchInput } from '@/Components/AppSearchInput/AppSearchInput'
import { hasActiveFilters } from '@/Components/filterSelection'
import { FiltersModal } from '@/Components/InventoryFilters/FiltersModal'
import { SortModal } from '@/Components/InventoryFilters/SortModal'
import type { FieldDefinition } from '@/constants'
import { SPACING } from '@/theme'
import { variantsMessages as messages } from '../messages'
import { DEFAULT_SORT, type VariantList } from './useVariantList'

/** Search by serial number, and the sheets that filter and sort by the tenant's variant fields. */
export function VariantsToolbar({ list, fields }: { list: VariantList; fields: FieldDefinition[] }) {
  const { formatMessage } = useIntl()
  // One value for both sheets, so opening one cannot leave the other open.
  const [sheet, setSheet] = useState<'filter' | 'sort'>()
  // Memoised so that typing in the search does not hand the sheet a new array each time. A field
  // can be filterable, sortable, both or neither.
  const filterFields = useMemo(() => fields.filter(({ filterable }) => filterable), [fields])
  const sortFields = useMemo(() => fields.filter(({ sortable }) => sortable), [fields])
  const close = () => setSheet(undefined)
  // The filter sheet gets the search text as its serialNumber, laid over any value in the filters.
  // With 'A12' in the search field, the sheet opens with A12 as the serial number.
  return (
    <View style={styles.row}>
      <AppSearchInput
        value={list.search}
        onChangeText={list.setSearch}
        placeholder={formatMessage(messages.searchPlaceholder)}
        testID="variants-search"
      />
      <AppIconButton icon="filter" active={hasActiveFilters(list.filters)} onPress={() => setSheet('filter')} />
      <AppIconButton
        icon={list.order === 1 ? 'arrow-down-a-z' : 'arrow-up-a-z'}
        active
        onPress={() => setSheet('sort')}
      />
      <FiltersModal
        isVisible={sheet === 'filter'}
        onRequestClose={close}
        filterOptions={filterFields}
        selectedFilters={{ ...list.filters, serialNumber: list.search }}
        onSubmit={list.applyFilters}
      />
      <SortModal
        isVisible={sheet === 'sort'}
        onRequestClose={close}
        sortOptions={sortFields}
        sortQuery={list.sort}
        orderQuery={list.order}
        defaultSort={DEFAULT_SORT.sort}
        defaultOrder={DEFAULT_SORT.order}
        onSubmit={list.applySort}
      />
    </View>
  )
}

const styles = StyleSheet.create({ row: { flexDirection: 'row', gap: SPACING[2] } })
