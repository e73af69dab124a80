export const batchListMessages = {
  info: {
    id: 'scanProduct.info',
    defaultMessage:
      'Press the scan button on your device. Alternatively tap the camera icon or enter barcode manually.',
  },
  quantity: { id: 'inventory.quantity.short', defaultMessage: 'Qty' },
  clear: { id: 'batchScan.clear', defaultMessage: 'Clear' },
  enter: { id: 'batchScan.enter', defaultMessage: 'Enter' },
  repeat: { id: 'batchScan.repeat', defaultMessage: 'Repeat' },
  done: { id: 'batchScan.done', defaultMessage: 'Done' },
  submitFailed: { id: 'batchScan.submitFailed', defaultMessage: 'Submit Failed' },
}
