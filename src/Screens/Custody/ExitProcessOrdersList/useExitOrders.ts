import { useEffect, useMemo, useState } from 'react'
import { exitProcessGetOrders } from '@/api/orders'
import { useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { type PagedList, usePagedList } from '@/Components/usePagedList'
import { type CustomerOrder, ProcessName } from '@/constants'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { keyValue } from '@/platform/keyValue'
import { DEFAULT_FILTER, readSavedFilter, type StatusFilter } from './statusFilter'

const FILTER_KEY = 'exitProcessFilters'

const KINDS: Partial<Record<string, string>> = {
  [ProcessName.PropertyPicklist]: 'property',
  [ProcessName.WristBandPicklist]: 'wristband',
  [ProcessName.DepatureProcess]: 'exit',
}

/** The service lists other transfers among the departures. */
const keepListed = (orders: CustomerOrder[], processName: string) =>
  processName === ProcessName.DepatureProcess ? orders.filter(({ orderCode }) => orderCode?.endsWith('-Exit')) : orders

/** The one filter of all three processes, kept on the device; undefined until it has been read. */
function useSavedFilter() {
  const [filter, setFilter] = useState<StatusFilter>()
  useEffect(function initializeFilters() {
    void keyValue
      .getItem(FILTER_KEY)
      .then(readSavedFilter)
      .catch((error) => {
        console.log('Error loading saved filters:', error)
        return DEFAULT_FILTER
      })
      .then((saved) => setFilter((chosenMeanwhile) => chosenMeanwhile ?? saved))
  }, [])
  function saveFilters(changed: StatusFilter) {
    setFilter(changed)
    keyValue.setItem(FILTER_KEY, JSON.stringify(changed)).catch((error) => console.log('Error saving filters:', error))
  }
  return [filter, saveFilters] as const
}

/** The orders of one process, page by page. They are loaded anew each time the screen comes to the front. */
export function useExitOrders(processName: string) {
  const [query, changeQuery] = useOrderQuery()
  const [filter, saveFilters] = useSavedFilter()
  const asked = { ...query, filter, kind: KINDS[processName] ?? '' }
  const pages: PagedList<CustomerOrder> = usePagedList({
    query: asked,
    fetchPage: ({ search, sort, order, filter, kind }, { offset }) =>
      exitProcessGetOrders(offset, search, sort, order, filter, kind),
    isEnabled: !!filter,
    isActive: useIsScreenActive(),
    onLoaded: ({ data }) => {
      // A page that adds no row moves no end into view, so nothing else would ask for the next.
      if (!keepListed(data ?? [], processName).length) pages.loadMore()
    },
    onFailed: (error, cause) => cause !== 'more' && tellLoadFailure(error, rows),
  })
  const rows: CustomerOrder[] = useMemo(() => keepListed(pages.rows, processName), [pages.rows, processName])
  const isAboutToLoad = pages.total === undefined && !pages.hasFailed

  return {
    list: { ...pages, rows, isLoading: pages.isLoading || isAboutToLoad },
    query,
    changeQuery,
    filter: filter ?? DEFAULT_FILTER,
    saveFilters,
  }
}
