/**
 * Heading and field label of the location lookup screen.
 */
export const messages = {
  title: { id: 'locationRead.title', defaultMessage: 'Location Confirm' },
  location: { id: 'locationRead.location', defaultMessage: 'Location' },
}
