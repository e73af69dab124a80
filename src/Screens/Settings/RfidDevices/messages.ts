/**
 * Texts for the reader list, its status card and the messages about connecting. The placeholder in
 * rfidDeviceReady must keep the name deviceName, which useReaderDevices passes in: for R1 the
 * toast reads "RFID Device ready - R1". The screen's test looks for several of these English texts
 * word for word, so rewording them means changing the test too.
 */
export const messages = {
  title: { id: 'settings.title', defaultMessage: 'RFID Devices' },
  statusConnected: { id: 'RFID.settings.statusConnected', defaultMessage: 'RFID Connected' },
  statusDisconnected: { id: 'RFID.settings.statusDisconnected', defaultMessage: 'No device connected' },
  statusDisconnectedHint: {
    id: 'RFID.settings.statusDisconnectedHint',
    defaultMessage: 'Pick an available device below to pair',
  },
  availableDevices: { id: 'RFID.settings.availableDevices', defaultMessage: 'Available devices' },
  noAvailableDevice: { id: 'RFID.settings.noAvailableDevice', defaultMessage: 'No available device' },
  noDevicesHint: { id: 'RFID.settings.noDevicesHint', defaultMessage: 'Tap Refresh to scan again' },
  refreshList: { id: 'RFID.settings.refreshList', defaultMessage: 'Refresh list' },
  connect: { id: 'RFID.settings.connect', defaultMessage: 'Connect' },
  connected: { id: 'RFID.settings.connected', defaultMessage: 'Connected' },
  bluetoothPermissionRequired: {
    id: 'RFID.settings.bluetoothPermissionRequired',
    defaultMessage: 'Permission to access Bluetooth is required',
  },
  rfidDeviceReady: { id: 'RFID.settings.rfidDeviceReady', defaultMessage: 'RFID Device ready - {deviceName}' },
}
