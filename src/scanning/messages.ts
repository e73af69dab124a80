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
