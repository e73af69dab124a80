/**
 * Texts of the location choice; the label follows the quantity, so 1 gives "1 item" and 5 gives "5
 * items".
 */
export const messages = {
  label: {
    id: 'locationGoodsOut.label',
    defaultMessage: 'Select a location to remove {quantity, plural, one {# item} other {# items}}',
  },
  noLocationsToPick: { id: 'itemLocationPicker.noLocationsToPick', defaultMessage: 'No locations to pick from.' },
  invalidLocation: { id: 'order.alert.wrongItemLocation', defaultMessage: 'Invalid location' },
}
