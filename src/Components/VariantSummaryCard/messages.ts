/**
 * Texts of the summary card; translations are found by id, and both quantity texts need a
 * `quantity` value when they are formatted.
 */
export const messages = {
  availableQuantity: { id: 'variantsSummarySheet.availableQuantity', defaultMessage: 'Available Quantity: {quantity}' },
  moveQuantityError: {
    id: 'variantsSummarySheet.moveQuantityError',
    defaultMessage: "Move quantity can't be greater than {quantity}",
  },
  gps: { id: 'variantsSummarySheet.gps', defaultMessage: 'GPS' },
  locate: { id: 'variantsSummarySheet.locate', defaultMessage: 'Locate' },
  remove: { id: 'variantsSummarySheet.remove', defaultMessage: 'Remove' },
}
