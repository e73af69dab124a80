/**
 * Texts for a summary of variants: its title, count and empty state, then those of a card.
 * `variantsCount` reads "1 variant" for 1 and "1,200 variants" for 1200. The last five ids also
 * stand in VariantSummaryCard's messages, so their defaults should change together.
 */
export const messages = {
  title: { id: 'variantsSummarySheet.title', defaultMessage: 'Summary' },
  variantsCount: {
    id: 'variantsSummarySheet.variantsCount',
    defaultMessage: '{count, number} {count, plural, one {variant} other {variants}}',
  },
  empty: { id: 'variantsSummarySheet.empty', defaultMessage: 'No variants to show' },
  availableQuantity: { id: 'variantsSummarySheet.availableQuantity', defaultMessage: 'Available Quantity: {quantity}' },
  moveQuantityError: {
    id: 'variantsSummarySheet.moveQuantityError',
    defaultMessage: "Move quantity can't be greater than {quantity}",
  },
  gps: { id: 'variantsSummarySheet.gps', defaultMessage: 'GPS' },
  locate: { id: 'variantsSummarySheet.locate', defaultMessage: 'Locate' },
  remove: { id: 'variantsSummarySheet.remove', defaultMessage: 'Remove' },
}
