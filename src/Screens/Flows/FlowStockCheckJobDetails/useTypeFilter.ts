import { useMemo, useState } from 'react'
import type { HeaderAction } from '@/Components/AppHeader/AppHeader'
import type { FilterSelection } from '@/Components/filterSelection'
import type { Flow } from '@/constants'
import type { FieldFilter } from '@/database/aggregates'
import { useAppSelector } from '@/store'

/** The filter by the item field "type", where the flow offers it: its header action and its sheet. */
export function useTypeFilter({ settings }: Flow, onFilter?: (filter: FieldFilter) => void) {
  const fields = useAppSelector((state) => state.application.settings)
  const isOffered = !!settings?.shouldIncludeTypeField
  const filterOptions = useMemo(
    () => (fields ?? []).filter(({ name }) => isOffered && name === 'type'),
    [fields, isOffered],
  )
  const [selectedFilters, setSelectedFilters] = useState<FilterSelection>({})
  const [isVisible, setIsVisible] = useState(false)
  const action: HeaderAction = { icon: 'filter', onPress: () => setIsVisible(true), testID: 'stockcheck-filter' }
  return {
    actions: filterOptions.length ? [action] : [],
    sheet: {
      isVisible,
      filterOptions,
      selectedFilters,
      onRequestClose: () => setIsVisible(false),
      onSubmit(chosen: FilterSelection) {
        setSelectedFilters(chosen)
        // A type that is a text field is filtered by one value, a list by several.
        onFilter?.({ type: [chosen.type || []].flat().map(String) })
      },
    },
  }
}
