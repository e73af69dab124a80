/**
 * Message descriptors for a batch list and its buttons; `submitFailed` becomes the title of the
 * alert that `submit` shows when it catches an error.
 */
export const batchListMessages = {
  quantity: { id: 'inventory.quantity.short', defaultMessage: 'Qty' },
  clear: { id: 'batchScan.clear', defaultMessage: 'Clear' },
  enter: { id: 'batchScan.enter', defaultMessage: 'Enter' },
  repeat: { id: 'batchScan.repeat', defaultMessage: 'Repeat' },
  done: { id: 'batchScan.done', defaultMessage: 'Done' },
  submitFailed: { id: 'batchScan.submitFailed', defaultMessage: 'Submit Failed' },
}
