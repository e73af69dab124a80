/**
 * Label of the submit button when the caller gives none.
 */
export const messages = {
  create: { id: 'createFlowModal.create', defaultMessage: 'Create' },
}
