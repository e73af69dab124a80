/*
 * Runs filterLog over a small fixed log and compares the ids that remain. The cases try search,
 * method and outcome alone, then all three together.
 */
import type { LoggedRequest } from '@/platform/http/types'
import { filterLog } from './filterLog'

/**
 * Fills in the fields that the filter cases don't vary; outcome supplies a status or an error.
 */
const request = (id: number, method: string, url: string, outcome: Partial<LoggedRequest>): LoggedRequest => ({
  id,
  startedAt: 0,
  method,
  url,
  requestHeaders: {},
  ...outcome,
})
/**
 * Ids fall from 4 to 1, so the expected lists also show that the order is kept.
 */
const log = [
  request(4, 'POST', 'https://host/inventory/product/in', { error: 'Failed' }),
  request(3, 'GET', 'https://host/inventory/labels', { status: 200 }),
  request(2, 'GET', 'https://host/user/user/me', { status: 401 }),
  request(1, 'POST', 'https://host/user/auth/login', { status: 200 }),
]

// ' LABELS ' finds entry 3 despite spaces and capitals. In the combined case 'user' matches 2 and
// 1, but 1 is a POST with status 200.
test.each([
  [{ search: ' LABELS ' }, [3]],
  [{ search: '', method: 'GET' }, [3, 2]],
  [{ search: '', outcome: '2' }, [3, 1]],
  [{ search: 'user', method: 'GET', outcome: '4' }, [2]],
  [{ search: '', outcome: 'failed' }, [4]],
])('the log under %j', (filter, ids) => {
  expect(filterLog(log, filter).map(({ id }) => id)).toEqual(ids)
})
