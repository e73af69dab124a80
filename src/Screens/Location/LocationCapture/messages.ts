/**
 * Texts of the location step: headings, the button, the questions about stock and the order line.
 * onlyFewPresent needs a count and uses it twice: with 2 it reads "There are only 2 items
 * available. Would you like to take the 2 items?"
 */
export const messages = {
  title: { id: 'singleScanlocation.title', defaultMessage: 'Scan Location' },
  location: { id: 'locationRead.location', defaultMessage: 'Location' },
  enter: { id: 'genera.Enter', defaultMessage: 'Enter' },
  scannedDifferentLocation: {
    id: 'locationCapture.scannedDifferentLocationConfirmation',
    defaultMessage: 'You have scanned an alternative location, please confirm?',
  },
  itemNotPresent: { id: 'locationRead.itemNotPresent', defaultMessage: 'Item not present in this location' },
  onlyFewPresent: {
    id: 'locationCapture.onlyFewQuantityPresentConfirmation',
    defaultMessage: 'There are only {count} items available. Would you like to take the {count} items?',
  },
  locationForItem: { id: 'singleScan.locationForItem', defaultMessage: 'Location for Item:' },
  noLocationInfo: { id: 'singleScan.noLocationInfo', defaultMessage: 'No location information available' },
}
