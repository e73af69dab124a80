import { fireEvent, screen } from '@testing-library/react-native'
import { addFlowOrderItem, fetchFlowOrderDetails } from '@/api/flows'
import { getExitWarning } from '@/dialogs'
import { renderScreen } from '@/testing/renderScreen'
import { scan, settle } from '@/testing/steps'
import { FlowScanScreen } from './FlowScanScreen'

jest.mock('@/api/flows')

const Screen = FlowScanScreen as unknown as () => null

beforeEach(() => jest.resetAllMocks())

test('"Logout" asks while a scan waits for its location', async () => {
  const order = { _id: 'order', orderItems: [{ _id: 'line', quantity: 2, inventoryDetails: { tag: 'BOLT' } }] }
  const step = { key: 'receive', settings: { inventoryOperation: 'increase' } }
  const { getRoute } = renderScreen(<Screen />, { name: 'FlowScanScreen', params: { order, step, flowId: 'flow' } })
  await settle()
  expect(getExitWarning(true)).toBe('')
  await scan('BOLT', 'BOLT')
  expect(getRoute()?.name).toBe('Location')
  expect(getExitWarning(true)).toBe('Your scanned items will be lost.')
})

test.each([
  ['stays when only another device has filled the line', 1, true],
  ['closes when it was booked', 4, false],
])('a quantity typed for a line, after a call without a reply, %s', async (_case, filledQuantity, isShown) => {
  const line = { _id: 'line', quantity: 9, inventoryDetails: { tag: 'BOLT' } }
  const order = { _id: 'order', orderItems: [line] }
  const step = { key: 'pick', settings: { inventoryOperation: 'none', isLocationRequired: false } }
  const flowSettings = { allowManualCompletion: true }
  renderScreen(<Screen />, { name: 'FlowScanScreen', params: { order, step, flowId: 'flow', flowSettings } })
  await settle()
  fireEvent.press(screen.getByTestId('flowscan-row'))
  fireEvent.changeText(screen.getByTestId('manual-complete-quantity'), '4')
  jest.mocked(addFlowOrderItem).mockRejectedValueOnce(new TypeError('No connection'))
  const stepStatus = [{ stepKey: 'pick', filledQuantity }]
  jest.mocked(fetchFlowOrderDetails).mockResolvedValue({ ...order, orderItems: [{ ...line, stepStatus }] } as never)
  await settle(() => fireEvent.press(screen.getByTestId('manual-complete-submit')))
  await settle()
  expect(!!screen.queryByTestId('manual-complete-quantity')).toBe(isShown)
})
