/** Leaving a process, and the count of changes still to be sent. */
export const goHomeMessages = {
  title: { id: 'navigation.goHome.title', defaultMessage: 'Exit Process' },
  question: { id: 'navigation.goHome.question', defaultMessage: 'Are you sure you want to exit?' },
  scansLost: { id: 'navigation.goHome.scansLost', defaultMessage: 'Your scanned items will be lost.' },
  stillBooking: {
    id: 'navigation.goHome.stillBooking',
    defaultMessage: 'A booking is still under way. Signing out now would cut it off.',
  },
  cancel: { id: 'navigation.goHome.cancel', defaultMessage: 'Cancel' },
  confirm: { id: 'navigation.goHome.confirm', defaultMessage: 'Exit' },
  updatesPending: { id: 'navigation.goHome.updatesPendingCount', defaultMessage: '{count} item(s) pending update' },
}

/**
 * Shared texts for buttons and general notices. `showAlert` takes its OK button from here, and
 * `showConfirmation` falls back to `yes` and `no` when no button text is given. The ids are the
 * keys into the catalogs and need not follow the property names: `retry` has the id
 * `alertPopup.retry`. To change a text, change `defaultMessage` and the English catalog together,
 * since a test requires them to be equal. A new id needs an entry in the catalog of each language;
 * at run time a missing one raises no error, as the formatter in `globalIntl` ignores it and shows
 * the English default.
 */
export const commonMessages = {
  ok: { id: 'common.ok', defaultMessage: 'OK' },
  cancel: { id: 'common.cancel', defaultMessage: 'Cancel' },
  retry: { id: 'alertPopup.retry', defaultMessage: 'Retry' },
  yes: { id: 'common.yes', defaultMessage: 'Yes' },
  no: { id: 'common.no', defaultMessage: 'No' },
  success: { id: 'common.success', defaultMessage: 'Success' },
  error: { id: 'common.error', defaultMessage: 'Error' },
  somethingWentWrong: { id: 'common.somethingWentWrong', defaultMessage: 'Something went wrong' },
  noConnection: { id: 'common.noConnection', defaultMessage: 'The server could not be reached. Please try again.' },
  bluetoothPermissionRequired: {
    id: 'common.bluetoothPermissionRequired',
    defaultMessage: 'Permission to access Bluetooth is required',
  },
}

/** A booking whose reply was lost: see `useRepeatGuard`. */
export const repeatMessages = {
  unanswered: { id: 'productInfo.saveUnanswered', defaultMessage: 'No reply: these goods may have been booked.' },
  question: {
    id: 'productInfo.saveAgainQuestion',
    defaultMessage: 'Check the stock first: saving again could book them twice.',
  },
  save: { id: 'productInfo.save', defaultMessage: 'Save' },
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
  workNotStored: {
    id: 'store.workNotStored',
    defaultMessage:
      'Your work could not be stored on this device. Keep the app open and do not enter it again: it will be sent once it is stored.',
  },
  pageForAnswer: {
    id: 'store.pageForAnswer',
    defaultMessage: 'The service could not be reached ({status}). Check the network connection and try again.',
  },
  wifiPage: {
    id: 'store.wifiPage',
    defaultMessage:
      'The network answered with a web page in place of the service. Check whether the Wi-Fi asks you to sign in, then try again.',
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

/** What buttons and marks without a text say to a screen reader: see `useActionName`. */
export const actionMessages = {
  add: { id: 'action.add', defaultMessage: 'add {name}' },
  ascending: { id: 'action.ascending', defaultMessage: 'ascending' },
  back: { id: 'action.back', defaultMessage: 'back' },
  boxMode: { id: 'action.boxMode', defaultMessage: 'box mode' },
  busy: { id: 'action.busy', defaultMessage: 'busy' },
  camera: { id: 'action.camera', defaultMessage: 'camera' },
  clear: { id: 'action.clear', defaultMessage: 'clear {name}' },
  close: { id: 'action.close', defaultMessage: 'close' },
  delete: { id: 'action.delete', defaultMessage: 'delete {name}' },
  descending: { id: 'action.descending', defaultMessage: 'descending' },
  dialog: { id: 'action.dialog', defaultMessage: 'dialog' },
  edit: { id: 'action.edit', defaultMessage: 'edit {name}' },
  enter: { id: 'action.enter', defaultMessage: 'enter' },
  filter: { id: 'action.filter', defaultMessage: 'filter' },
  help: { id: 'action.help', defaultMessage: 'help' },
  home: { id: 'action.home', defaultMessage: 'Home' },
  hours: { id: 'action.hours', defaultMessage: 'hours' },
  info: { id: 'action.info', defaultMessage: 'info' },
  less: { id: 'action.less', defaultMessage: '{name} minus' },
  locate: { id: 'action.locate', defaultMessage: 'locate {name}' },
  location: { id: 'action.location', defaultMessage: 'location' },
  menu: { id: 'action.menu', defaultMessage: 'menu' },
  minutes: { id: 'action.minutes', defaultMessage: 'minutes' },
  more: { id: 'action.more', defaultMessage: '{name} plus' },
  moreInfo: { id: 'action.moreInfo', defaultMessage: 'More info' },
  next: { id: 'action.next', defaultMessage: 'next' },
  nextMonth: { id: 'action.nextMonth', defaultMessage: 'next month' },
  nextYear: { id: 'action.nextYear', defaultMessage: 'next year' },
  offline: { id: 'action.offline', defaultMessage: 'offline' },
  online: { id: 'action.online', defaultMessage: 'online' },
  photo: { id: 'action.photo', defaultMessage: 'photo' },
  previous: { id: 'action.previous', defaultMessage: 'previous' },
  previousMonth: { id: 'action.previousMonth', defaultMessage: 'previous month' },
  previousYear: { id: 'action.previousYear', defaultMessage: 'previous year' },
  print: { id: 'action.print', defaultMessage: 'print {name}' },
  quantity: { id: 'action.quantity', defaultMessage: 'quantity' },
  readerConnected: { id: 'action.readerConnected', defaultMessage: 'RFID reader connected' },
  readerMissing: { id: 'action.readerMissing', defaultMessage: 'RFID reader not connected' },
  readTags: { id: 'action.readTags', defaultMessage: 'read RFID tags' },
  remove: { id: 'action.remove', defaultMessage: 'remove {name}' },
  search: { id: 'action.search', defaultMessage: 'search' },
  settings: { id: 'action.settings', defaultMessage: 'settings' },
  showPassword: { id: 'action.showPassword', defaultMessage: 'show password while held' },
  signature: { id: 'action.signature', defaultMessage: 'signature' },
  sort: { id: 'action.sort', defaultMessage: 'Sort' },
  typeCode: { id: 'action.typeCode', defaultMessage: 'enter a code' },
}
