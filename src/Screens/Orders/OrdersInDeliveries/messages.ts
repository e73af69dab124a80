/**
 * Texts of the delivery's screen, its pallet rows and its scan errors. The counter's completed,
 * total and percent come from getFooterData, and palletNotFound is shown beneath the scanned code,
 * so it does not repeat the code itself.
 */
export const messages = {
  title: { id: 'order.title', defaultMessage: 'Orders' },
  helpText: { id: 'ordersIn.pallets.helpText', defaultMessage: 'Scan or tap to select a Pallet' },
  flagged: { id: 'ordersIn.flagged', defaultMessage: 'Flagged' },
  counter: { id: 'ordersIn.footer.counter', defaultMessage: '{completed}/{total} ({percent}%)' },
  closeOrder: { id: 'order.closeOrder', defaultMessage: 'Close Order' },
  printAll: { id: 'ordersIn.footer.printAll', defaultMessage: 'Print All Pallet labels' },
  attention: { id: 'ordersIn.palletMessage.attention', defaultMessage: 'Attention' },
  palletNotFound: { id: 'ordersIn.palletMessage.palletNotFound', defaultMessage: 'Pallet ID not found' },
  sortOrderStatus: { id: 'ordersInDeliveries.sort.orderStatus', defaultMessage: 'Order Status' },
  sortCode: { id: 'ordersInDeliveries.sort.code', defaultMessage: 'Code' },
}
