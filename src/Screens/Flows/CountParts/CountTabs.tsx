import type { MaterialTopTabBarProps } from '@react-navigation/material-top-tabs'
import type { ReactElement } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { CenteredCountTabBar } from '@/Components/CenteredCountTabBar/CenteredCountTabBar'
import { TopTab, TopTabs } from '@/Components/TopTabs/TopTabs'

interface CountTabsProps {
  tabs: { name: string; title: MessageDescriptor; count: number; body: ReactElement }[]
  /** begins the test ids of its buttons */
  testID: string
}

const renderTabBar = (props: MaterialTopTabBarProps) => <CenteredCountTabBar {...props} />
const tabOptions = { lazy: true }

/** The lists of a step or of a job, each with its count. "incomplete" shows first; the others are built when opened. */
export function CountTabs({ tabs, testID }: CountTabsProps) {
  const { formatMessage } = useIntl()
  return (
    <TopTabs tabBar={renderTabBar} initialRouteName="incomplete" screenOptions={tabOptions}>
      {tabs.map(({ name, title, count, body }) => (
        <TopTab
          key={name}
          name={name}
          options={{
            title: formatMessage(title),
            tabBarBadge: count as never, // our tab bar takes the number itself
            tabBarButtonTestID: `${testID}-tab-${name}`,
          }}
        >
          {() => body}
        </TopTab>
      ))}
    </TopTabs>
  )
}
