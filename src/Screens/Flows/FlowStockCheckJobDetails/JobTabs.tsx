/*
 * Turns the aggregates of a job into three tabs and passes them to CountTabs, each with a title, a
 * count and a TabListBody. The three lists share one ref for the open swipe row. Presses and
 * deletions go straight back to the parent through its callbacks, so nothing is changed here.
 */
import { memo, useRef } from 'react'
import { useIntl } from 'react-intl'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import type { StockCheckAggregates, StockCheckListRow } from '@/database/aggregates'
import { CountTabs } from '../CountParts/CountTabs'
import { messages } from './messages'
import { TabListBody } from './TabListBody'

/**
 * The name labels the section and its test ids, while the type is the key into the aggregates, so
 * "extras" reads aggregates.extra.
 */
export const TABS = [
  { name: 'incomplete', type: 'incomplete', title: messages.incompleteTab },
  { name: 'complete', type: 'complete', title: messages.completedTab },
  { name: 'extras', type: 'extra', title: messages.extrasTab },
] as const

/**
 * Adds quantities, not rows: two rows of 3 and 4 give 7, and an empty list gives 0.
 */
const sumQty = (rows: StockCheckListRow[]) => rows.reduce((sum, row) => sum + row.totalQuantity, 0)

interface JobTabsProps {
  aggregates: StockCheckAggregates
  isLoaded: boolean
  onPress: (row: StockCheckListRow) => void
  onDelete: (row: StockCheckListRow) => void
}

export const JobTabs = memo(function JobTabs({ aggregates, isLoaded, onPress, onDelete }: JobTabsProps) {
  const { formatMessage } = useIntl()
  const openSwipeRef: OpenRowRef = useRef(null)
  // Incomplete rows get no onDelete, which also turns their swipe off.
  const tabs = TABS.map(({ name, type, title }) => ({
    name,
    title,
    count: sumQty(aggregates[type]),
    body: (
      <TabListBody
        rows={aggregates[type]}
        sectionType={name}
        emptyLabel={isLoaded ? formatMessage(messages.emptySection) : undefined}
        onPress={onPress}
        onDelete={type === 'incomplete' ? undefined : onDelete}
        openSwipeRef={openSwipeRef}
      />
    ),
  }))
  return <CountTabs tabs={tabs} testID="stockcheck" />
})
