import { tellLoadFailure } from '@/Components/tellLoadFailure'
import { type PagedList, type PagedResponse, usePagedList } from '@/Components/usePagedList'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { useOrderQuery } from './useOrderQuery'

/**
 * The query and the rows of an `OrderList`, loaded anew each time the screen comes to the front. `scope` is what else
 * the rows depend on.
 */
export function useOrderPages<Row>(
  getPage: (offset: number, search: string, sort: string, order: number, status: string) => Promise<PagedResponse<Row>>,
  scope?: string,
) {
  const [query, changeQuery] = useOrderQuery()
  const list: PagedList<Row> = usePagedList({
    query: { ...query, scope },
    fetchPage: ({ search, sort, order, status }, { offset }) => getPage(offset, search, sort, order, status),
    isActive: useIsScreenActive(),
    onFailed: (error, cause) => cause !== 'more' && tellLoadFailure(error, list.rows),
  })
  /** The date that the cards show. */
  const dateField: 'createdAt' | 'updatedAt' = query.sort === 'updatedAt' ? 'updatedAt' : 'createdAt'
  return { list, query, changeQuery, dateField }
}
