import { globalIntl } from '@/i18n'
import { ZebraPrinter } from '@/platform/printer'
import type { Gs1Label } from '@/scanning/codes/encodeGTIN'
import { store } from '@/store'
import type { PrinterDevice } from '@/store/localPrinter'
import { printMessages } from './messages'
import { replaceZPLVariables, type ZplLabelData } from './zpl'

/** One label to print. */
export type LocalPrintEntry = Gs1Label

export const toLabelData = ({ tag, name, ...unit }: LocalPrintEntry): ZplLabelData => ({
  ...unit,
  barcode: tag,
  productName: name || tag,
})

/**
 * The labels as one job, from one of the tenant's local templates; throws when that is gone or empty. The last label
 * is printed first, so that the strip reads in the list's order from the end that is torn off.
 */
export function buildLocalJob(templateName: string, labels: ZplLabelData[], fill = replaceZPLVariables) {
  const template = store.getState().localPrinter.templates.find(({ fileName }) => fileName === templateName)
  if (!template?.fileContent)
    throw new Error(globalIntl.formatMessage(printMessages.templateGone, { name: templateName }))
  return labels
    .map((label) => fill(template.fileContent, label))
    .reverse()
    .join('')
}

function handlePrintLocal(device: PrinterDevice, isBLE: boolean, job: string) {
  switch (device.type) {
    case 'bluetooth':
      return ZebraPrinter.print(device, isBLE, job)
    case 'network':
      return ZebraPrinter.printZPLWithNetworkPrinter(device.deviceId ?? '', job)
    case 'usb':
      return ZebraPrinter.printZPL(device.usbIndex ?? 0, job)
  }
}

/** Sends a job to the discovered printer of that name; fails when it is gone, or with the printer's own failure. */
export async function sendLocalJob(printerName: string, job: string) {
  const { localPrinter, userSettings } = store.getState()
  const device = localPrinter.devices.find(({ name }) => name === printerName)
  if (!device) throw new Error(globalIntl.formatMessage(printMessages.printerGone, { name: printerName }))
  await handlePrintLocal(device, !!userSettings.appSettings.isPrinterBLE, job)
}
