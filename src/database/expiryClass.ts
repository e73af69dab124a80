import type { WarningAlertConfig } from '@/constants'
import { DAY_MS, readCalendarDay } from '@/utils/formatGs1Dates'

export type ExpiryClass = 'critical' | 'warning'

/** Days before an expiry, for a tenant that has set none. */
enum WarningAlertDefaults {
  WARNING = 90,
  CRITICAL = 30,
}

export const getExpiryThresholds = (config?: WarningAlertConfig) => ({
  criticalDays: config?.expiryCriticalDay ?? WarningAlertDefaults.CRITICAL,
  warningDays: config?.expiryWarningDay ?? WarningAlertDefaults.WARNING,
})

/** What the tenant makes of goods that carry no expiry. */
export function getNoExpiryClass(config?: WarningAlertConfig): ExpiryClass | undefined {
  const type = config?.warningTypeForNoExpiryDate
  return type === 'critical' || type === 'warning' ? type : undefined
}

/** By the whole days left. Nothing has a class while the tenant's expiry alerts are off, nor has an unreadable date. */
export function getExpiryClass(
  expiry: unknown,
  config: WarningAlertConfig | undefined,
  now = Date.now(),
): ExpiryClass | undefined {
  if (!config?.expiryAlertEnabled) return undefined
  if (!expiry) return getNoExpiryClass(config)
  const isInstant = typeof expiry === 'string' && expiry.includes('T')
  const time = isInstant ? Date.parse(expiry) : (readCalendarDay(expiry)?.getTime() ?? Number.NaN)
  const daysLeft = Math.trunc((time - now) / DAY_MS)
  const { criticalDays, warningDays } = getExpiryThresholds(config)
  if (daysLeft <= criticalDays) return 'critical'
  return daysLeft <= warningDays ? 'warning' : undefined
}
