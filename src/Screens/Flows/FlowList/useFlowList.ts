/*
 * Holds the query of one flow's list and feeds it to `usePagedList`. The saved query is read from
 * the device first, and paging stays disabled until that read has ended, well or badly. After that
 * each change goes through `changeQuery`, which updates the state and writes to the device; typed
 * search text gets there after a pause.
 */
import { useEffect, useState } from 'react'
import { throwRefusal } from '@/api/throwRefusal'
import { usePagedList } from '@/Components/usePagedList'
import type { PagedContent } from '@/constants'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { keyValue } from '@/platform/keyValue'
import { takeAnswer } from '@/utils/takeAnswer'
import { useEvent } from '@/utils/useEvent'
import { DEFAULT_QUERY, type ListQuery, readSavedQuery } from './flowListQuery'

const SEARCH_PAUSE_MS = 300

/** The orders or jobs of one flow, page by page. The query is kept on the device, under the prefix and the flow's id. */
export function useFlowList<Row>(
  keyPrefix: string,
  flowId: string | undefined,
  fetchRows: (flowId: string, query: ListQuery) => Promise<PagedContent<Row>>,
) {
  const storageKey = `${keyPrefix}${flowId}`
  // Kept with the key it was read for: after a switch to another flow the old query no longer
  // matches and the default stands in until the new one is read.
  const [held, setHeld] = useState<{ storageKey: string; query: ListQuery }>()
  const [searchText, setSearchText] = useState('')
  const isRestored = held?.storageKey === storageKey
  const query = isRestored ? held.query : DEFAULT_QUERY

  useEffect(() => {
    const hold = (saved: ListQuery) => setHeld({ storageKey, query: saved })
    return takeAnswer(keyValue.getItem(storageKey).then(readSavedQuery), hold, (error) => {
      console.log('Error loading saved filters:', error)
      hold(DEFAULT_QUERY)
    })
  }, [storageKey])

  // Merges into the current query, so a caller passes just what differs: `{ sort: 'status' }`
  // leaves filters and search alone. A failed write is logged and the change still holds on
  // screen.
  const changeQuery = useEvent((change: Partial<ListQuery>) => {
    const changed = { ...query, ...change }
    setHeld({ storageKey, query: changed })
    keyValue.setItem(storageKey, JSON.stringify(changed)).catch((error) => console.log('Error saving filters:', error))
  })

  // Each keystroke clears the timer before, so a word typed quickly leads to one query.
  useEffect(() => {
    if (!isRestored || searchText === query.search) return
    const timer = setTimeout(() => changeQuery({ search: searchText }), SEARCH_PAUSE_MS)
    return () => clearTimeout(timer)
  }, [isRestored, searchText, query.search, changeQuery])

  const list = usePagedList<Row, ListQuery>({
    query,
    isEnabled: isRestored && !!flowId,
    isActive: useIsScreenActive(),
    fetchPage: async (asked, { offset }) => {
      const answer = await fetchRows(flowId ?? '', { ...asked, offset })
      throwRefusal(answer)
      return answer
    },
  })
  // Covers the time before the first page is asked for, while the saved query is still being read.
  // Without it the list would say "nothing there" before anything was loaded.
  const isAboutToLoad = !!flowId && list.total === undefined && !list.hasFailed

  return { ...list, isLoading: list.isLoading || isAboutToLoad, query, changeQuery, searchText, setSearchText }
}

export type FlowListState<Row> = ReturnType<typeof useFlowList<Row>>
