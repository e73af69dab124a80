/**
 * Fallback title and empty-picture text for the item detail sheet.
 */
export const messages = {
  title: { id: 'productInfo.itemDetails.itemDetails', defaultMessage: 'Item Details' },
  uploadPhoto: { id: 'itemDetails.uploadPhoto', defaultMessage: 'Upload your photo' },
}
