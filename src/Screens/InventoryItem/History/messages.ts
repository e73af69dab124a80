/**
 * Text ids and English defaults for the history list and its comment box. commentAdded is the line
 * in a comment's card, commentSaved the alert after sending. The ids of close and add begin with
 * labelSettings, so their translations are not found under history.
 */
export const messages = {
  title: { id: 'history.title', defaultMessage: 'History' },
  commentAdded: { id: 'history.commentAdded', defaultMessage: 'Comment Added' },
  addComment: { id: 'history.addComment', defaultMessage: 'Add Comment' },
  writeComment: { id: 'history.writeComment', defaultMessage: 'Write a comment...' },
  commentSaved: { id: 'history.commentSaved', defaultMessage: 'Comment added!' },
  noData: { id: 'history.noData', defaultMessage: 'No Data' },
  openAddedImage: { id: 'history.openAddedImage', defaultMessage: 'Open added photo' },
  openSignatureImage: { id: 'history.openSignatureImage', defaultMessage: 'Open signature photo' },
  close: { id: 'labelSettings.close', defaultMessage: 'Close' },
  add: { id: 'labelSettings.add', defaultMessage: 'Add' },
  loadFailed: { id: 'itemDetails.history.loadFailed', defaultMessage: 'Unable to load history' },
}
