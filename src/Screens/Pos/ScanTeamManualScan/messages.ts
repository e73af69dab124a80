/**
 * Holds the title of the screen for typing a customer's code.
 */
export const messages = {
  title: { id: 'Team.title', defaultMessage: 'Enter Barcode' },
}
