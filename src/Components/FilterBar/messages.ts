/**
 * The heading of the filter box; the colon is added where it is drawn.
 */
export const messages = { filterBy: { id: 'inventory.query.filter.filterBy', defaultMessage: 'Filter by' } }
