import { searchProducts } from '@/api/items'
import { type PagedListOptions, usePagedList } from '@/Components/usePagedList'
import type { InventoryRecord } from '@/constants'

type Options = Pick<PagedListOptions<InventoryRecord, string>, 'isEnabled' | 'waitMs' | 'onFailed'>

const fetchPage = (search: string, { offset }: { offset: number }) =>
  searchProducts(search, undefined, undefined, offset)

/** The items that a search text finds, without the one that looks for a parent. */
export function useParentSearch(child: InventoryRecord | undefined, search: string, options: Options) {
  const list = usePagedList<InventoryRecord, string>({ ...options, query: search, fetchPage })
  return { ...list, rows: list.rows.filter(({ _id, tag }) => _id !== child?._id && tag !== child?.tag) }
}
