/**
 * The dropdown's own texts; `{label}` is filled with the field's label.
 */
export const messages = {
  selectLabel: { id: 'elementDropdown.selectLabel', defaultMessage: 'Select {label}' },
  searchPlaceholder: { id: 'elementDropdown.searchPlaceholder', defaultMessage: 'Search...' },
}
