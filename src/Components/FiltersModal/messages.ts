/**
 * Holds the intl ids and default English texts of the filters modal; selectedCount takes {count}
 * and {label}, and selectLabel takes {label}, from the values given when the text is formatted.
 */
export const messages = {
  filters: { id: 'filtersModal.filters', defaultMessage: 'Filters' },
  noFiltersAvailable: { id: 'filtersModal.noFiltersAvailable', defaultMessage: 'No filters available' },
  apply: { id: 'filtersModal.apply', defaultMessage: 'Apply' },
  clearAll: { id: 'filtersModal.clearAll', defaultMessage: 'Clear all' },
  from: { id: 'filtersModal.from', defaultMessage: 'From' },
  to: { id: 'filtersModal.to', defaultMessage: 'To' },
  selectedCount: { id: 'filtersModal.selectedCount', defaultMessage: '{count} {label}(s) selected' },
  selectLabel: { id: 'filtersModal.selectLabel', defaultMessage: 'Select {label}' },
}
