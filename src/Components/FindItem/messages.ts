/**
 * Names the texts of the find-item view as descriptors of id and default text; signalStrength,
 * start and stop have ids outside the "RFID.findItem." prefix, so a search for that prefix misses
 * them.
 */
export const messages = {
  selectAVariant: { id: 'RFID.findItem.selectAVariant', defaultMessage: 'Select a variant' },
  searchPlaceholder: { id: 'RFID.findItem.searchPlaceholder', defaultMessage: 'Search by serial number' },
  locatingVariant: { id: 'RFID.findItem.locatingVariant', defaultMessage: 'Locating Variant' },
  noVariants: { id: 'RFID.findItem.noVariants', defaultMessage: 'No variants' },
  signalStrength: { id: 'RFID.signalStrength', defaultMessage: 'Signal Strength' },
  start: { id: 'RFID.findItemStart', defaultMessage: 'Start' },
  stop: { id: 'RFID.findItemStop', defaultMessage: 'Stop' },
}
