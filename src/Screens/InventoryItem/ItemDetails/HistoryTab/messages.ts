/**
 * Texts of the history tab for react-intl, where the plural in total gives "1 entry" but "0
 * entries" and "2 entries".
 */
export const messages = {
  searchPlaceholder: { id: 'itemDetails.history.searchPlaceholder', defaultMessage: 'Search Items' },
  empty: { id: 'itemDetails.history.empty', defaultMessage: 'No history yet' },
  loadFailed: { id: 'itemDetails.history.loadFailed', defaultMessage: 'Unable to load history' },
  total: {
    id: 'itemDetails.history.total',
    defaultMessage: '{total, number} {total, plural, one {entry} other {entries}}',
  },
}
