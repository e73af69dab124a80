/**
 * Holds the texts of the tag chooser; `mode` picks between the two headings, and the rest serve
 * both modes.
 */
export const messages = {
  title: { id: 'scanTag.title', defaultMessage: 'Scan' },
  tagHeading: { id: 'scanTag.tagHeading', defaultMessage: 'Scan Tag' },
  locationHeading: { id: 'scanTag.locationHeading', defaultMessage: 'Scan Location' },
  description: {
    id: 'scanTag.description',
    defaultMessage:
      'Press the scan button on your device. Alternatively tap the camera icon or enter the barcode manually.',
  },
}
