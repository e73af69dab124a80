/**
 * Holds the texts of the order screen and of its changes, as descriptors for react-intl. A
 * translation is found by its `id`, so changing one falls back to `defaultMessage`, and the names
 * in braces must match the values passed in. `lineRemoved` and `changedButUnread` also say whether
 * anything was booked; users need that to decide whether to enter a quantity again.
 */
export const messages = {
  customerTitle: { id: 'order.detail.customerTitle', defaultMessage: 'Customer Name: {customerName}' },
  sortProductCode: { id: 'posOrderDetails.sortProductCode', defaultMessage: 'Product code' },
  sortProductName: { id: 'posOrderDetails.sortProductName', defaultMessage: 'Product name' },
  noResults: {
    id: 'order.details.noResults',
    defaultMessage:
      'Press the scan button on your device. \r\nAlternatively tap the camera icon or enter barcode manually.',
  },
  counter: { id: 'order.detail.counter', defaultMessage: '{completed} PARTS / \t{total}' },
  back: { id: 'order.detail.cancel', defaultMessage: 'BACK' },
  done: { id: 'order.detail.done', defaultMessage: 'Done' },
  delete: { id: 'order.deyails.deleteConfirm', defaultMessage: 'Delete' },
  deleteConfirmation: {
    id: 'order.detailsdeleteConfirmation',
    defaultMessage: 'Are you sure you want to delete the item ?',
  },
  scanProduct: { id: 'order.details.scanProduct', defaultMessage: 'Scan Product' },
  lineRemoved: {
    id: 'posOrderDetails.lineRemoved',
    defaultMessage: 'No longer on this order: it was removed on another device. Nothing was booked.',
  },
  changedButUnread: {
    id: 'posOrderDetails.changedButUnread',
    defaultMessage: 'The order was changed, but could not be read again.',
  },
}
