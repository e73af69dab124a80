/**
 * Holds the texts of the return confirmation. The whole object is passed to SignatureForm as its
 * labels, so comment, signature, confirm and reset must keep these keys; the other two are
 * formatted by the screen.
 */
export const messages = {
  propertyImage: { id: 'exitProcessReturnImpound.propertyImage', defaultMessage: 'Property Image' },
  comment: { id: 'exitProcessReturnImpound.comment', defaultMessage: 'Comment' },
  signature: { id: 'exitProcessReturnImpound.signature', defaultMessage: 'Signature' },
  confirmPropertyReturned: {
    id: 'exitProcessReturnImpound.confirmPropertyReturned',
    defaultMessage: 'I confirm this is my property and it has been returned to me.',
  },
  confirm: { id: 'exitProcessReturnImpound.confirm', defaultMessage: 'Confirm' },
  reset: { id: 'exitProcessReturnImpound.reset', defaultMessage: 'Reset' },
}
