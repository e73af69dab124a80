import type { FilterField, FilterSelection, SortOption } from '@/Components/filterSelection'
import type { QueryType } from '@/Components/Results/QueryTypes'

export interface QueryBarProps {
  onSearchSubmit: (text: string) => void
  /** Told the open panel, or null, after every change. */
  mirrorOpenQuery?: (panel: QueryType | null) => void
  handleSubmitSort: (name: string) => void
  sortQuery: string
  sortOptions: SortOption[]
  withFilter?: boolean
  filterQuery?: string
  filterOptions?: SortOption[]
  handleSubmitFilter?: (name: string) => void
  /** When given, the Filter button opens a sheet over these fields. */
  filterFields?: FilterField[]
  selectedFilters?: FilterSelection
  onFilterChange?: (selection: FilterSelection) => void
  hasActiveFilters?: boolean
  whiteBackground?: boolean
  onToggleBulkUnits?: () => void
  isBulkUnitActive?: boolean
  /** Hardware scans become searches. */
  enableSensorSearch?: boolean
}

export function QueryBar(_props: QueryBarProps) {
  return null
}
