/**
 * Holds the dropdown's texts; {label} is filled in when formatting.
 */
export const messages = {
  selectLabel: { id: 'appDropdown.selectLabel', defaultMessage: 'Select {label}' },
  searchPlaceholder: { id: 'appDropdown.searchPlaceholder', defaultMessage: 'Search…' },
}
