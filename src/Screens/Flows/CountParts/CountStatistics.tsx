import { type MessageDescriptor, useIntl } from 'react-intl'
import type { ExpiryClass } from '@/database/expiryClass'
import { ScanStatsBar, type StatTile } from '../ScanStatsBar/ScanStatsBar'

interface CountStatisticsProps {
  texts: Record<'statCompleted' | 'statCritical' | 'statWarning', MessageDescriptor>
  percent: number
  /** the units that are about to expire */
  alerts: Record<ExpiryClass, number>
  filter: Partial<Record<ExpiryClass, boolean>>
  /** without it the expiry tiles only show */
  onToggle?: (name: ExpiryClass) => void
  /** begins the test ids of its tiles */
  testID: string
}

/** How far an order's step or a job has come, and the two tiles that filter its lists by expiry. */
export function CountStatistics({ texts, percent, alerts, filter, onToggle, testID }: CountStatisticsProps) {
  const { formatMessage } = useIntl()
  const expiryTile = (name: ExpiryClass) => ({
    value: alerts[name],
    active: filter[name],
    onPress: onToggle && (() => onToggle(name)),
    testID: `${testID}-stat-${name}`,
  })
  const tiles: StatTile[] = [
    {
      icon: 'circle-check',
      label: formatMessage(texts.statCompleted),
      value: `${percent}%`,
      fillPct: percent,
      testID: `${testID}-stat-completed`,
    },
    { icon: 'octagon-alert', label: formatMessage(texts.statCritical), tone: 'danger', ...expiryTile('critical') },
    { icon: 'triangle-alert', label: formatMessage(texts.statWarning), tone: 'warning', ...expiryTile('warning') },
  ]
  return <ScanStatsBar tiles={tiles} compact />
}
