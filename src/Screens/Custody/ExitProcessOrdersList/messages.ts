/**
 * Holds the labels of the order list's sort and filter choices. The whole object goes to
 * getOrderOptions, so its keys matter as well as its texts. The filter choices carry "Status:" in
 * their own text, while filterStatus labels the field they belong to.
 */
export const messages = {
  sortOrderCode: { id: 'exitProcess.sort.orderCode', defaultMessage: 'Order Code' },
  sortOrderStatus: { id: 'exitProcess.sort.orderStatus', defaultMessage: 'Order Status' },
  sortCreationDate: { id: 'exitProcess.sort.creationDate', defaultMessage: 'Creation date' },
  sortLastUpdateDate: { id: 'exitProcess.sort.lastUpdateDate', defaultMessage: 'Last update date' },
  sortCustomerCode: { id: 'exitProcess.sort.customerCode', defaultMessage: 'Customer code' },
  sortCode: { id: 'exitProcess.sort.code', defaultMessage: 'Code' },
  filterStatus: { id: 'exitProcess.filter.status', defaultMessage: 'Status' },
  filterPending: { id: 'exitProcess.filter.pending', defaultMessage: 'Status: Pending' },
  filterProcessing: { id: 'exitProcess.filter.processing', defaultMessage: 'Status: Processing' },
  filterFulfilled: { id: 'exitProcess.filter.fulfilled', defaultMessage: 'Status: Fulfilled' },
}
