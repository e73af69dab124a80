import type { PagedContent, PagedData } from '@/constants'

/** The three forms in which the services answer a list. */
export type PagedAnswer<Row> = PagedData<Row> | PagedContent<Row> | { data: Row[]; metaData: { total: number } }

/** Why a page was loaded: the query changed (or the list opened), the user asked anew, or the end came near. */
export type LoadCause = 'query' | 'reload' | 'more'

export interface PagedListOptions<Row, Query, Answer extends PagedAnswer<Row> = PagedAnswer<Row>> {
  /** What the rows depend on: plain data, compared by value. A change loads the first page. */
  query: Query
  fetchPage: (query: Query, page: { offset: number; signal: AbortSignal }) => Promise<Answer>
  /** Names a row; its `_id` unless given. A row that a later page repeats is shown once. */
  keyOf?: (row: Row) => string
  /** How long a changed query rests before it is sent, for texts that are being typed. */
  waitMs?: number
  /** Nothing is loaded while this is false. */
  isEnabled?: boolean
  /** The screen's focus. The first page is loaded anew each time it comes back. */
  isActive?: boolean
  onLoaded?: (answer: Answer, cause: LoadCause) => void
  onFailed?: (error: unknown, cause: LoadCause) => void
}

export interface PagedList<Row> {
  rows: Row[]
  /** All matching rows, as the service counts them; undefined before its first answer. */
  total: number | undefined
  isLoading: boolean
  /** The first page is being loaded: the refresh mark. */
  isReloading: boolean
  /** The latest load failed: tells "could not load" from "nothing there". */
  hasFailed: boolean
  /** For the end of the list: does nothing while a load runs or when every row is there. */
  loadMore: () => void
  reload: () => void
  /** For rows that the user changed or deleted. */
  setRows: (update: (rows: Row[]) => Row[]) => void
}

export function usePagedList<Row, Query, Answer extends PagedAnswer<Row> = PagedAnswer<Row>>(
  _options: PagedListOptions<Row, Query, Answer>,
): PagedList<Row> {
  return {
    rows: [],
    total: undefined,
    isLoading: false,
    isReloading: false,
    hasFailed: false,
    loadMore: () => {},
    reload: () => {},
    setRows: () => {},
  }
}
