/**
 * Texts for the location bar and for the reasons why a row was not booked.
 */
export const messages = {
  location: { id: 'RFID.location', defaultMessage: 'Location' },
  itemNotFound: { id: 'itemNotFound.title', defaultMessage: 'Item not found' },
  unanswered: {
    id: 'batchScan.unanswered',
    defaultMessage: 'No reply: this may have been booked. Check the stock before you repeat it.',
  },
}
