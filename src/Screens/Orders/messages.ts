/** What several screens of an order say. */
export const orderMessages = {
  attention: { id: 'order.alert.attention', defaultMessage: 'Attention!' },
  notOnList: { id: 'order.alert.notOnList', defaultMessage: 'Scanned item is not on the list!' },
  quantityAlreadyReached: {
    id: 'order.alert.quantityAlreadyReached',
    defaultMessage: 'Required quantity already reached',
  },
  done: { id: 'order.detail.done', defaultMessage: 'Done' },
  cancel: { id: 'order.detail.cancel', defaultMessage: 'BACK' },
  noResults: {
    id: 'order.details.noResults',
    defaultMessage:
      'Press the scan button on your device. \r\nAlternatively tap the camera icon or enter barcode manually.',
  },
  counter: { id: 'order.detail.counter', defaultMessage: '{completed} PARTS / \t{total}' },
  boxMode: { id: 'order.boxMode', defaultMessage: 'Box mode' },
}
