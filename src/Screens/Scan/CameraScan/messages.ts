/**
 * Holds the title and hint for an invalid item code.
 */
export const messages = {
  invalidItem: { id: 'format.error.item.title', defaultMessage: 'Invalid Item Code' },
  invalidItemHint: { id: 'format.error.item.desc', defaultMessage: 'Please enter or scan a valid item' },
}
