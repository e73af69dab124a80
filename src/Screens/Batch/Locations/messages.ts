/**
 * Texts for the table's two column headings and its total.
 */
export const messages = {
  location: { id: 'location.title', defaultMessage: 'Location' },
  quantity: { id: 'search.quantity', defaultMessage: 'Quantity' },
  total: { id: 'search.total', defaultMessage: 'Total' },
}
