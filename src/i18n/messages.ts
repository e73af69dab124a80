/** Leaving a process, and the count of changes still to be sent. */
export const goHomeMessages = {
  title: { id: 'navigation.goHome.title', defaultMessage: 'Exit Process' },
  question: { id: 'navigation.goHome.question', defaultMessage: 'Are you sure you want to exit?' },
  cancel: { id: 'navigation.goHome.cancel', defaultMessage: 'Cancel' },
  confirm: { id: 'navigation.goHome.confirm', defaultMessage: 'Exit' },
  updatesPending: { id: 'navigation.goHome.updatesPendingCount', defaultMessage: '{count} item(s) pending update' },
}

export const commonMessages = {
  ok: { id: 'common.ok', defaultMessage: 'OK' },
  cancel: { id: 'common.cancel', defaultMessage: 'Cancel' },
  yes: { id: 'common.yes', defaultMessage: 'Yes' },
  no: { id: 'common.no', defaultMessage: 'No' },
  error: { id: 'common.error', defaultMessage: 'Error' },
  somethingWentWrong: { id: 'common.somethingWentWrong', defaultMessage: 'Something went wrong' },
  noConnection: { id: 'common.noConnection', defaultMessage: 'The server could not be reached. Please try again.' },
  bluetoothPermissionRequired: {
    id: 'common.bluetoothPermissionRequired',
    defaultMessage: 'Permission to access Bluetooth is required',
  },
}

/** Messages of store commands and device helpers. */
export const storeMessages = {
  warning: { id: 'store.warning', defaultMessage: 'Warning' },
  offlineDataMustSync: {
    id: 'store.offlineDataMustSync',
    defaultMessage: 'Offline data must be synced online before logging out.',
  },
  savedDataUnreadable: {
    id: 'store.savedDataUnreadable',
    defaultMessage: 'Some saved data could not be read. It is kept on the device, but the app starts without it.',
  },
  okay: { id: 'store.okay', defaultMessage: 'Okay' },
  sessionEnded: { id: 'store.sessionEnded', defaultMessage: 'Your session has ended. Please sign in again.' },
  errorUpdatingStockcheck: { id: 'store.errorUpdatingStockcheck', defaultMessage: 'Error updating stockcheck' },
  errorSyncingStockCheckStatus: {
    id: 'store.errorSyncingStockCheckStatus',
    defaultMessage: 'Error syncing StockCheck status',
  },
  failedToUpdateRfidPower: { id: 'store.failedToUpdateRfidPower', defaultMessage: 'Failed to update RFID power' },
  rfidPowerUpdated: { id: 'store.rfidPowerUpdated', defaultMessage: 'RFID power updated to {power} dBm' },
  rfidDeviceReady: { id: 'store.rfidDeviceReady', defaultMessage: 'RFID Device ready - {deviceName}' },
  attention: { id: 'store.attention', defaultMessage: 'Attention' },
  locationPermissionRequired: {
    id: 'store.locationPermissionRequired',
    defaultMessage: 'Location permission is required for searching for Bluetooth Printers.',
  },
  proceed: { id: 'store.proceed', defaultMessage: 'Proceed' },
  searchingPrinters: {
    id: 'store.searchingPrinters',
    defaultMessage: 'Searching for Network, USB, Bluetooth printers',
  },
}
