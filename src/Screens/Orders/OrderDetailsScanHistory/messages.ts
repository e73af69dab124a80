/**
 * Texts of the pick history, in react-intl's form; the names in braces must match the values
 * passed to formatMessage, such as items for the counter or location for a row.
 */
export const messages = {
  title: { id: 'order.detail.scanHistory.title', defaultMessage: 'Picklist for {orderName}' },
  counter: { id: 'order.detail.scanHistory.counter', defaultMessage: '{items} ITEMS' },
  helpText: { id: 'order.details.scanHistory.helpText', defaultMessage: 'Slide the item row, to see undo option.' },
  putBackConfirmation: {
    id: 'order.detail.scanHistory.putBackConfirmation',
    defaultMessage: 'Are you sure, you want to put back this item?',
  },
  undo: { id: 'order.detail.scanHistory.undo', defaultMessage: 'Undo?' },
  pickedFrom: { id: 'order.detail.scanHistory.pickedFrom', defaultMessage: 'Picked from: {location}' },
}
