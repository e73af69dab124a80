/**
 * Button labels, keyed by the `QueryType` values because the bar looks them up as
 * `messages[panel]`.
 */
export const messages = {
  search: { id: 'inventory.query.search', defaultMessage: 'Search' },
  filter: { id: 'inventory.query.filter', defaultMessage: 'Filter' },
  sort: { id: 'inventory.query.sort', defaultMessage: 'Sort' },
}
