/*
 * Checks the paging of the stock check list and the joining of one of them, with the service and
 * the alert mocked. Both tests repeat the user's action to prove that no needless call is made.
 */
import { FlashList } from '@shopify/flash-list'
import { act, screen } from '@testing-library/react-native'
import { ActivityIndicator } from 'react-native'
import { getStockCheckByTenantId, joinStockCheck } from '@/api/stockCheck'
import type { StockCheck } from '@/constants'
import { alert } from '@/platform/alert'
import { renderScreen } from '@/testing/renderScreen'
import { press, settle } from '@/testing/steps'
import { StockChecks } from './StockChecks'

jest.mock('@/api/stockCheck')
jest.mock('@/platform/alert')

// Nine are less than a page of ten, so the end is known. Ten fill it, so offset 10 is asked once
// and brings nothing; with fifteen it brings the last five.
test.each([
  [9, [0]],
  [10, [0, 10]],
  [15, [0, 10]],
])('the end of %d stock checks, reached again and again, asks for the offsets %j', async (length, offsets) => {
  const all = Array.from({ length }, (_, n) => ({ _id: `${n}`, name: `Check ${n}` }) as StockCheck)
  const load = jest.mocked(getStockCheckByTenantId).mockReset()
  load.mockImplementation(async ({ offset, limit }) => ({ data: all.slice(offset, offset + limit) }))
  renderScreen(<StockChecks />)
  await screen.findByText('Check 0')
  for (let turn = 0; turn < 3; turn++) await act(async () => screen.UNSAFE_getByType(FlashList).props.onEndReached?.())
  expect(load.mock.calls.map(([{ offset }]) => offset)).toEqual(offsets)
})

test('a join that takes its time shows that it is under way, and is sent once', async () => {
  jest.mocked(getStockCheckByTenantId).mockResolvedValue({ data: [{ _id: 'one', name: 'Check' } as StockCheck] })
  // Holds the join open, so the second tap falls while the first is still under way.
  let answer = () => {}
  const join = jest.mocked(joinStockCheck).mockImplementation(() => new Promise<void>((resolve) => (answer = resolve)))
  renderScreen(<StockChecks />)
  await screen.findByText('Check')
  for (let tap = 0; tap < 2; tap++) {
    await press(/Check/)
    // Presses the second button of the latest alert, which confirms the join; in the second turn
    // this must not send another.
    await settle(jest.mocked(alert).mock.lastCall?.[2]?.[1]?.onPress)
    expect(screen.UNSAFE_queryAllByType(ActivityIndicator)).toHaveLength(1)
  }
  await settle(() => answer())
  expect(screen.UNSAFE_queryAllByType(ActivityIndicator)).toHaveLength(0)
  expect(join).toHaveBeenCalledTimes(1)
})
