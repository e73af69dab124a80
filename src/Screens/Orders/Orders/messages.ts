/**
 * Names of the sort columns and status filters in the order list. The whole set is handed to
 * getOrderOptions, so its keys have to stay in step with what that function expects, while the
 * default texts can change freely.
 */
export const OrdersMessages = {
  sortOrderCode: { id: 'orders.sort.orderCode', defaultMessage: 'Order Code' },
  sortOrderStatus: { id: 'orders.sort.orderStatus', defaultMessage: 'Order Status' },
  sortCreationDate: { id: 'orders.sort.creationDate', defaultMessage: 'Creation date' },
  sortLastUpdateDate: { id: 'orders.sort.lastUpdateDate', defaultMessage: 'Last update date' },
  sortCustomerCode: { id: 'orders.sort.customerCode', defaultMessage: 'Customer code' },
  sortCode: { id: 'orders.sort.code', defaultMessage: 'Code' },
  filterPending: { id: 'orders.filter.pending', defaultMessage: 'Status: Pending' },
  filterProcessing: { id: 'orders.filter.processing', defaultMessage: 'Status: Processing' },
  filterFulfilled: { id: 'orders.filter.fulfilled', defaultMessage: 'Status: Fulfilled' },
}
