export const messages = {
  title: { id: 'order.detail.title', defaultMessage: 'Order No. {orderName}' },
  print: { id: 'order.detail.print', defaultMessage: 'Print' },
  putAway: { id: 'orderInPallets.putAway', defaultMessage: 'Put Away' },
  notReceived: {
    id: 'orderInPallets.notReceived',
    defaultMessage: '{barcode} was not received. Open the pallet and scan it again.',
  },
}
