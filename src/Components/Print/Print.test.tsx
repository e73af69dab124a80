/*
 * Tests the Print screen from a remembered form to what reaches a printer or the user. The item
 * API and the alerts are mocked, while the local printer's methods are spied on in the tests that
 * use them. Each screen test calls open, which stores the form, renders with a given printing type
 * and waits for loading to settle, then presses the button and checks the calls. The last test
 * needs no screen and checks the choice of a printer directly.
 */
import { act, fireEvent, screen } from '@testing-library/react-native'
import * as api from '@/api/items'
import type { Application, Variant } from '@/constants'
import { alert } from '@/platform/alert'
import { ZebraPrinter } from '@/platform/printer'
import { choosePrinter } from '@/printing/printChoices'
import { readForm, storeForm } from '@/printing/printForm'
import type { PrinterDevice } from '@/store/localPrinter'
import { renderScreen } from '@/testing/renderScreen'
import { wait } from '@/utils/wait'
import { Print, type PrintProps } from './Print'

jest.mock('@/api/items')
jest.mock('@/platform/alert')

/**
 * One device for each kind of connection, since each kind is served by a different printer method.
 */
const devices: PrinterDevice[] = [
  { type: 'network', name: 'Net', value: 'Net', deviceId: '10.0.0.9' },
  { type: 'usb', name: 'Usb', value: 'Usb', usbIndex: 1 },
  { type: 'bluetooth', name: 'Belt', value: 'Belt', address: 'AA' },
]
/**
 * The brackets mark where a label begins and ends, which makes the order of labels visible in a
 * joined job.
 */
const templates = [{ fileName: 'small.zpl', fileContent: '[<<Barcode>> <<Product Name>>]' }]
/**
 * B and C have no name, so their labels are expected to repeat the tag: "[B B]".
 */
const entries = [{ tag: 'A', name: 'Apple' }, { tag: 'B' }, { tag: 'C' }]
const sent = jest.mocked(api.printTemplate)
/**
 * Keeps the title and the message and drops further arguments, so the tests do not depend on them.
 */
const alerts = () => jest.mocked(alert).mock.calls.map(([title, message]) => [title, message])

async function open(whichWebPrinting: string, form: object, props: Partial<PrintProps> = {}) {
  // Has to come before rendering, because the screen starts from the stored form.
  await storeForm(JSON.stringify(form))
  renderScreen(<Print tag="TAG" close={() => {}} allowLocalPrinting={whichWebPrinting === 'L'} {...props} />, {
    state: { application: { data: { whichWebPrinting } as Application }, localPrinter: { devices, templates } },
  })
  // Lets pending promises, such as the mocked lists of printers and templates, settle inside act.
  await act(async () => {})
}
const printButton = () => screen.getByRole('button', { name: 'Print' })
const print = () => act(async () => fireEvent.press(printButton()))

beforeEach(() => {
  // Clears the recorded calls but not the implementations, so the usual answers are set again
  // below.
  jest.clearAllMocks()
  sent.mockResolvedValue(undefined)
  jest.mocked(api.getPrinters).mockResolvedValue([{ PrinterName: 'Desk' }])
  jest.mocked(api.getTemplates).mockResolvedValue([{ fileName: 'box-9f', fileNameWithoutHash: 'box' }])
})

test.each([
  ['Net', 'printZPLWithNetworkPrinter', ['10.0.0.9']],
  ['Usb', 'printZPL', [1]],
  ['Belt', 'print', [devices[2], false]],
] as const)('the local printer %s gets one job, the last label first', async (printer, operation, target) => {
  const send = jest.spyOn(ZebraPrinter, operation).mockResolvedValue(undefined)
  await open('L', { printer, template: 'small.zpl' }, { localPrintData: entries })
  await print()
  // Three entries make a single call with one joined text, in reverse order.
  expect(send.mock.calls).toEqual([[...target, '[C C][B B][A Apple]']])
  expect(alerts()).toEqual([])
  // Local printing must not ask the print service for its printers.
  expect(api.getPrinters).not.toHaveBeenCalled()

  // The same screen prints again, now with a rejection, whose code becomes the alert's title and
  // whose message its text.
  send.mockRejectedValue({ code: 'E_PAPER', message: 'Out of paper' })
  await print()
  expect(alerts()).toEqual([['E_PAPER', 'Out of paper']])
})

test('the second of two taps prints no label again, however quick the printer', async () => {
  const send = jest.spyOn(ZebraPrinter, 'printZPL').mockResolvedValue(undefined)
  await open('L', { printer: 'Usb', template: 'small.zpl' })
  await act(async () => {
    fireEvent.press(printButton())
    // The mocked printer is done at once, so the second tap comes well after the first job has
    // ended and must still be ignored.
    await wait(300)
    await fireEvent.press(printButton())
  })
  expect(send).toHaveBeenCalledTimes(1)
})

test('the print service gets a request an entry, and none after one that fails', async () => {
  // The second of three answers reports a failure, so no request for C may follow.
  sent.mockResolvedValueOnce(undefined).mockResolvedValueOnce({ success: false, message: 'Jam' })
  await open('Z', { printer: 'Desk', template: 'box' }, { localPrintData: entries })
  await print()
  // The form holds the name "box", yet the request must carry the full file name "box-9f".
  const request = { printerName: 'Desk', FilePath: 'box-9f', Quantity: 1 }
  expect(sent.mock.calls).toEqual([[{ ...request, tag: 'A' }], [{ ...request, tag: 'B' }]])
  expect(alerts()).toEqual([['', 'Jam']])
})

test('a variant goes to the print service once, by its id', async () => {
  const printVariant = { _id: 'v1', quantity: 1 } as Variant
  await open('Z', { printer: 'Desk', template: 'box-9f' }, { localPrintData: entries, printVariant })
  await print()
  // Although three entries are given, one request goes out, with the screen's own tag and the
  // variant's id. The form names the template by its full file name here, which has to work as
  // well as the short one.
  expect(sent.mock.calls).toEqual([[expect.objectContaining({ tag: 'TAG', productIds: ['v1'] })]])
  expect(alerts()).toEqual([['', 'Printing was successfull.']])
})

// Each row remembers a printer or a template that its printing type does not offer. "Net" and
// "small.zpl" do exist, but only for local printing, so they fail with type Z.
test.each([
  ['L', { printer: 'Sold', template: 'small.zpl' }, 'printer "Sold"'],
  ['L', { printer: 'Net', template: 'old.zpl' }, 'template "old.zpl"'],
  ['Z', { printer: 'Net', template: 'small.zpl' }, 'printer "Net"'],
  ['Z', { printer: 'Desk', template: 'old' }, 'template "old"'],
])('with printing type %s the remembered %j is a failure', async (type, form, named) => {
  const onPrintPress = jest.fn()
  await open(type, form, { onPrintPress })
  await print()
  // The alert has to name what was not found, and nothing may be reported as printed.
  expect(alerts()).toEqual([['Error', expect.stringContaining(named)]])
  expect(onPrintPress).not.toHaveBeenCalled()
})

// Starting from an empty form, local printing picks the first device, whereas the print service's
// printer is left for the user to choose.
test.each([
  ['L', 'Net'],
  ['Z', undefined],
])('with printing type %s the default printer is %s, and Print waits for a template', async (type, printer) => {
  await open(type, {})
  // The default is read back from storage, so it must have been saved and not merely shown.
  expect(JSON.parse(await readForm()).printer).toBe(printer)
  expect(printButton()).toBeDisabled()
})

// A template survives a change of printer only if it belongs to the same side, local or web, as
// the new printer; otherwise it is emptied.
test.each([
  ['Net', 'small.zpl', 'small.zpl'],
  ['Net', 'box', ''],
  ['Desk', 'small.zpl', ''],
  ['Desk', 'box', 'box'],
])('choosing %s turns the template %j into %j', (printer, template, kept) => {
  const named = (value: string) => [{ label: value, value }]
  const choices = {
    local: { printers: named('Net'), templates: named('small.zpl') },
    web: { printers: named('Desk'), templates: named('box') },
  }
  expect(choosePrinter({ printer: '', template, quantity: '1' }, printer, choices).template).toBe(kept)
})
