import type { SortOption } from '@/Components/filterSelection'

export interface SortModalProps {
  isVisible: boolean
  onRequestClose: () => void
  /** Called with the chosen option's name, or with "" to clear the sort. */
  handleSort: (name: string) => void
  sortQuery: string
  sortOptions: SortOption[]
}

export function SortModal(_props: SortModalProps) {
  return null
}
