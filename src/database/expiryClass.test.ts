/*
 * Checks the class an expiry gets, measured from a fixed moment and with the default thresholds
 * unless a case sets its own.
 */
import type { WarningAlertConfig } from '@/constants'
import { getExpiryClass } from './expiryClass'

const now = Date.parse('2026-03-01T12:00:00Z')
/**
 * The result contains a 'T' and so is read as an instant: 30.5 days truncate to 30 and stay
 * critical, while 31 is a warning.
 */
const inDays = (days: number) => new Date(now + days * 86_400_000).toISOString()

test.each<[string, unknown, WarningAlertConfig, string | undefined]>([
  ['past', inDays(-400), {}, 'critical'],
  ['30 days and a half ahead', inDays(30.5), {}, 'critical'],
  ['31 days ahead', inDays(31), {}, 'warning'],
  ['90 days ahead', inDays(90), {}, 'warning'],
  ['91 days ahead', inDays(91), {}, undefined],
  ['tomorrow, with no critical days', inDays(1), { expiryCriticalDay: 0 }, 'warning'],
  ['as a barcode carries it', '260310', {}, 'critical'],
  ['unreadable', 'soon', { warningTypeForNoExpiryDate: 'critical' }, undefined],
  ['missing', undefined, { warningTypeForNoExpiryDate: 'warning' }, 'warning'],
  ['missing, and that is fine', null, { warningTypeForNoExpiryDate: 'none' }, undefined],
  ['past, with alerts off', inDays(-1), { expiryAlertEnabled: false }, undefined],
])('an expiry that is %s', (_case, expiry, config, expected) => {
  // Alerts are switched on before the spread, so a case can still turn them off.
  expect(getExpiryClass(expiry, { expiryAlertEnabled: true, ...config }, now)).toBe(expected)
})
