/**
 * Holds the editor's heading and button label as ids with fallback texts.
 */
export const messages = {
  title: { id: 'productData.title', defaultMessage: 'Product data' },
  enter: { id: 'productData.enter', defaultMessage: 'Enter' },
}
