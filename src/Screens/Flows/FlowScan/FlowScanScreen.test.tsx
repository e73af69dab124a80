import { getExitWarning } from '@/dialogs'
import { renderScreen } from '@/testing/renderScreen'
import { scan, settle } from '@/testing/steps'
import { FlowScanScreen } from './FlowScanScreen'

jest.mock('@/api/flows')

test('"Logout" asks while a scan waits for its location', async () => {
  const Screen = FlowScanScreen as unknown as () => null
  const order = { _id: 'order', orderItems: [{ _id: 'line', quantity: 2, inventoryDetails: { tag: 'BOLT' } }] }
  const step = { key: 'receive', settings: { inventoryOperation: 'increase' } }
  const { getRoute } = renderScreen(<Screen />, { name: 'FlowScanScreen', params: { order, step, flowId: 'flow' } })
  await settle()
  expect(getExitWarning(true)).toBe('')
  await scan('BOLT', 'BOLT')
  expect(getRoute()?.name).toBe('Location')
  expect(getExitWarning(true)).toBe('Your scanned items will be lost.')
})
