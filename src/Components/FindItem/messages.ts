export const messages = {
  selectAVariant: { id: 'RFID.findItem.selectAVariant', defaultMessage: 'Select a variant' },
  searchPlaceholder: { id: 'RFID.findItem.searchPlaceholder', defaultMessage: 'Search by serial number' },
  locatingVariant: { id: 'RFID.findItem.locatingVariant', defaultMessage: 'Locating Variant' },
  noVariants: { id: 'RFID.findItem.noVariants', defaultMessage: 'No variants' },
  signalStrength: { id: 'RFID.signalStrength', defaultMessage: 'Signal Strength' },
  start: { id: 'RFID.findItemStart', defaultMessage: 'Start' },
  stop: { id: 'RFID.findItemStop', defaultMessage: 'Stop' },
  noReaderTitle: { id: 'RFID.settings.title', defaultMessage: 'RFID device is not connected' },
  noReaderDescription: {
    id: 'RFID.settings.description',
    defaultMessage: 'Go to RFID settings to connect to a device.',
  },
  cancel: { id: 'RFID.settings.cancel', defaultMessage: 'Cancel' },
  settings: { id: 'RFID.settings.cta', defaultMessage: 'Settings' },
  retry: { id: 'alertPopup.retry', defaultMessage: 'Retry' },
}
