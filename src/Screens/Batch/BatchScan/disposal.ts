import type { WarningAlertConfig } from '@/constants'
import { getDaysUntil } from '@/utils/formatGs1Dates'
import type { ScanEntry } from './scanEntry'

export type WarningLevel = 'warning' | 'critical'

/** Goods may be disposed of from this date on. A date that names no day is none. */
const getDaysLeft = ({ variantData }: ScanEntry) => getDaysUntil(variantData?.disposalDate)

export const lacksDisposalDate = (entry: ScanEntry) => !!entry.variantData && getDaysLeft(entry) === undefined

/** How wrong it would be to take the unit out for disposal now. */
export function getDisposalWarning(entry: ScanEntry, config?: WarningAlertConfig): WarningLevel | undefined {
  if (!config?.disposalAlertEnabled || entry.notFound || !entry.variantData) return undefined
  const daysLeft = getDaysLeft(entry)
  if (daysLeft === undefined) return 'critical'
  if (daysLeft < 0) return undefined
  const { disposalCriticalDay = 0 } = config
  return disposalCriticalDay > 0 && daysLeft > disposalCriticalDay ? 'critical' : 'warning'
}

export function getDisposalWarningMessage(entry: ScanEntry) {
  if (!entry.variantData) return undefined
  const daysLeft = getDaysLeft(entry)
  if (daysLeft === undefined) return 'No disposal date set'
  if (daysLeft < 0) return undefined
  return `Not yet reached for disposal (${daysLeft} ${daysLeft === 1 ? 'day' : 'days'} left)`
}
