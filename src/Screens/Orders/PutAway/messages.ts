/**
 * Texts of the put-away screen, its dialogs and its failures. Both halfDone and inDoubt take
 * {location}: the first is for goods known to be booked, the second for a booking that may have
 * gone through. The tests look for parts of several texts, such as "own label" and "still under
 * way", so rewording those defaults can fail them.
 */
export const messages = {
  titlePallet: { id: 'putAway.titlePallet', defaultMessage: 'Scan Pallet' },
  titleLocation: { id: 'putAway.titleLocation', defaultMessage: 'Scan Location' },
  titlePutAway: { id: 'putAway.titlePutAway', defaultMessage: 'Put Away' },
  palletId: { id: 'putAway.palletId', defaultMessage: 'Pallet ID' },
  location: { id: 'putAway.location', defaultMessage: 'Location' },
  attention: { id: 'putAway.attention', defaultMessage: 'Attention' },
  somethingWentWrong: { id: 'putAway.somethingWentWrong', defaultMessage: 'Something went Wrong!' },
  halfDone: {
    id: 'putAway.halfDone',
    defaultMessage: 'The goods are in stock at {location}. Press the arrow to finish the put-away.',
  },
  inDoubt: { id: 'putAway.inDoubt', defaultMessage: 'The goods may already be in stock at {location}.' },
  ownLabel: { id: 'putAway.ownLabel', defaultMessage: "This is the pallet's own label. Use it as the location?" },
  stillRunning: { id: 'putAway.stillRunning', defaultMessage: 'The put-away of this pallet is still under way.' },
  exitProcess: { id: 'putAway.exitProcess', defaultMessage: 'Exit Process ?' },
  areYouSure: { id: 'putAway.areYouSure', defaultMessage: 'Are you sure?' },
}
