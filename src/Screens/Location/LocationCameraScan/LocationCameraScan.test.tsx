import { act, screen } from '@testing-library/react-native'
import { GenericError } from '@/api/errors'
import { getLocationList } from '@/api/inventory'
import { alert } from '@/platform/alert'
import type { LocationStepParams } from '@/scanning/locationStep'
import { renderScreen } from '@/testing/renderScreen'
import { LocationCameraScan } from './LocationCameraScan'

jest.mock('@/platform/alert')
jest.mock('@/api/inventory', () => ({ getLocationList: jest.fn() }))
/**
 * Jest lifts jest.mock above the other code and lets a factory use outside variables whose names
 * begin with `mock`, so this prefix has to stay.
 */
let mockReport: (scan: { data: string }) => void
jest.mock('@/Components/BarcodeCamera/BarcodeCamera', () => ({
  BarcodeCamera: ({ onBarCodeRead }: { onBarCodeRead: typeof mockReport }) => {
    // Stored at each render, so scan calls the handler of the latest one.
    mockReport = onBarCodeRead
    return null
  },
}))
const scan = (data: string) => act(async () => void mockReport({ data }))

const open = (params: Partial<LocationStepParams>) =>
  renderScreen(<LocationCameraScan {...({} as any)} />, {
    name: 'LocationCameraScan',
    params: { title: 'Goods in', isLocation: true, ...params },
    state: { application: { data: { scanSettings: { enabled: true, locationPattern: '^[A-C]' } } as never } },
  })

test('a refused code is told; the first good one goes on, once', async () => {
  const onLocationConfirm = jest.fn()
  const { getRoute } = open({ name: 'goods-in', isBatch: true, onLocationConfirm })
  expect(screen.getByLabelText('Goods in (1/3)')).toBeOnTheScreen()
  await scan('X1')
  expect(screen.getByText('Invalid Location Code')).toBeOnTheScreen()
  // A1 fits the pattern ^[A-C], X1 above does not. The second A1 is dropped because the screen
  // stays closed to reads once a code is accepted.
  await scan('A1')
  await scan('A1')
  expect(onLocationConfirm.mock.calls).toEqual([[{ id: '', name: 'A1' }]])
  expect(getRoute()?.name).toBe('BatchScan')
})

test('a source that does not exist leads back to the step; one that could not be looked up does not', async () => {
  const onLocationNotFound = jest.fn()
  const { getRoute } = open({ name: 'move-a-to-b', isBatch: true, onLocationNotFound })
  jest.mocked(getLocationList).mockRejectedValueOnce(new GenericError(503, 'Down'))
  await scan('a1')
  // One alert for two reads: the screen takes no new code until the button of the first alert is
  // pressed below.
  await scan('a1') // still in view
  expect(jest.mocked(alert).mock.calls.map(([, text]) => text)).toEqual(['Down'])
  await act(async () => jest.mocked(alert).mock.lastCall?.[2]?.[0]?.onPress?.())
  // The list holds A1 but a1 was read, and that counts as not found: upper and lower case differ.
  jest.mocked(getLocationList).mockResolvedValueOnce([{ _id: 'a', name: 'A1' }])
  await scan('a1')
  expect(onLocationNotFound).toHaveBeenCalledWith(true)
  expect(getRoute()?.name).toBe('Home')
})
