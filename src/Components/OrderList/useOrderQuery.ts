import { useState } from 'react'

export interface OrderQuery {
  search: string
  /** the field to sort by; empty for the service's own order */
  sort: string
  /** 1 ascending, -1 descending */
  order: number
  /** empty for any */
  status: string
}

/** What the user has asked of a list of orders, or of an order's lines. */
export function useOrderQuery() {
  const [query, setQuery] = useState<OrderQuery>({ search: '', sort: '', order: 1, status: '' })
  const changeQuery = (change: Partial<OrderQuery>) => setQuery((before) => ({ ...before, ...change }))
  return [query, changeQuery] as const
}
