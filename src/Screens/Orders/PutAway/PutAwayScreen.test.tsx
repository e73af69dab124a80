import { act, fireEvent, screen } from '@testing-library/react-native'
import type { ComponentType } from 'react'
import { DeviceEventEmitter } from 'react-native'
import { GenericError } from '@/api/errors'
import { createProduct } from '@/api/inventory'
import { getPalletContent, markPalletPutAway } from '@/api/ordersIn'
import type { Application } from '@/constants'
import { alert } from '@/platform/alert'
import { renderScreen, type StateParts } from '@/testing/renderScreen'
import { PutAwayScreen } from './PutAwayScreen'

jest.mock('@/api/inventory')
jest.mock('@/api/ordersIn')
jest.mock('@/platform/alert')
const [ask, create, mark] = [jest.mocked(getPalletContent), jest.mocked(createProduct), jest.mocked(markPalletPutAway)]
const Screen = PutAwayScreen as ComponentType

const settle = async (work?: () => unknown) => {
  await act(async () => void work?.())
  await act(async () => {})
}
const scan = (...codes: string[]) => settle(() => codes.map((code) => DeviceEventEmitter.emit('onScan', code)))
const press = (name: string | RegExp) => settle(() => fireEvent.press(screen.getByRole('button', { name })))
const lastAlert = () => jest.mocked(alert).mock.lastCall
const confirmAlert = () => settle(() => lastAlert()?.[2]?.[0]?.onPress?.())
const open = (params: object, state?: StateParts) => renderScreen(<Screen />, { name: 'PutAwayScreen', params, state })
const openReady = (scannedBarcode = 'P1') => open({ scannedBarcode, locationName: 'A1', locationId: 'a1' })

beforeEach(() => {
  jest.resetAllMocks()
  ask.mockResolvedValue({ success: true })
  create.mockResolvedValue({ success: true })
})

test('of two quick scans the first is the pallet, decoded, and the second its location, as it is', async () => {
  const data = { supportedBarcodes: { gs1: true } } as Application
  const { getRoute } = open({}, { application: { data } })
  await scan('0109506000134352', '0109506000134369')
  expect(getRoute()).toMatchObject({
    name: 'LocationRead',
    params: { name: 'put-away', locationName: '0109506000134369' },
  })
  await settle(() => DeviceEventEmitter.emit('hardwareBackPress'))
  expect(alert).not.toHaveBeenCalled()
  expect(getRoute()).toMatchObject({ name: 'PutAwayScreen', params: { scannedBarcode: '09506000134352' } })
})

test.each([
  ['the pallet is refused', () => ask.mockResolvedValue({ success: false, message: 'Gone' }), 'Gone', 'Scan Pallet'],
  ['nothing is said of the pallet', () => ask.mockResolvedValue(null), 'Something went Wrong!', 'Put Away'],
  ['the booking answers a text', () => create.mockResolvedValue('Full'), 'Full', 'Scan Pallet'],
  ['the booking says no', () => create.mockResolvedValue({ success: false, message: 'No' }), 'No', 'Scan Pallet'],
  ['the booking fails', () => create.mockRejectedValue(new GenericError(500, 'Down')), 'Down', 'Put Away'],
])('the pallet is not marked when %s', async (_case, plan, message, step) => {
  plan()
  const { getRoute } = openReady()
  await press('next')
  expect(lastAlert()?.slice(0, 2)).toEqual(['Attention', message])
  await confirmAlert()
  expect(screen.getByRole('heading', { name: step })).toBeTruthy()
  expect(getRoute()?.params).toMatchObject({ locationId: 'a1' })
  expect(mark).not.toHaveBeenCalled()
})

test('scans count neither while the put-away runs nor before its failure is read', async () => {
  let fail = (_error: Error) => {}
  ask.mockReturnValue(new Promise((_resolve, reject) => (fail = reject)))
  const { getRoute } = openReady()
  await press('next')
  await scan('P2')
  await settle(() => fail(new Error('Down')))
  await scan('P2')
  expect(getRoute()?.name).toBe('PutAwayScreen')
  await confirmAlert()
  await scan('A2')
  expect(getRoute()).toMatchObject({ name: 'LocationRead', params: { locationName: 'A2' } })
})

test('a pallet that is booked but not marked keeps no other from being booked, nor its own next load', async () => {
  mark.mockResolvedValueOnce({ success: false, message: 'Locked' })
  for (const palletId of ['P7', 'P8', 'P7', 'P7']) {
    const { unmount } = openReady(palletId)
    await press('next')
    unmount()
  }
  expect(jest.mocked(alert).mock.calls.map(([, message]) => message)).toEqual(['Locked'])
  expect(create.mock.calls.map(([body]) => body.palletId)).toEqual(['P7', 'P8', 'P7'])
  expect(mark.mock.calls.flat()).toEqual(['P7', 'P8', 'P7', 'P7'])
})
