/*
 * Books units of an order line and sees to their labels, in one of three ways: without a printer,
 * with a printer named in the booking call, or by booking first and then sending a job to a local
 * printer. Opening the sheet freezes what was entered, and printing works from that copy. All ways
 * end in `finish`, which leaves the screen, except a failed local print, which keeps the sheet
 * open for another try.
 */
import { useRef, useState } from 'react'
import { useIntl } from 'react-intl'
import { createAndPrintFlowOrderItem } from '@/api/flows'
import { buildLocalJob, sendLocalJob, toLabelData } from '@/printing/localPrinting'
import type { PrintSelection } from '@/printing/printChoices'
import { readPrintFailure } from '@/printing/printFailure'
import { encodeGTIN } from '@/scanning/codes/encodeGTIN'
import { messages } from './messages'
import { readOrderLine } from './orderLine'
import type { FlowParams } from './params'
import { useSubmission } from './useSubmission'
import { useVariantForm } from './useVariantForm'
import { toSentValues } from './variantValues'

/** Adds units of an order line to a step; their labels come from the same call, or from a printer near the device. */
export function useFlowCreation(params: FlowParams) {
  const { orderItem, flowId, orderId, stepKey, fromLocation, toLocation, autoBackOnSuccess, onDone } = params
  const { formatMessage } = useIntl()
  const line = readOrderLine(orderItem, stepKey)
  // Starts at what the step still lacks, or at 1 when nothing remains.
  const form = useVariantForm(line.remaining || 1)
  const submission = useSubmission(messages.flowErrorMessage, onDone)
  const quantity = Math.max(1, form.count)
  // Three units with ten labels each make a `labelCount` of 30.
  const entered = { quantity, labelCount: quantity * line.labelsPerUnit, barcode: form.barcode, values: form.values }
  // As it was when the sheet opened: a scan that reaches the form behind the sheet changes neither booking nor labels.
  const [toPrint, setToPrint] = useState<typeof entered>()
  // A ref, so that a print handler from an earlier render also sees the current value. It is never
  // reset: one screen books once at most by way of the sheet's local print.
  const isSaved = useRef(false)

  async function save({ quantity, barcode, values }: typeof entered, printer?: PrintSelection) {
    const { batchNumber, expirationDate, costPrice } = toSentValues(values)
    const booking = createAndPrintFlowOrderItem(flowId, orderId, orderItem._id, {
      quantity,
      stepKey,
      productBarCode: barcode,
      fromLocationBarCode: fromLocation?.name,
      toLocationBarCode: toLocation?.name,
      printerName: printer?.printerName,
      filePath: printer?.templateName,
      batchNumber,
      expirationDate,
      costPrice: costPrice as string | undefined,
    })
    // When `book` throws, the flag stays false and another try can book. The returned `printError`
    // belongs to a booking that did succeed.
    const reply = await submission.book(booking)
    isSaved.current = true
    return reply?.printError
  }

  const tellPrintFailure = (message: string, onClose?: () => void) =>
    submission.tell({ title: formatMessage(messages.flowPrintErrorTitle), message, onClose })

  // The units are booked by now, so the screen is left in both cases; with an error, only once its
  // dialog is closed.
  function finish(printError?: string) {
    setToPrint(undefined)
    if (printError) tellPrintFailure(printError, submission.leave)
    else submission.leave()
  }

  async function saveAndPrintLocally(units: typeof entered, { printerName, templateName }: PrintSelection) {
    const label = toLabelData(encodeGTIN({ ...toSentValues(units.values), tag: line.tag, name: line.name }))
    // Built before the booking, so that an error in here leaves nothing booked. The count is
    // rounded up because an array needs a whole length: 3 × 2.5 = 7.5 makes 8 labels.
    const job = buildLocalJob(templateName, new Array(Math.ceil(units.labelCount)).fill(label))
    // After a failed print the sheet stays, and Print only prints.
    if (!isSaved.current) await save(units)
    await sendLocalJob(printerName, job).then(
      () => finish(),
      (error) => tellPrintFailure(readPrintFailure(error).message),
    )
  }

  return {
    line,
    form,
    submission,
    toPrint,
    labelCount: entered.labelCount,
    generate: () => submission.run(async () => finish(await save(entered))),
    openSheet: () => setToPrint(entered),
    print: (selection: PrintSelection) =>
      submission.run(async () => {
        if (!toPrint) return
        if (selection.isSelectedPrinterLocal) await saveAndPrintLocally(toPrint, selection)
        else finish(await save(toPrint, selection))
      }),
    closeSheet: () => {
      setToPrint(undefined)
      // A form whose units are booked must not offer them again.
      if (autoBackOnSuccess || isSaved.current) submission.leave()
    },
  }
}
