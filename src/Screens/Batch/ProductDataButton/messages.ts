/**
 * Two texts about entering product data, with their English defaults.
 */
export const messages = {
  enterProductData: { id: 'productInfo.enterProductData', defaultMessage: 'Enter product data' },
  productDataAdded: { id: 'productInfo.enterProductData.added', defaultMessage: 'Done' },
}
