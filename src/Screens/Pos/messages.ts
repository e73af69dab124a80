/** What both the details and the completion of an order say. */
export const posOrderMessages = {
  title: { id: 'order.detail.title', defaultMessage: 'Order No. {orderName}' },
  attention: { id: 'order.alert.attention', defaultMessage: 'Attention!' },
}
