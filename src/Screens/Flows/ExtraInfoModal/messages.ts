/**
 * Texts of the sheet's heading and its two buttons.
 */
export const messages = {
  title: { id: 'extraInfo.title', defaultMessage: 'Extra Info' },
  save: { id: 'extraInfo.save', defaultMessage: 'Save' },
  clear: { id: 'extraInfo.clear', defaultMessage: 'Clear' },
}
