import { FlashList } from '@shopify/flash-list'
import { act, screen } from '@testing-library/react-native'
import { getStockCheckByTenantId } from '@/api/stockCheck'
import type { StockCheck } from '@/constants'
import { renderScreen } from '@/testing/renderScreen'
import { StockChecks } from './StockChecks'

jest.mock('@/api/stockCheck')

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
