import type { FilterField, FilterSelection } from '@/Components/filterSelection'

export interface FiltersModalProps {
  isVisible: boolean
  onRequestClose: () => void
  filterOptions: FilterField[]
  selectedFilters?: FilterSelection
  onSubmit: (selection: FilterSelection) => void
}

/** The filter sheet of the token-themed screens. */
export function FiltersModal(_props: FiltersModalProps) {
  return null
}
