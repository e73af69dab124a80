/** Two decimals after a point, in every language; what rounds to nothing has no minus. */
export const formatPrice = (price: number) => price.toFixed(2).replace(/^-(0\.00)$/, '$1')

/** The values of an order's footer text. */
export const getFooterData = (parts: number, price: number) => ({ completed: parts, total: formatPrice(price) })
