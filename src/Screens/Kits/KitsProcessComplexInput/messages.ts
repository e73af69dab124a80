/**
 * Texts of the quantity form, each with an id and an English default. `DetailView` fills
 * `{quantity}`, so a renamed placeholder must be renamed there as well.
 */
export const messages = {
  title: { id: 'kitProcessComplexInput.title', defaultMessage: 'Scan Component' },
  titleLocation: { id: 'kitProcessComplexInput.titleLocation', defaultMessage: 'Scan Location' },
  notInList: {
    id: 'kitProcessComplexInput.scannedItemNotInList',
    defaultMessage: 'Scanned item is not a component of this kit.',
  },
  expired: {
    id: 'kitProcessComplexInput.scannedItemExpired',
    defaultMessage: 'Scanned item is expired. Please Confirm, if you want this top-up?',
  },
  availableQuantity: {
    id: 'kitProcessComplexInput.availableQuantity',
    defaultMessage: 'Available Quantity: {quantity}',
  },
}
