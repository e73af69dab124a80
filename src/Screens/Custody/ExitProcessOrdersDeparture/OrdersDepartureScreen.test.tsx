import type { ComponentType } from 'react'
import { getLocationList } from '@/api/inventory'
import { exitProcessDepartureOrder } from '@/api/orders'
import { alert } from '@/platform/alert'
import { renderScreen } from '@/testing/renderScreen'
import { press, scan } from '@/testing/steps'
import { OrdersDepartureScreen } from './OrdersDepartureScreen'

jest.mock('@/api/inventory')
jest.mock('@/api/orders')
jest.mock('@/platform/alert')
const Departure = OrdersDepartureScreen as ComponentType

test.each([
  ['is sent off in the scanned vehicle', false, [['O', 'id-2']], 'Successfully Departed!'],
  ['that another device has sent off stays in its vehicle', true, [], 'This order had already departed.'],
])('an order %s', async (_case, hasDeparted, departures, told) => {
  jest.mocked(getLocationList).mockResolvedValue([{ _id: 'id-2', name: 'VAN-2' }] as never)
  const depart = jest.mocked(exitProcessDepartureOrder).mockReset().mockResolvedValue({ status: true })
  renderScreen(<Departure />, { params: { orderId: 'O', checkDeparture: async () => hasDeparted } })
  await scan('VAN-2')
  await press('next')
  expect(depart.mock.calls).toEqual(departures)
  expect(jest.mocked(alert).mock.lastCall?.[1]).toBe(told)
})
