/**
 * Holds the dialog's texts as ids with English defaults; "Scanned: " ends in a blank because the
 * barcode follows it directly.
 */
export const messages = {
  multipleValuesFound: {
    id: 'multipleBarcodeSelection.multipleValuesFound',
    defaultMessage: 'Multiple values found in the scanned tag. Please select one to continue with.',
  },
  scannedLabel: { id: 'multipleBarcodeSelection.scannedLabel', defaultMessage: 'Scanned: ' },
  cancel: { id: 'multipleBarcodeSelection.cancel', defaultMessage: 'Cancel' },
  continue: { id: 'multipleBarcodeSelection.continue', defaultMessage: 'Continue' },
}
