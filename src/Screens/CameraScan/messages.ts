/**
 * Holds the camera step's texts as react-intl descriptors, each with an English default.
 */
export const messages = {
  instruction: { id: 'scanner.instruction', defaultMessage: 'Scan the barcode!' },
  invalidItem: { id: 'format.error.item.title', defaultMessage: 'Invalid Item Code' },
  invalidItemHint: { id: 'format.error.item.desc', defaultMessage: 'Please enter or scan a valid item' },
}
