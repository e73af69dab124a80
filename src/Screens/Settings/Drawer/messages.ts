/**
 * Names the drawer's entries for react-intl. The {completed} and {total} placeholders of
 * dataSyncDesc must match the keys that the drawer passes when formatting, or the numbers can't be
 * filled in.
 */
export const messages = {
  home: { id: 'navigation.home', defaultMessage: 'Home' },
  rfid: { id: 'navigation.rfid', defaultMessage: 'RFID Devices' },
  dataSync: { id: 'navigation.dataSync', defaultMessage: 'Data Sync' },
  dataSyncDesc: { id: 'navigation.dataSyncDesc', defaultMessage: '{completed} of {total} synced' },
  networkLogs: { id: 'navigation.networkLogs', defaultMessage: 'Network Logs' },
  about: { id: 'navigation.about', defaultMessage: 'About' },
  appSettings: { id: 'navigation.appSettings', defaultMessage: 'App Settings' },
  logout: { id: 'navigation.logout', defaultMessage: 'Logout' },
}
