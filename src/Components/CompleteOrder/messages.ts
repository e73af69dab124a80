/**
 * Both questions share the same two answers; `completeKit` is the one asked for a kit.
 */
export const CompleteOrderMessages = {
  completeKit: { id: 'order.complete.kit', defaultMessage: 'Want to complete this kit?' },
  completeOrder: { id: 'order.complete.order', defaultMessage: 'Want to close this order?' },
  yes: { id: 'order.yes', defaultMessage: 'Yes' },
  no: { id: 'order.no', defaultMessage: 'No' },
}
