/*
 * Turns a search text, filters and a sort into one query and hands it to `usePagedList`, which
 * supplies the rows. All three lie in one state, together with the wait before the next request,
 * and are changed through `ask`. `onFiltersChange` hears of the selection on a timer of its own,
 * with the search text folded back in as `serialNumber`.
 */
import { useEffect, useState } from 'react'
import { getInventoryVariants } from '@/api/items'
import { type FilterSelection, getActiveFilters } from '@/Components/filterSelection'
import { usePagedList } from '@/Components/usePagedList'
import type { Variant } from '@/constants'
import { useEvent } from '@/utils/useEvent'

export const DEFAULT_SORT = { sort: 'updatedAt', order: -1 } as const
const TYPING_REST_MS = 300
const REPORT_REST_MS = 400

/** The serial number is the search field's; the other filters are the sheet's. */
const splitSelection = ({ serialNumber, ...filters }: FilterSelection = {}) => ({
  search: typeof serialNumber === 'string' ? serialNumber : '',
  filters,
})

/**
 * A blank text adds no `serialNumber`: ' ' leaves { batchNumber: 'B7' } as it is, while ' SN2 '
 * adds 'SN2'.
 */
const withSearch = (filters: FilterSelection, search: string) =>
  search.trim() ? { ...filters, serialNumber: search.trim() } : filters

const fetchPage = (query: Parameters<typeof getInventoryVariants>[0], { offset }: { offset: number }) =>
  getInventoryVariants({ ...query, extraParams: { offset } })

interface Options {
  inventoryId?: string
  initialFilters?: FilterSelection
  onFiltersChange?: (filters: FilterSelection) => void
  /** the rows answer another question than before */
  onNewRows: () => void
}

/** The active variants of an item, page by page, as searched, filtered and sorted. */
export function useVariantList({ inventoryId = '', initialFilters, onFiltersChange, onNewRows }: Options) {
  const [asked, setAsked] = useState({
    ...splitSelection(initialFilters),
    ...(DEFAULT_SORT as { sort: string; order: number }),
    waitMs: 0,
  })
  const [isPulled, setIsPulled] = useState(false)
  const { search, filters, sort, order, waitMs } = asked
  // `waitMs` falls back to 0 before the change is applied, so only typing, which brings its own
  // 300, waits. A sort chosen right after typing asks at once, with the new text.
  const ask = (change: Partial<typeof asked>) => setAsked((before) => ({ ...before, waitMs: 0, ...change }))

  const query = {
    inventoryId,
    sort,
    order,
    filters: { variantStatus: 'active', ...withSearch(getActiveFilters(filters), search) },
  }
  const list = usePagedList<Variant, typeof query>({
    query,
    fetchPage,
    waitMs,
    isEnabled: !!inventoryId,
    // A further page, cause 'more', continues the same answer and so does not count as new rows.
    onLoaded: (_page, cause) => {
      setIsPulled(false)
      if (cause !== 'more') onNewRows()
    },
    onFailed: (_error, cause) => {
      setIsPulled(false)
      // The rows would pass for the answer to what was asked last.
      if (cause !== 'more') list.setRows(() => [])
    },
  })

  const report = useEvent((selection: FilterSelection) => onFiltersChange?.(selection))
  // New text or filters restart the 400 ms; a sort keeps both references and reports nothing. The
  // selection of the first render is reported too, if it stands that long.
  useEffect(() => {
    const timer = setTimeout(() => report(withSearch(filters, search)), REPORT_REST_MS)
    return () => clearTimeout(timer)
  }, [filters, search, report])

  // The keys below the spread replace the list's own. Without rows `total` is 0, whatever count
  // the list still holds after a failure.
  return {
    ...list,
    ...{ search, filters, sort, order },
    total: (list.rows.length && list.total) || 0,
    isFirstLoad: list.isLoading && list.total === undefined && !list.hasFailed,
    isRefreshing: isPulled && list.isReloading,
    // `isPulled` tells this reload from the others, and both handlers above clear it, so the sign
    // of refreshing ends on failure too.
    refresh: () => {
      setIsPulled(true)
      list.reload()
    },
    setSearch: (text: string) => ask({ search: text, waitMs: TYPING_REST_MS }),
    // Replaces both halves: a selection without a serial number also empties the search field.
    applyFilters: (selection: FilterSelection) => ask(splitSelection(selection)),
    applySort: (sort: string, order: number) => ask({ sort, order }),
  }
}

export type VariantList = ReturnType<typeof useVariantList>
