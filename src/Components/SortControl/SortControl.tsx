import type { MessageDescriptor } from 'react-intl'
import type { SortOption } from '@/Components/filterSelection'

export interface SortControlProps {
  /** `by` takes the argument `sortBy`. */
  messages: { field: MessageDescriptor; by: MessageDescriptor; metric: MessageDescriptor }
  sortQuery: string
  sortOptions: SortOption[]
  /** 1 ascending, -1 descending. */
  orderQuery: number
  handleLeftHeaderPress: () => void
  handleRightHeaderPress: () => void
  handleToggleSortOrder: () => void
}

export function SortControl(_props: SortControlProps) {
  return null
}
