import { searchProducts } from '@/api/items'
import { throwRefusal } from '@/api/throwRefusal'
import { usePagedList } from '@/Components/usePagedList'
import type { InventoryRecord } from '@/constants'

async function fetchPage(search: string, { offset }: { offset: number }) {
  const page = await searchProducts(search, undefined, undefined, offset)
  throwRefusal(page)
  return page
}

/** The items that a search text finds, without the one that looks for a parent. */
export function useParentSearch(child: InventoryRecord | undefined, search: string, options: Options) {
  const list = usePagedList<InventoryRecord, string>({ ...options, query: search, fetchPage })
  return { ...list, rows: list.rows.filter(({ _id, tag }) => _id !== child?._id && tag !== child?.tag) }
}

interface Options {
  isEnabled?: boolean
  waitMs?: number
}
