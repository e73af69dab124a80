/**
 * Texts of the photo sheet; the title also names the add button.
 */
export const messages = {
  title: { id: 'addPhoto.title', defaultMessage: 'Add Photo' },
  submit: { id: 'addPhoto.submit', defaultMessage: 'Submit' },
  close: { id: 'addPhoto.close', defaultMessage: 'Close' },
}
