/**
 * Texts for the column header of OrderList; {sortBy} is a placeholder.
 */
export const columnMessages = {
  field: { id: 'inventory.order', defaultMessage: 'Orders' },
  by: { id: 'inventory.order.sortBy', defaultMessage: '(by {sortBy})' },
  metric: { id: 'inventory.orders.status', defaultMessage: 'Status' },
}
