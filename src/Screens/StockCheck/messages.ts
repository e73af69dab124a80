/**
 * Holds the texts of the stock check screens as react-intl descriptors, each an id for the
 * translation and an English default. Callers must pass values under the names in braces, such as
 * count, completed and total. An id cannot be derived from its key, since several belong to other
 * prefixes, and ids are case-sensitive: title and scanTitle differ only in the capital T, so they
 * can be translated apart.
 */
export const messages = {
  title: { id: 'stockCheck.title', defaultMessage: 'Stock Check' },
  offlineMode: { id: 'stockCheck.offlineMode', defaultMessage: 'Offline Mode' },
  joinQuestion: { id: 'stockCheck.joinStockCheckModal.title', defaultMessage: 'Join stock check?' },
  joinCancel: { id: 'stockCheck.joinStockCheckModal.cancel', defaultMessage: 'Cancel' },
  joinConfirm: { id: 'stockCheck.joinStockCheckModal.confirm', defaultMessage: 'Yes' },
  close: { id: 'stockCheck.CloseStockCheck', defaultMessage: 'Close' },

  scanTitle: { id: 'stockCheck.Title', defaultMessage: 'Stock Check' },
  scanningOffline: { id: 'batchScan.scanningOfflineMode', defaultMessage: 'Scanning in Offline Mode' },
  items: { id: 'batchScan.items', defaultMessage: '{count} Items' },
  attention: { id: 'batchScan.attention', defaultMessage: 'Attention' },
  clearQuestion: { id: 'batchScan.clearItemsConfirmation', defaultMessage: 'Do you want to clear/remove these items?' },
  leaveQuestion: {
    id: 'batchScan.leaveStockCheckConfirmation',
    defaultMessage: 'Are you sure you want to leave this Stock Check?',
  },
  notCounted: { id: 'stockCheck.notCounted', defaultMessage: 'Not counted. Please scan again:' },
  notSent: {
    id: 'stockCheck.notSent',
    defaultMessage: 'This list has been sent. Press Repeat and scan again to count more.',
  },

  orderCounter: { id: 'order.detail.counter', defaultMessage: '{completed} PARTS / \t{total}' },
  expirationDate: { id: 'gs1.expirationDate', defaultMessage: 'Expiration Date' },
}
