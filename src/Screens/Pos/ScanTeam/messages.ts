export const messages = {
  barcodeReadError: { id: 'scanTeam.barcodeReadError', defaultMessage: 'Barcode Read Error!' },
}
