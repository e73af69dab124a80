/**
 * Holds the printing texts with their translation ids, to be passed to formatMessage. A caller
 * must give a value under the very name in braces: buildLocalJob and sendLocalJob pass name, so a
 * missing printer P reads 'The printer "P" is no longer available. Please choose a printer.', and
 * foundPrinters needs count. A failed print without a code or message of its own falls back on
 * error and fail.
 */
export const printMessages = {
  print: { id: 'print', defaultMessage: 'Print' },
  cancel: { id: 'print.cancel', defaultMessage: 'Cancel' },
  printer: { id: 'print.printer', defaultMessage: 'Printer' },
  template: { id: 'print.template', defaultMessage: 'Template' },
  printingVariant: { id: 'print.printingVariant', defaultMessage: 'Printing Variant' },
  printVariants: { id: 'printerModal.printVariants', defaultMessage: 'Print Variants' },
  refreshPrinters: { id: 'print.refreshPrinters', defaultMessage: 'Refresh Printers' },
  noPrintersFound: { id: 'print.noPrintersFound', defaultMessage: 'No printers found' },
  foundPrinters: { id: 'print.foundPrinters', defaultMessage: 'Found {count} printers' },
  success: { id: 'print.success', defaultMessage: 'Printing was successfull.' },
  fail: { id: 'print.fail', defaultMessage: 'There was an error with the printing.' },
  error: { id: 'print.error', defaultMessage: 'Error' },
  listsFailed: {
    id: 'print.errorGettinTemplatesPrinters',
    defaultMessage: 'There was an error getting the printers and/or templates',
  },
  printerGone: {
    id: 'print.printerGone',
    defaultMessage: 'The printer "{name}" is no longer available. Please choose a printer.',
  },
  templateGone: {
    id: 'print.templateGone',
    defaultMessage: 'The template "{name}" is no longer available. Please choose a template.',
  },
}
