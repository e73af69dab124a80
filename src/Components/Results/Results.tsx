import type { ReactNode } from 'react'
import type { QueryType } from './QueryTypes'

export interface ResultsProps<Row extends { _id: string }> {
  items: Row[]
  /** Draws a row. Keep it the same function from draw to draw, so that only changed rows are drawn again. */
  resultItem: (row: { item: Row; index: number }) => ReactNode
  handleLoadMore?: () => void
  handleReload: () => void
  isReloading: boolean
  isLoading: boolean
  /** The latest load failed: says so, and offers to try again. */
  hasFailed?: boolean
  /** The open panel of the query bar, or null. */
  mirroredQuery: QueryType | null
  /** Above the rows, outside the scrolling part. */
  children?: ReactNode
  /** Below the list. */
  footer?: ReactNode
}

export function Results<Row extends { _id: string }>(_props: ResultsProps<Row>) {
  return null
}
