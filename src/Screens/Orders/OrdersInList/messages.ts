/**
 * Texts for the list of incoming deliveries, its sort and filter choices and the alerts of its
 * scan look-up. React-intl finds a translation by the id and falls back to defaultMessage when
 * there is none. The placeholder {delivery} must keep its name, because useDeliveryScan passes the
 * scanned code under it.
 */
export const messages = {
  title: { id: 'ordersIn.title', defaultMessage: 'Orders In' },
  attention: { id: 'ordersIn.attention', defaultMessage: 'Attention' },
  deliveryNotFound: { id: 'ordersIn.deliveryNotFound', defaultMessage: '{delivery} delivery not found!' },
  sortDeliveryNumber: { id: 'ordersIn.sort.deliveryNumber', defaultMessage: 'Delivery Number' },
  sortStatus: { id: 'ordersIn.sort.status', defaultMessage: 'Status' },
  sortCreationDate: { id: 'ordersIn.sort.creationDate', defaultMessage: 'Creation date' },
  sortLastUpdateDate: { id: 'ordersIn.sort.lastUpdateDate', defaultMessage: 'Last update date' },
  sortSupplier: { id: 'ordersIn.sort.supplier', defaultMessage: 'Supplier' },
  filterPending: { id: 'ordersIn.filter.pending', defaultMessage: 'Status: Pending' },
  filterProcessing: { id: 'ordersIn.filter.processing', defaultMessage: 'Status: Processing' },
  filterPartFulfilled: { id: 'ordersIn.filter.partFulfilled', defaultMessage: 'Status: Part Fulfilled' },
  filterFulfilled: { id: 'ordersIn.filter.fulfilled', defaultMessage: 'Status: Fulfilled' },
}
