export const readerMessages = {
  notConnected: { id: 'RFID.settings.title', defaultMessage: 'RFID device is not connected' },
  notConnectedHint: {
    id: 'RFID.settings.description',
    defaultMessage: 'Go to RFID settings to connect to a device.',
  },
  cancel: { id: 'RFID.settings.cancel', defaultMessage: 'Cancel' },
  settings: { id: 'RFID.settings.cta', defaultMessage: 'Settings' },
}
