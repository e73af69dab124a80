/*
 * Checks that a failed recording is kept quiet only between sessions whose end gave up the work.
 */
import { beginSession, clearSession } from '@/api/session'
import { alert } from '@/platform/alert'
import { tellRecordFailure } from './lookups'

jest.mock('@/platform/alert')

test.each([
  ['by itself', false, 1],
  ['by a "Logout" that was asked about', true, 0],
])('what the end of the session cuts off: when that comes %s', async (_case, givesUpWork, alerts) => {
  jest.mocked(alert).mockClear()
  await clearSession(givesUpWork)
  tellRecordFailure(new Error('Your session has ended.'))
  expect(alert).toHaveBeenCalledTimes(alerts)
  // In a new session failures are told again, whichever way the last one ended, so each case gains
  // exactly one alert.
  beginSession()
  tellRecordFailure(new Error('Bag is sealed'))
  expect(alert).toHaveBeenCalledTimes(alerts + 1)
})
