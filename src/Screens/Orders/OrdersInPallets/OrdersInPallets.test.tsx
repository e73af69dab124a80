/*
 * Tests the pallet screen through scans, with the booking service and the platform's alert mocked.
 * Each test starts from a freshly drawn screen for pallet P1 of a pending delivery, and checks
 * which bookings were posted and which texts were told.
 */
import { act, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { GenericError } from '@/api/errors'
import { alert } from '@/platform/alert'
import { getProductListOnPallet, ordersInScanItem } from '@/Screens/Orders/ordersInApi'
import { store } from '@/store'
import { forceLogout } from '@/store/auth'
import { renderScreen } from '@/testing/renderScreen'
import { scan, settle } from '@/testing/steps'
import { OrdersInPallets } from './OrdersInPallets'

jest.mock('@/platform/alert')
jest.mock('@/Screens/Orders/ordersInApi')
const post = jest.mocked(ordersInScanItem)
const Screen = OrdersInPallets as ComponentType

/**
 * The second argument of each alert call, in the order of the calls; the title before it is
 * skipped.
 */
const told = () => jest.mocked(alert).mock.calls.map(([, text]) => text)

beforeEach(async () => {
  // Clears the recorded calls but not the implementations, so a test that needs an answer from
  // post has to set its own.
  jest.clearAllMocks()
  jest.mocked(getProductListOnPallet).mockResolvedValue({ data: [] })
  renderScreen(<Screen />, { params: { pallet: { _id: 'P1' }, order: { deliveryNumber: 'DN-7', status: 'PENDING' } } })
  await settle()
})

test('the delivery stands beside the pallet, and a refusal names the code', async () => {
  expect(screen.getByText('DN-7')).toBeTruthy()
  post.mockResolvedValue({ data: { success: false }, message: 'Not on pallet' })
  await scan('JAR')
  expect(told()).toEqual(['JAR\n\nNot on pallet'])
})

test('the label that has opened the pallet is not received by a second pull of the trigger', async () => {
  post.mockResolvedValue({ data: { success: true } })
  await scan('P1')
  expect(post).not.toHaveBeenCalled()
  // Two seconds later the same code is no longer taken for a second pull of the trigger, and is
  // posted like any other.
  const later = Date.now() + 2000
  const clock = jest.spyOn(Date, 'now').mockReturnValue(later)
  await scan('P1')
  clock.mockRestore()
  expect(post).toHaveBeenCalledTimes(1)
})

test('one message names all scans that the end of the session cut off', async () => {
  // Holds the rejections back, so that all three requests are still open when the logout comes.
  const failures: (() => void)[] = []
  const expired = new GenericError(401, 'Session expired')
  post.mockImplementation(() => new Promise((_answer, reject) => failures.push(() => reject(expired))))
  await scan('BOX', 'JAR', 'BOX')
  await act(() => store.dispatch(forceLogout()))
  await settle(() => failures.map((fail) => fail())) // refused requests fail no sooner
  // BOX was scanned twice and JAR once, so the one text groups them as BOX ×2, JAR.
  expect(told()).toEqual([expect.stringMatching(/ were booked.*\nPallet ID P1: BOX ×2, JAR$/)])
})
