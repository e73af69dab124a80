/*
 * Drives the hook on fake timers with `getInventoryVariants` mocked, then checks what was asked,
 * what was reported and what is left to show. One pass covers the first load, three quick edits of
 * the search text and a sheet selection whose request fails. The steps share one hook and one log
 * of calls, so their order matters.
 */
import { act, renderHook } from '@testing-library/react-native'
import { getInventoryVariants } from '@/api/items'
import type { Variant } from '@/constants'
import { useVariantList } from './useVariantList'

jest.mock('@/api/items')
const asked = jest.mocked(getInventoryVariants)
/**
 * Async, so that the mocked replies settle inside `act` along with the timers.
 */
const wait = (ms: number) => act(() => jest.advanceTimersByTimeAsync(ms))

beforeEach(() => jest.useFakeTimers())
afterEach(() => jest.useRealTimers())

test('typing rests before it is sent, a sheet asks at once, and a failure leaves no old rows', async () => {
  asked.mockResolvedValue({ data: [{ _id: 'v1' } as Variant], metadata: { total: 1 } })
  const onFiltersChange = jest.fn()
  const initialFilters = { serialNumber: 'SN1', batchNumber: 'B7' }
  const { result } = renderHook(() =>
    useVariantList({ inventoryId: 'item', initialFilters, onFiltersChange, onNewRows: () => {} }),
  )
  await wait(0)
  // Each pause is 299 ms, one short of the 300 that sends a search, so 'SN' and 'S' are never
  // asked for.
  for (const text of ['SN', 'S', ' ']) {
    act(() => result.current.setSearch(text))
    await wait(299)
  }
  // 299 + 101 = 400 ms after the blank text, when the report is due as well as the request.
  await wait(101)
  expect(onFiltersChange.mock.calls).toEqual([[{ batchNumber: 'B7' }]])
  expect(result.current).toMatchObject({ rows: [{ _id: 'v1' }], total: 1 })

  asked.mockRejectedValue(new Error('down'))
  // The empty range and the empty list must not reach the query, which is expected to hold 'SN2'
  // alone.
  act(() => result.current.applyFilters({ serialNumber: 'SN2', weight: { from: '', to: '' }, condition: [] }))
  await wait(0)
  expect(result.current).toMatchObject({ rows: [], total: 0, hasFailed: true, search: 'SN2' })
  expect(asked.mock.calls.map(([{ filters }]) => filters)).toEqual([
    { variantStatus: 'active', ...initialFilters },
    { variantStatus: 'active', batchNumber: 'B7' },
    { variantStatus: 'active', serialNumber: 'SN2' },
  ])
})
