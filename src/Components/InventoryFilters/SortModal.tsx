import type { SortOption } from '@/Components/filterSelection'

export interface SortModalProps {
  isVisible: boolean
  onRequestClose: () => void
  onSubmit: (sort: string, order: 1 | -1) => void
  sortOptions: SortOption[]
  sortQuery: string
  orderQuery: number
  defaultSort?: string
  defaultOrder?: 1 | -1
}

/** The sort sheet of the token-themed screens. */
export function SortModal(_props: SortModalProps) {
  return null
}
