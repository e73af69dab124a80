/**
 * English default texts for a variant's units, location and status; `units` reads "1 Unit" for 1
 * and "3 Units" for 3.
 */
export const messages = {
  units: {
    id: 'variantItem.units',
    defaultMessage: '{count, number} {count, plural, one {Unit} other {Units}}',
  },
  noLocation: { id: 'variantItem.noLocation', defaultMessage: 'No location' },
  gps: { id: 'variantItem.field.gps', defaultMessage: 'GPS' },
  active: { id: 'variantItem.status.active', defaultMessage: 'Active' },
  archived: { id: 'variantItem.status.archived', defaultMessage: 'Archived' },
}
