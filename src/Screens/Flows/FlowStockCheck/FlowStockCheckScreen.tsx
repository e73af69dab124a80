import { useEffect, useRef } from 'react'
import { type IntlShape, useIntl } from 'react-intl'
import { getFlowStockCheckJobs } from '@/api/flows'
import type { FilterField, SortOption } from '@/Components/filterSelection'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import type { Flow } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { useAppSelector } from '@/store'
import { FlowList } from '../FlowList/FlowList'
import { useFlowList } from '../FlowList/useFlowList'
import { CreateStock } from './CreateStock'
import { JobRow } from './JobRow'
import { countQueuedEnds } from './jobRules'
import { messages } from './messages'
import { useJobActions } from './useJobActions'

/** The jobs of one stock-check flow. */
export function FlowStockCheckScreen({ navigation, route }: ScreenProps<{ flow: Flow }>) {
  const intl = useIntl()
  const flow = route.params?.flow
  const list = useFlowList('flowStockCheckFilters-', flow?._id, getFlowStockCheckJobs)
  const { isBusy, canComplete, openJob, askToEnd } = useJobActions(flow, list.reload)
  const openRowRef: OpenRowRef = useRef(null)

  // The list has mostly been loaded before a completion reaches the service.
  const queuedEnds = useAppSelector((state) => countQueuedEnds(state.backgroundSync.data, flow?._id))
  const endsBefore = useRef(queuedEnds)
  const { reload } = list
  useEffect(() => {
    if (queuedEnds < endsBefore.current) reload()
    endsBefore.current = queuedEnds
  }, [queuedEnds, reload])

  return (
    <FlowList
      flow={flow}
      list={list}
      renderRow={(job, isLast) => (
        <JobRow {...{ job, isLast, canComplete, openRowRef }} onOpen={openJob} onEnd={askToEnd} />
      )}
      texts={messages}
      filterOptions={getFilterOptions(intl)}
      sortOptions={getSortOptions(intl)}
      CreateForm={CreateStock}
      isBusy={isBusy}
      onBackPress={() => navigation.goBack()}
      testID="flow-stockcheck"
    />
  )
}

const getFilterOptions = ({ formatMessage }: IntlShape): FilterField[] => [
  {
    name: 'status',
    label: formatMessage(messages.filterStatus),
    type: 'select',
    options: [
      { value: 'pending', label: formatMessage(messages.filterPending) },
      { value: 'processing', label: formatMessage(messages.filterProcessing) },
      { value: 'completed', label: formatMessage(messages.filterCompleted) },
    ],
  },
]

const getSortOptions = ({ formatMessage }: IntlShape): SortOption[] => [
  { name: 'stockCheckName', label: formatMessage(messages.sortName) },
  { name: 'status', label: formatMessage(messages.sortStatus) },
  { name: 'createdAt', label: formatMessage(messages.sortCreated) },
  { name: 'updatedAt', label: formatMessage(messages.sortUpdated) },
]
