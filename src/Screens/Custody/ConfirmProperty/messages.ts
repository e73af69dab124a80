/**
 * Two react-intl texts for confirming property; `successfullySubmitted` is the question that
 * `useConfirmProperty` asks after a submission.
 */
export const messages = {
  propertyImage: { id: 'confirmProperty.propertyImage', defaultMessage: 'Property Image' },
  successfullySubmitted: {
    id: 'confirmProperty.successfullySubmitted',
    defaultMessage: 'Succesfully Submitted! Do you wish to scan another one?',
  },
}
