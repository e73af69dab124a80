/** What several screens of an order say. */
export const posOrderMessages = {
  title: { id: 'order.detail.title', defaultMessage: 'Order No. {orderName}' },
  invalidQuantity: {
    id: 'posProductManualScan.invalidQuantity',
    defaultMessage: 'Enter a whole number from 1 to 999999.',
  },
  itemNotFound: { id: 'itemNotFound.title', defaultMessage: 'Item not found' },
  attention: { id: 'order.alert.attention', defaultMessage: 'Attention!' },
}
