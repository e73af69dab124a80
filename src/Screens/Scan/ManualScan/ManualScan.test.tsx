/*
 * Tests the screen for typed codes. Text gets into the field by typing or by an emitted scan event
 * and is submitted from the keyboard or with the button; the route, its params or a handler's
 * arguments then show what was passed on.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import { DeviceEventEmitter } from 'react-native'
import { renderScreen } from '@/testing/renderScreen'
import { ManualScan } from './ManualScan'

const open = (params: object, application: object = {}) =>
  renderScreen(<ManualScan {...({} as any)} />, {
    name: 'ManualScan',
    params,
    state: {
      application: { data: { name: 'Pellumo', tenantId: 'pellumo', processes: [], ...application } },
    },
  })
const field = () => screen.getByLabelText('Barcode')
const submit = () => act(async () => fireEvent(field(), 'submitEditing'))

beforeEach(() => {
  jest.spyOn(console, 'log').mockImplementation(() => {})
  jest.spyOn(console, 'warn').mockImplementation(() => {})
})

test('a scan fills the field and the user submits it; blanks alone are nothing', async () => {
  const { getRoute } = open({ name: 'goods-in', title: 'Goods in' })
  fireEvent.changeText(field(), '  ')
  await submit()
  expect(screen.getByRole('button', { name: 'Enter Barcode' })).toBeDisabled()
  expect(getRoute()?.name).toBe('ManualScan')
  // A scan only fills the field and does not submit it. Its trailing blank is gone from the
  // barcode passed on below.
  act(() => {
    DeviceEventEmitter.emit('onScan', 'BOX-1 ')
  })
  expect(getRoute()?.name).toBe('ManualScan')
  await act(async () => fireEvent.press(screen.getByRole('button', { name: 'Enter Barcode' })))
  expect(getRoute()).toMatchObject({ name: 'ProductInfo', params: { barcode: 'BOX-1', returnScreen: 'ManualScan' } })
})

test('a code goes on in capitals where the tenant wants them, also through the pattern', async () => {
  const { getRoute } = open(
    { name: 'goods-out', isBatch: true },
    { islocationCaseSensitive: true, scanSettings: { enabled: true, itemPattern: '^BOX' } },
  )
  fireEvent.changeText(field(), 'car-1')
  await submit()
  // The field still holds the refused text, so Retry empties it.
  fireEvent.press(screen.getByText('Retry'))
  expect(field().props.value).toBe('')
  fireEvent.changeText(field(), 'car-1')
  await submit()
  // This scan replaces the refused text while the message is open, so Retry keeps it. Submitted as
  // BOX-1, it fits the pattern, which box-1 would not.
  act(() => void DeviceEventEmitter.emit('onScan', 'box-1'))
  fireEvent.press(screen.getByText('Retry'))
  await submit()
  expect(getRoute()).toMatchObject({ name: 'BatchScan', params: { barcode: 'BOX-1', captureLocation: false } })
})

test('HIBC counts where GS1 is off; a handler gets the fields once the screen has closed', async () => {
  const onSubmit = jest.fn()
  const { getRoute } = open({ customOnSubmitHandler: onSubmit }, { supportedBarcodes: { hibcc: true } })
  // The item 1234 stands between the labeler A999 and the unit digit 5; $$3 announces a six-digit
  // expiry date, 270630, ahead of the lot.
  fireEvent.changeText(field(), '+A99912345/$$3270630LOT1-01C')
  await submit()
  expect(onSubmit).toHaveBeenCalledWith('1234', { expirationDate: '270630', batchNumber: 'LOT1' })
  expect(getRoute()?.name).toBe('Home')
})
