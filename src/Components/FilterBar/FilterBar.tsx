import type { SortOption } from '@/Components/filterSelection'

export interface FilterBarProps {
  /** Called with the chosen option's name, or with "" to clear the choice. */
  handleFilter: (name: string) => void
  filterQuery: string
  filterOptions: SortOption[]
}

export function FilterBar(_props: FilterBarProps) {
  return null
}
