/*
 * Serves the printing routes: it lists printers and templates, notes print jobs and fills label
 * text. Each print route ends in print, which appends to data.printJobs and answers false for the
 * printer named "Offline". The callers turn that false into different answers: printLabels throws
 * a refusal, while print-order returns a status with a message.
 */
import type { Data } from '../data'
import { type Call, known, knownById, need, refuse, route } from '../router'
import { isoNow } from '../world'

export const PRINTER_OFFLINE = 'Printer offline'

/** Notes a print job and tells whether the printer takes it. */
export function print(
  call: Pick<Call, 'data' | 'now'>,
  printerName: string,
  templateName: string,
  tag: string,
  copies = 1,
) {
  const { printers, printJobs } = call.data
  // Runs before the "Offline" test, so even that name is looked up among the printers first.
  known(
    printers.find((printer) => printer.PrinterName === printerName),
    'Printer',
  )
  if (printerName === 'Offline') return false
  printJobs.push({ time: isoNow(call), printerName, templateName, tag, copies })
  return true
}

/** The label that a template gives for a code and a name. */
function fillTemplate({ templates }: Data, templateName: string, barcode: string, name: string) {
  // An unknown template name falls back to the first template, and with no templates at all the
  // built-in label is used.
  const template = templates.find(({ fileName }) => fileName === templateName) ?? templates[0]
  const label = template?.fileContent ?? '^XA^FO40,40^BCN,200,Y,N,N^FD<<Barcode>>^FS^XZ'
  return label.replaceAll('<<Barcode>>', barcode).replace(/<<Product ?Name>>/g, name)
}

function printLabels(call: Call) {
  // Reading from an empty object when there is no body lets need do the checking instead of the
  // destructuring failing.
  const { printerName, FilePath, tag, productIds = [] } = call.body ?? {}
  need(call.body, 'printerName', 'FilePath')
  // One copy for each product: three ids give 3 copies, and an empty or absent list gives 1.
  if (!print(call, printerName, FilePath, tag, productIds.length || 1)) throw refuse(PRINTER_OFFLINE)
}

export const printingRoutes = [
  route('GET printer/printers', ({ data }) => data.printers),
  route('GET printer/templates', ({ data }) =>
    data.application.whichWebPrinting === 'B'
      ? data.templates.map(({ fileName }) => `Root/Labels/${fileName.replace('.zpl', '.btw')}`)
      : data.templates.map(({ fileName }) => ({ fileName, fileNameWithoutHash: fileName.replace('.zpl', '') })),
  ),
  route('GET printer/getTemplatesContent', ({ data }) => ({ files: data.templates })),
  route('POST printer/print', printLabels),
  route('POST printer/print-products', printLabels),
  route('POST printer/print-order', (call) => {
    const { data, body, query } = call
    need(body, 'orderId', 'printerName', 'palletNo')
    const order = knownById(data.orders, body.orderId, 'Order')
    // Here only the label text is wanted, so no job is noted; print is not called, hence the
    // separate test for the offline printer.
    if (query.returnZPL === 'true') {
      if (body.printerName === 'Offline') return { message: PRINTER_OFFLINE }
      return { result: fillTemplate(data, body.templateName, body.palletNo, order.customerName ?? '') }
    }
    const isPrinted = print(call, body.printerName, body.templateName, body.palletNo)
    return { status: isPrinted, message: isPrinted ? 'Printed' : PRINTER_OFFLINE }
  }),
]
