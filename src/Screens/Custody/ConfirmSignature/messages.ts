/**
 * React-intl texts for the signature form; `ConfirmSignatureScreen` hands the whole object to
 * `SignatureForm` as its `labels`.
 */
export const messages = {
  comment: { id: 'confirmProperty.comment', defaultMessage: 'Comment' },
  signature: { id: 'confirmProperty.signature', defaultMessage: 'Signature' },
  confirm: { id: 'confirmProperty.confirm', defaultMessage: 'Confirm' },
  reset: { id: 'confirmProperty.reset', defaultMessage: 'Reset' },
}
