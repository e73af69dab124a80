import { useEffect } from 'react'
import { useIntl } from 'react-intl'
import { toastFailure } from '@/Components/toastFailure'
import type { Variant } from '@/constants'
import { showAlert } from '@/dialogs'
import { buildLocalJob, type LocalPrintEntry, sendLocalJob, toLabelData } from '@/printing/localPrinting'
import { printMessages } from '@/printing/messages'
import {
  choosePrinter,
  findChosen,
  getTemplateOptions,
  isLocalPrinter,
  type PrintSelection,
} from '@/printing/printChoices'
import { readPrintFailure } from '@/printing/printFailure'
import { useForm } from '@/printing/printForm'
import { usePrintChoices } from '@/printing/usePrintChoices'
import { printWebLabel } from '@/printing/webPrinting'
import { useAppDispatch, useAppSelector } from '@/store'
import { fetchBluetoothDevices } from '@/store/localPrinter'
import { useBusy } from '@/utils/useBusy'
import { wait } from '@/utils/wait'

/** A printer may have taken the job before the second tap of two comes, and nothing but the busy panel tells of it. */
const SECOND_TAP_MS = 500

export interface PrintOrder {
  /** of what is printed: an item's tag, a pallet id, a delivery number */
  tag: string
  name?: string
  /** discovered printers are offered beside those of the print service */
  allowLocalPrinting?: boolean
  /** one entry a label; without any, one label of `tag` and `name` is printed */
  localPrintData?: LocalPrintEntry[]
  /** shown on the panel; the print service is told its id */
  printVariant?: Variant
  /** The owner prints and reports. It is handed only a printer and a template that exist. */
  onPrintPress?: (selection: PrintSelection) => void
  /** The panel's own print has gone through. */
  onPrinted?: () => void
  /** The owner shows that a print runs, in the panel's place. */
  whilePrinting?: (print: () => Promise<unknown>) => Promise<unknown>
}

/** The choice of printer and template, and the printing. */
export function usePrint(order: PrintOrder) {
  const { tag, name, allowLocalPrinting = false, localPrintData, printVariant, onPrintPress, onPrinted } = order
  const { formatMessage } = useIntl()
  const dispatch = useAppDispatch()
  const isSearching = useAppSelector((state) => allowLocalPrinting && state.localPrinter.isLoading)
  const { choices, status, isBartender } = usePrintChoices(allowLocalPrinting)
  const [form, setForm] = useForm()
  const [isPrinting, whileBusy] = useBusy()
  const whilePrinting = order.whilePrinting ?? whileBusy
  const isLocal = isLocalPrinter(choices, form.printer)
  const chosen = findChosen(form, choices)

  useEffect(() => {
    const [first] = choices.local.printers
    if (isSearching || form.printer || !first) return
    // The stored form may have arrived since this was drawn.
    setForm((latest) => (latest.printer ? latest : choosePrinter(latest, first.value, choices)))
  }, [isSearching, form, choices, setForm])

  const entries = localPrintData?.length ? localPrintData : [{ tag, name }]

  async function printLocally({ printerName, templateName }: PrintSelection) {
    try {
      await sendLocalJob(printerName, buildLocalJob(templateName, entries.map(toLabelData)))
      onPrinted?.()
      await wait(SECOND_TAP_MS)
    } catch (error) {
      showAlert(readPrintFailure(error))
    }
  }

  async function printByService(selection: PrintSelection) {
    try {
      if (printVariant) await printWebLabel(selection, [printVariant._id])
      else for (const entry of entries) await printWebLabel({ ...selection, tag: entry.tag ?? tag })
      onPrinted?.()
      showAlert({ message: formatMessage(printMessages.success) })
    } catch (error) {
      showAlert({ message: readPrintFailure(error).message })
    }
  }

  function describeMissing() {
    if (status === 'failed' && !isLocal) return formatMessage(printMessages.listsFailed)
    return chosen.printer
      ? formatMessage(printMessages.templateGone, { name: form.template })
      : formatMessage(printMessages.printerGone, { name: form.printer })
  }

  async function handlePrint() {
    if (!chosen.printer || !chosen.template)
      return showAlert({ title: formatMessage(printMessages.error), message: describeMissing() })
    const selection = {
      printerName: chosen.printer.value,
      templateName: chosen.template.value,
      tag,
      isSelectedPrinterLocal: isLocal,
    }
    if (onPrintPress) return onPrintPress(selection)
    await whilePrinting(() => (isLocal ? printLocally(selection) : printByService(selection)))
  }

  const isLoading = status === 'loading'
  // A search empties the list of printers: the remembered one may be back in a moment.
  const isPrinterAwaited = isSearching && !chosen.printer
  return {
    isLoading,
    isPrinting,
    printers: [...choices.local.printers, ...choices.web.printers],
    templates: getTemplateOptions(choices, form.printer),
    hasTemplateTree: isBartender && !isLocal,
    printer: chosen.printer?.value,
    template: chosen.template?.value,
    canPrint: !!form.printer && !!form.template && !isLoading && !isPrinterAwaited && !isPrinting,
    setPrinter: (printer: string) => setForm((latest) => choosePrinter(latest, printer, choices)),
    setTemplate: (template: string) => setForm((latest) => ({ ...latest, template })),
    refreshPrinters: () => {
      setForm((latest) => ({ ...latest, printer: '', template: '' }))
      // "No printers found" alone would pass for the search's result.
      dispatch(fetchBluetoothDevices())
        .unwrap()
        .catch((failure) => toastFailure(failure?.message))
    },
    handlePrint,
  }
}
