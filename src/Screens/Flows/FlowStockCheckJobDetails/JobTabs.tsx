import { memo, useRef } from 'react'
import { useIntl } from 'react-intl'
import { CenteredCountTabBar } from '@/Components/CenteredCountTabBar/CenteredCountTabBar'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import { TopTab, TopTabs } from '@/Components/TopTabs/TopTabs'
import type { StockCheckAggregates, StockCheckListRow } from '@/database/aggregates'
import { messages } from './messages'
import { TabListBody } from './TabListBody'

export const TABS = [
  { name: 'incomplete', type: 'incomplete', title: messages.incompleteTab },
  { name: 'complete', type: 'complete', title: messages.completedTab },
  { name: 'extras', type: 'extra', title: messages.extrasTab },
] as const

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
  return (
    <TopTabs tabBar={(props) => <CenteredCountTabBar {...props} />} screenOptions={{ lazy: true }}>
      {TABS.map(({ name, type, title }) => (
        <TopTab
          key={name}
          name={name}
          options={{
            title: formatMessage(title),
            tabBarBadge: sumQty(aggregates[type]) as never, // our tab bar takes the number itself
            tabBarButtonTestID: `stockcheck-tab-${name}`,
          }}
        >
          {() => (
            <TabListBody
              rows={aggregates[type]}
              sectionType={name}
              emptyLabel={isLoaded ? formatMessage(messages.emptySection) : undefined}
              onPress={onPress}
              onDelete={type === 'incomplete' ? undefined : onDelete}
              openSwipeRef={openSwipeRef}
            />
          )}
        </TopTab>
      ))}
    </TopTabs>
  )
})
