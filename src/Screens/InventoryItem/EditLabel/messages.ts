/**
 * Text ids and English default texts for editing a label: the title, the placeholder for a name
 * that may be left out, and the names of six colours.
 */
export const messages = {
  title: { id: 'editLabel.title', defaultMessage: 'Edit Label' },
  placeholder: { id: 'editLabel.placeholder', defaultMessage: 'Label Name (optional)' },
  colorGreen: { id: 'editLabel.colorGreen', defaultMessage: 'Green' },
  colorYellow: { id: 'editLabel.colorYellow', defaultMessage: 'Yellow' },
  colorOrange: { id: 'editLabel.colorOrange', defaultMessage: 'Orange' },
  colorRed: { id: 'editLabel.colorRed', defaultMessage: 'Red' },
  colorPurple: { id: 'editLabel.colorPurple', defaultMessage: 'Purple' },
  colorBlue: { id: 'editLabel.colorBlue', defaultMessage: 'Blue' },
}
