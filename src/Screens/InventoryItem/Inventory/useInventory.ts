import { useEffect, useMemo, useRef, useState } from 'react'
import { getProducts, type ListQuery } from '@/api/items'
import { type FilterSelection, getActiveFilters } from '@/Components/filterSelection'
import { useSensorSearch } from '@/Components/QueryBar/useSensorSearch'
import { toastFailure } from '@/Components/toastFailure'
import { usePagedList } from '@/Components/usePagedList'
import type { Gs1Fields, InventoryRecord, PagedData } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { chooseValue } from '@/scanning/chooseValue'
import { decodeBarcode, decodeGs1 } from '@/scanning/codes/decodeBarcode'
import { useAppSelector } from '@/store'
import { useEvent } from '@/utils/useEvent'
import { getDefaultFilters, getOpening } from './listRules'
import { messages } from './messages'

const REST_MS = 350

/** `scanCount` makes a repeated scan of the same code a new question. */
type Query = ListQuery & { scanCount: number }

const fetchPage = ({ scanCount: _, ...query }: Query, { offset, signal }: { offset: number; signal: AbortSignal }) =>
  getProducts({ offset, ...query }, signal)

function useSummaryFields() {
  const settings = useAppSelector((state) => state.application.settings)
  return useMemo(() => {
    const fields = (settings ?? []).filter(({ aggregate, showInSummary }) => !aggregate && showInSummary)
    return {
      filterFields: fields.filter(({ filterable }) => filterable),
      sortFields: fields.filter(({ sortable }) => sortable),
    }
  }, [settings])
}

/** The tenant's items as searched, scanned, filtered and sorted. A search with a single hit opens it. */
export function useInventory(deletedItemId: string | undefined, onNewRows: () => void) {
  const isActive = useIsScreenActive()
  const { filterFields, sortFields } = useSummaryFields()
  const [search, setSearch] = useState('')
  const [sorting, setSorting] = useState({ sort: '', order: 1 })
  const [chosenFilters, setFilters] = useState<FilterSelection>()
  const [scanCount, setScanCount] = useState(0)
  const scanFields = useRef<Gs1Fields>(undefined)
  const filters = useMemo(() => chosenFilters ?? getDefaultFilters(filterFields), [chosenFilters, filterFields])

  const openItem = useEvent((item: InventoryRecord, scanned?: Gs1Fields) =>
    navigateTo('ItemDetails', { item, ...getOpening(filters, scanned) }),
  )

  const list = usePagedList<InventoryRecord, Query, PagedData<InventoryRecord>>({
    query: { search, ...sorting, filters: JSON.stringify(getActiveFilters(filters)), scanCount },
    fetchPage,
    waitMs: REST_MS,
    isActive,
    onLoaded: ({ data }, cause) => {
      if (cause !== 'query') return
      onNewRows()
      // The user may have opened another item while the answer was on its way.
      if (!isActive || !search || data?.length !== 1) return
      openItem(data[0]!, scanFields.current)
      scanFields.current = undefined
    },
    onFailed: (error) => toastFailure(error, messages.somethingWentWrong),
  })

  const { setRows } = list
  useEffect(() => {
    if (deletedItemId) setRows((rows) => rows.filter(({ _id }) => _id !== deletedItemId))
  }, [deletedItemId, setRows])

  function searchScanned(text: string, fields?: Gs1Fields) {
    scanFields.current = fields
    setSearch(text)
    setScanCount((count) => count + 1)
  }
  async function searchRead(ids: string) {
    // With neighbours in reach the reader finds several items, and the service looks for one text.
    const id = await chooseValue([...new Set(ids.split(','))].join(','))
    if (id) searchScanned(id)
  }
  useSensorSearch(
    // The trigger is also pulled for a barcode, and then reads no tag.
    (ids) => ids && void searchRead(ids),
    true,
    (code) => searchScanned(decodeBarcode(code).code, decodeGs1(code).gs1Fields),
  )

  return { list, openItem, search, setSearch, filterFields, filters, setFilters, sortFields, sorting, setSorting }
}
