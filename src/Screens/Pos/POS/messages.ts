/**
 * Title and join question that `POS` hands to its event list.
 */
export const messages = {
  title: { id: 'pos.title', defaultMessage: 'POS' },
  joinQuestion: { id: 'pos.joinPOSModal.title', defaultMessage: 'Join POS Event?' },
}
