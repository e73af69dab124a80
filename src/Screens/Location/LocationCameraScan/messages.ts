/**
 * Title and hint shown when a code is not a valid location.
 */
export const messages = {
  invalidLocation: { id: 'format.error.location.title', defaultMessage: 'Invalid Location Code' },
  invalidLocationHint: { id: 'format.error.location.desc', defaultMessage: 'Please enter or scan a valid location' },
}
