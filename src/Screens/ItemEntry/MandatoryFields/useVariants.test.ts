/*
 * Drives the hook through two refusals, one of the location lookup and one of the variants call,
 * with both API modules mocked. Each case expects the refusal's message as the failure and an end
 * to loading.
 */
import { renderHook, waitFor } from '@testing-library/react-native'
import { getLocationByName } from '@/api/inventory'
import { getItemVariantsAtLocation } from '@/api/items'
import { useVariants } from './useVariants'

jest.mock('@/api/inventory')
jest.mock('@/api/items')

test.each([
  ['the location', 'Try later', { data: [] }],
  ['its variants', { _id: 'l1', name: 'A1' }, { success: false, message: 'Try later' }],
])('a refused question for %s is told, and is neither an empty list nor a wait', async (_case, location, variants) => {
  jest.mocked(getLocationByName).mockResolvedValue(location as never)
  jest.mocked(getItemVariantsAtLocation).mockResolvedValue(variants as never)
  const { result } = renderHook(() => useVariants({ isSelectionMode: true, item: { _id: 'i1' }, locationName: 'A1' }))
  await waitFor(() => expect(result.current).toMatchObject({ failure: 'Try later', isLoading: false }))
  // Undefined differs from the empty array that loadVariants gives when the location is not found.
  expect(result.current.variants).toBeUndefined()
})
