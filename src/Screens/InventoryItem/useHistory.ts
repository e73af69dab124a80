import { fetchHistory } from '@/api/items'
import { type PagedListOptions, usePagedList } from '@/Components/usePagedList'
import type { HistoryEntry } from '@/constants'

const PAGE_LENGTH = 20

interface HistoryQuery {
  itemId?: string
  sort?: string
  order?: number
  filters?: object
  /** not sent: a change of it loads anew */
  refreshNonce?: number
}

type Handlers = Pick<PagedListOptions<HistoryEntry, HistoryQuery>, 'onLoaded' | 'onFailed'>

const fetchPage = ({ itemId = '', refreshNonce: _, ...query }: HistoryQuery, { offset }: { offset: number }) =>
  fetchHistory(itemId, { limit: PAGE_LENGTH, offset, ...query })

/** An item's history, page by page. Nothing is loaded without an `itemId`. */
export const useHistory = (query: HistoryQuery, handlers?: Handlers) =>
  usePagedList<HistoryEntry, HistoryQuery>({ ...handlers, query, fetchPage, isEnabled: !!query.itemId })

export const keyOfEntry = ({ time }: HistoryEntry, index: number) => `${time ?? ''}-${index}`
