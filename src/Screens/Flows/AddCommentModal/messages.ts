/**
 * Texts of the comment sheet; AddSheet gets the whole object, and the modal formats the
 * placeholder itself.
 */
export const messages = {
  title: { id: 'addComment.title', defaultMessage: 'Add Comment' },
  placeholder: { id: 'addComment.writeCommentPlaceholder', defaultMessage: 'Write a comment...' },
  submit: { id: 'addComment.submitButton', defaultMessage: 'Submit' },
  close: { id: 'addComment.closeButton', defaultMessage: 'Close' },
}
