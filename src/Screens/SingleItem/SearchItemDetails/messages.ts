/**
 * Headings, link and button texts of the RFID result's card, with English defaults for ids without
 * a translation.
 */
export const messages = {
  variantDetails: { id: 'productInfo.itemDetails.variantDetails', defaultMessage: 'Variant Details' },
  details: { id: 'productInfo.itemDetails.details', defaultMessage: 'Details' },
  locate: { id: 'productInfo.itemDetails.locate', defaultMessage: 'Locate Tag' },
  itemDetails: { id: 'productInfo.itemDetails.itemDetails', defaultMessage: 'Item Details' },
}
