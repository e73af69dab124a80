/**
 * Message descriptors, each an id with its English default text, for a dialog that asks whether
 * the scanned location or the preferred one is to be used.
 */
export const messages = {
  title: { id: 'confirmPreferredLocationModal.title', defaultMessage: 'Confirm Location' },
  useScannedLocation: {
    id: 'confirmPreferredLocationModal.useScannedLocation',
    defaultMessage: 'Use Scanned Location ',
  },
  continue: { id: 'confirmPreferredLocationModal.continue', defaultMessage: 'Continue' },
  cancel: { id: 'confirmPreferredLocationModal.cancel', defaultMessage: 'Cancel' },
  usePreferredLocation: {
    id: 'confirmPreferredLocationModal.usePreferredLocation',
    defaultMessage: 'Use Preferred Location ',
  },
}
