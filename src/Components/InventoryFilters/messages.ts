/**
 * Texts for the filter and sort sheets, kept in one group per sheet. The names in braces must
 * match the values given when formatting: count is the number of chosen values, and label is the
 * name of the field, so a field labelled Lot gives "Select Lot".
 */
export const filterMessages = {
  filter: { id: 'inventoryFilters.filter', defaultMessage: 'Filter' },
  apply: { id: 'inventoryFilters.apply', defaultMessage: 'Apply' },
  clearAll: { id: 'inventoryFilters.clearAll', defaultMessage: 'Clear All' },
  noFilters: { id: 'inventoryFilters.noFilters', defaultMessage: 'No filters available' },
  from: { id: 'inventoryFilters.from', defaultMessage: 'From' },
  to: { id: 'inventoryFilters.to', defaultMessage: 'To' },
  selectedCount: { id: 'inventoryFilters.selectedCount', defaultMessage: '{count} selected' },
  selectLabel: { id: 'inventoryFilters.selectLabel', defaultMessage: 'Select {label}' },
}

/**
 * Clear and apply have ids of their own here, so that they can be translated separately from those
 * of the filter sheet.
 */
export const sortMessages = {
  sort: { id: 'inventorySort.sort', defaultMessage: 'Sort' },
  sortBy: { id: 'inventorySort.sortBy', defaultMessage: 'Sort by' },
  order: { id: 'inventorySort.order', defaultMessage: 'Order' },
  ascending: { id: 'inventorySort.ascending', defaultMessage: 'Ascending (A → Z)' },
  descending: { id: 'inventorySort.descending', defaultMessage: 'Descending (Z → A)' },
  apply: { id: 'inventorySort.apply', defaultMessage: 'Apply' },
  clear: { id: 'inventorySort.clear', defaultMessage: 'Clear' },
  noOptions: { id: 'inventorySort.noOptions', defaultMessage: 'No sort options available' },
}
