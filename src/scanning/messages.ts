/**
 * Holds the texts of scanning screens as descriptors: an id for the translation and an English
 * default. The groups cover a reader that is not connected, codes of the wrong kind, and scans
 * that were not taken. Entries with the same default, such as `settings` and `settingsTitle`, have
 * ids of their own, so their translations can differ.
 */
export const readerMessages = {
  notConnected: { id: 'RFID.settings.title', defaultMessage: 'RFID device is not connected' },
  notConnectedHint: {
    id: 'RFID.settings.description',
    defaultMessage: 'Go to RFID settings to connect to a device.',
  },
  cancel: { id: 'RFID.settings.cancel', defaultMessage: 'Cancel' },
  settings: { id: 'RFID.settings.cta', defaultMessage: 'Settings' },
  settingsTitle: { id: 'order.alert.settingsTitle', defaultMessage: 'Settings' },
  rfidNotConnected: {
    id: 'order.alert.rfidNotConnected',
    defaultMessage: 'RFID device is not connected. Please go to settings to connect.',
  },
  ok: { id: 'general.Ok', defaultMessage: 'Ok' },
  somethingWentWrong: { id: 'order.alert.somethingWentWrong', defaultMessage: 'Something went wrong' },
  goToSettings: { id: 'order.alert.goToSettings', defaultMessage: 'Go to Settings' },
}

export const invalidCodeMessages = {
  item: { id: 'format.error.item.title', defaultMessage: 'Invalid Item Code' },
  itemHint: { id: 'format.error.item.desc', defaultMessage: 'Please enter or scan a valid item' },
  location: { id: 'format.error.location.title', defaultMessage: 'Invalid Location Code' },
  locationHint: { id: 'format.error.location.desc', defaultMessage: 'Please enter or scan a valid location' },
}

/**
 * The names in braces are placeholders: whoever formats these texts has to pass `code` for the
 * first and `codes` for the second.
 */
export const scanMessages = {
  notAdded: { id: 'scan.notAdded', defaultMessage: '{code} was not added. Wait a moment and scan it again.' },
  notTaken: { id: 'scan.notTaken', defaultMessage: 'Scanned beneath a question, and not taken: {codes}' },
}
