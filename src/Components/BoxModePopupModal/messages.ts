/**
 * Message descriptors with ids and English defaults; the default of `total` ends in a space.
 */
export const messages = {
  barcode: { id: 'boxModePopupModal.barcode', defaultMessage: 'Barcode:' },
  total: { id: 'boxModePopupModal.total', defaultMessage: 'Total: ' },
  cancel: { id: 'boxModePopupModal.cancel', defaultMessage: 'Cancel' },
  submit: { id: 'boxModePopupModal.submit', defaultMessage: 'Submit' },
}
