/**
 * Holds the labels of the bag's details and the two reasons for refusing a tag. The labels end in
 * " - " because the value follows directly.
 */
export const messages = {
  locationLabel: { id: 'scanBagScreen.locationLabel', defaultMessage: 'Location - ' },
  parentLabel: { id: 'scanBagScreen.parentLabel', defaultMessage: 'Parent - ' },
  parentLocationLabel: { id: 'scanBagScreen.parentLocationLabel', defaultMessage: 'Parent Location - ' },
  scannedTagIsLocation: { id: 'scanBagScreen.scannedTagIsLocation', defaultMessage: 'Scanned Tag is Location' },
  scannedTagIsWristBand: { id: 'scanBagScreen.scannedTagIsWristBand', defaultMessage: 'Scanned Tag is Wrist Band' },
}
