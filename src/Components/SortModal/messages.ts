/**
 * Holds the sort sheet's texts, each an id with its English default.
 */
export const messages = {
  sortBy: { id: 'sortModal.sortBy', defaultMessage: 'Sort by' },
  noSortOptions: { id: 'sortModal.noSortOptions', defaultMessage: 'No sort options available' },
  clear: { id: 'sortModal.clear', defaultMessage: 'Clear' },
}
