/**
 * The button texts of the label settings, with English defaults.
 */
export const messages = {
  new: { id: 'labelSettings.new', defaultMessage: 'New' },
  done: { id: 'labelSettings.done', defaultMessage: 'Done' },
}
