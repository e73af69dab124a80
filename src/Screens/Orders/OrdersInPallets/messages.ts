/**
 * Texts for the pallet screen and its scans. Both {orderName} and {palletId} are filled with the
 * pallet's id by their callers.
 */
export const messages = {
  title: { id: 'order.detail.title', defaultMessage: 'Order No. {orderName}' },
  print: { id: 'order.detail.print', defaultMessage: 'Print' },
  putAway: { id: 'orderInPallets.putAway', defaultMessage: 'Put Away' },
  palletId: { id: 'order.ordersInPalletsScanHistoryTitle', defaultMessage: 'Pallet ID {palletId}' },
  notReceived: {
    id: 'orderInPallets.notReceived',
    defaultMessage: 'Not received. Open the pallet and scan it again.',
  },
}
