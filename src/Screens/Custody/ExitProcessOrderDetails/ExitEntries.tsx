/*
 * Lists the entries of an exit order as rows that can report an item lost. `memo` and the stable
 * `drawEntry` spare the rows a new drawing as long as the props stay the same, and one
 * `openRowRef` is shared by the rows.
 */
import { memo, useCallback, useRef } from 'react'
import { useIntl } from 'react-intl'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { Results } from '@/Components/Results/Results'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import type { ExitEntry } from './exitOrder'
import { messages } from './messages'
import { OrderItem } from './OrderItem'

interface ExitEntriesProps {
  rows: ExitEntry[]
  isLoading: boolean
  hasFailed: boolean
  reload: () => void
  /** Keep it the same function, or every row is drawn again. */
  onLostPress?: (entry: ExitEntry) => void
}

export const ExitEntries = memo(function ExitEntries({ rows, isLoading, onLostPress, ...load }: ExitEntriesProps) {
  const { formatMessage } = useIntl()
  // A ref keeps its identity between renders, so `drawEntry` can leave it out of its dependencies.
  const openRowRef: OpenRowRef = useRef(null)
  const drawEntry = useCallback(
    ({ item }: { item: ExitEntry }) => <OrderItem item={item} onLostPress={onLostPress} openRowRef={openRowRef} />,
    [onLostPress],
  )
  // While a load runs, an empty list says nothing, because "no results" would come too early.
  const emptyText = isLoading ? '' : formatMessage(messages.noResults)
  return (
    <Results
      items={rows}
      resultItem={drawEntry}
      handleReload={load.reload}
      hasFailed={load.hasFailed}
      isReloading={false} // the busy layer stands for the list's own marks
      isLoading={false}
      empty={<OrderDetailsParts.NoResultsText>{emptyText}</OrderDetailsParts.NoResultsText>}
    />
  )
})
