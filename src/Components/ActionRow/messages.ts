/**
 * Holds the fallback caption, with English for a catalog without it.
 */
export const messages = {
  shortQuantity: { id: 'inventory.quantity.short', defaultMessage: 'Qty' },
}
