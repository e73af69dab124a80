/*
 * Checks both label functions against mocked services and a spied printer, with one USB printer
 * and one template put into the store before each test. The selections near and far steer a call
 * to the local or the service path.
 */
import { ordersPrintPallet } from '@/api/orders'
import { ZebraPrinter } from '@/platform/printer'
import { orderInPrintPallet } from '@/Screens/Orders/ordersInApi'
import { setState } from '@/testing/renderScreen'
import { printDeliveryLabels, printOrderLabel } from './palletLabels'

jest.mock('@/api/orders')
jest.mock('@/Screens/Orders/ordersInApi')
const send = jest.spyOn(ZebraPrinter, 'printZPL')
const fileContent = '[<<ProductName>> <<Barcode>> <<Barcode>> <<Product Name>>]'
const near = { printerName: 'Usb', templateName: 'pallet', tag: 'P1', isSelectedPrinterLocal: true }
/**
 * Both fields differ because printDeliveryLabels looks the name up among the devices, while
 * printOrderLabel goes by the flag.
 */
const far = { ...near, printerName: 'Desk', isSelectedPrinterLocal: false }
const all = (...palletIds: string[]) => ({ palletIds, isPrintAll: true })

beforeEach(() => {
  send.mockReset().mockResolvedValue(undefined)
  const devices = [{ type: 'usb' as const, name: 'Usb', value: 'Usb', usbIndex: 1 }]
  setState({ localPrinter: { devices, templates: [{ fileName: 'pallet', fileContent }] } })
})

test('one job holds the last pallet first, each id literally and without command marks', async () => {
  await printDeliveryLabels(near, all('<<Barcode>>', '$&^XZ~JA'))
  // The second Barcode variable stays because each is filled once, and "Product Name" because its
  // space keeps it from matching.
  const rest = '<<Barcode>> <<Product Name>>]'
  expect(send.mock.calls).toEqual([[1, `[$&XZJA $&XZJA ${rest}[<<Barcode>> <<Barcode>> ${rest}`]])
})

test.each([
  ['the template is gone', () => printDeliveryLabels({ ...near, templateName: 'old' }, all('P1')), 'template "old"'],
  ['the delivery has no pallets', () => printDeliveryLabels(near, all()), ''],
  ['the printer is gone', () => printOrderLabel({ ...near, printerName: 'Belt' }, 'o1'), 'printer "Belt"'],
])('nothing is sent when %s', async (_case, print, message) => {
  // The service would deliver a label here, so in the third case it is the missing printer that
  // stops the job.
  jest.mocked(ordersPrintPallet).mockResolvedValue({ result: '^XA^XZ' })
  await expect(print()).rejects.toThrow(message)
  expect(send).not.toHaveBeenCalled()
})

test.each([
  [{ message: 'Jam' }, 'Jam'],
  ['Jam', 'Jam'],
  [null, ''],
])('the answer %j is no success', async (reply, message) => {
  jest.mocked(ordersPrintPallet).mockResolvedValue(reply as never)
  jest.mocked(orderInPrintPallet).mockResolvedValue(reply as never)
  await expect(printOrderLabel(near, 'o1')).rejects.toMatchObject({ message })
  await expect(printOrderLabel(far, 'o1')).rejects.toMatchObject({ message })
  await expect(printDeliveryLabels(far, all('P1'))).rejects.toMatchObject({ message })
  expect(send).not.toHaveBeenCalled()
})
