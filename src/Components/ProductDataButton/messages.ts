/**
 * Texts of the product data button, with their English defaults.
 */
export const messages = {
  enterProductData: { id: 'productInfo.enterProductData', defaultMessage: 'Enter product data' },
  added: { id: 'productInfo.enterProductData.added', defaultMessage: 'Done' },
}
