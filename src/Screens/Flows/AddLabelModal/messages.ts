/**
 * Texts of the label sheet, handed to AddSheet as one object.
 */
export const messages = {
  title: { id: 'addLabel.title', defaultMessage: 'Add Labels' },
  submit: { id: 'addLabel.submit', defaultMessage: 'Submit' },
  close: { id: 'addLabel.close', defaultMessage: 'Close' },
}
