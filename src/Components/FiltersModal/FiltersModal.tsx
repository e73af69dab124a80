import type { FilterField, FilterSelection } from '@/Components/filterSelection'

export interface FiltersModalProps {
  isVisible: boolean
  onRequestClose: () => void
  filterOptions: FilterField[]
  onSubmit: (selection: FilterSelection) => void
  selectedFilters?: FilterSelection
}

/** The filter sheet of the named-palette screens. */
export function FiltersModal(_props: FiltersModalProps) {
  return null
}
