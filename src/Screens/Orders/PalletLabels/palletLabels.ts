import { ordersPrintPallet } from '@/api/orders'
import { throwRefusal } from '@/api/throwRefusal'
import { buildLocalJob, sendLocalJob } from '@/printing/localPrinting'
import type { PrintSelection } from '@/printing/printChoices'
import { toLabelText, type ZplLabelData } from '@/printing/zpl'
import { orderInPrintPallet } from '@/Screens/Orders/ordersInApi'
import { store } from '@/store'
import { wait } from '@/utils/wait'

// Whatever keeps a label from being printed is thrown, with the words of the service or the printer if it has any.

const LOCAL_PRINT_PAUSE_MS = 250

/** The outcome of a print on a printer near the device is told after a short pause, whatever it is. */
const printLocally = (print: () => Promise<void>) => print().finally(() => wait(LOCAL_PRINT_PAUSE_MS))

/** The pallet's id takes the place of the first "<<Barcode>>" and the first "<<ProductName>>"; all else stays. */
function fillPalletLabel(template = '', { barcode }: ZplLabelData = {}) {
  const unfilled = new Set(['<<Barcode>>', '<<ProductName>>'])
  return template.replace(/<<\w+>>/g, (variable) => (unfilled.delete(variable) ? toLabelText(barcode) : variable))
}

/** Labels for pallets of a delivery: made on the device for a printer near it, else by the orders-in service. */
export async function printDeliveryLabels(
  { printerName, templateName, tag }: PrintSelection,
  { palletIds, isPrintAll }: { palletIds: string[]; isPrintAll: boolean },
) {
  if (store.getState().localPrinter.devices.some(({ name }) => name === printerName))
    return printLocally(async () => {
      if (!palletIds.length) throw new Error()
      const labels = palletIds.map((barcode) => ({ barcode }))
      await sendLocalJob(printerName, buildLocalJob(templateName, labels, fillPalletLabel))
    })
  const reply = await orderInPrintPallet({ tag, printerName, templateName, isPrintAll })
  throwRefusal(reply)
  if (!reply?.success) throw new Error(reply?.message)
}

/** The label of a goods-out order's pallet. The inventory service makes it, also for a printer near the device. */
export async function printOrderLabel(
  { printerName, templateName, tag: palletNo, isSelectedPrinterLocal }: PrintSelection,
  orderId: string,
) {
  async function askService() {
    const reply = await ordersPrintPallet({ orderId, printerName, templateName, palletNo }, isSelectedPrinterLocal)
    throwRefusal(reply)
    return reply ?? {}
  }
  if (isSelectedPrinterLocal)
    return printLocally(async () => {
      const { result, message } = await askService()
      if (!result) throw new Error(message)
      await sendLocalJob(printerName, result)
    })
  const { status, message } = await askService()
  if (!status) throw new Error(message)
}
