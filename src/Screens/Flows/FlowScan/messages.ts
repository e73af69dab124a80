export const messages = {
  sortByTitle: { id: 'sortModal.sortBy', defaultMessage: 'Sort by' },
  sortOptionNone: { id: 'sortModal.none', defaultMessage: 'None' },
  sortOptionLocationAsc: { id: 'sortModal.locationAsc', defaultMessage: 'Preferred Storage Location: A → Z' },
  sortOptionLocationDesc: { id: 'sortModal.locationDesc', defaultMessage: 'Preferred Storage Location: Z → A' },
  done: { id: 'order.detail.done', defaultMessage: 'Done' },

  identifyNotFoundHeader: {
    id: 'order.alert.identifyNotFoundHeader',
    defaultMessage: 'Variant not found for the following scans (reverted):',
  },
  identifyNotFoundAtLocationHeader: {
    id: 'order.alert.identifyNotFoundAtLocationHeader',
    defaultMessage: 'Variant not found at location {location} for the following scans (reverted):',
  },
  duplicateSerialsHeader: {
    id: 'order.alert.duplicateSerialsHeader',
    defaultMessage: 'Serial numbers already scanned in this batch:',
  },
  attention: { id: 'order.alert.attention', defaultMessage: 'Attention!' },
  errorCompletingOrder: {
    id: 'order.alert.errorCompletingOrder',
    defaultMessage: 'There was an error completing the order.',
  },
  selectVariant: { id: 'RFID.findItem.selectAVariant', defaultMessage: 'Select a variant' },
  locationRequired: { id: 'order.alert.locationRequired', defaultMessage: 'Location is required' },

  successTitle: { id: 'order.detail.successTitle', defaultMessage: 'Success' },
  stepCompletedWithPod: { id: 'order.detail.stepCompletedWithPod', defaultMessage: 'Step completed with POD' },
  stepCompleted: { id: 'order.detail.stepCompleted', defaultMessage: 'Step completed' },

  itemNotOnList: { id: 'order.alert.itemNotOnList', defaultMessage: 'Item {barcode} not on list' },
  quantityReached: { id: 'order.alert.quantityReached', defaultMessage: 'Quantity reached' },
  fromItemLocation: { id: 'order.detail.fromItemLocation', defaultMessage: 'From Item Location' },
  toLocationTitle: { id: 'order.detail.toLocationTitle', defaultMessage: 'To Location' },
  fromLocationTitle: { id: 'order.detail.fromLocationTitle', defaultMessage: 'From Location' },

  somethingWentWrong: { id: 'order.alert.somethingWentWrong', defaultMessage: 'Something went wrong' },

  printAllTitle: { id: 'order.detail.printAllTitle', defaultMessage: 'Print all ?' },
  printAllMessage: { id: 'order.detail.printAllMessage', defaultMessage: 'You are about to print all {count} items' },
  pleaseAddExtraInfo: {
    id: 'order.detail.pleaseAddExtraInfo',
    defaultMessage: 'Please add extra info\nin the space above',
  },
  failedToSubmitComment: { id: 'order.alert.failedToSubmitComment', defaultMessage: 'Failed to submit comment' },
  commentAdded: { id: 'order.alert.commentAdded', defaultMessage: 'Comment added!' },
  labelsUpdated: { id: 'order.alert.labelsUpdated', defaultMessage: 'Labels updated!' },
  photoAdded: { id: 'order.alert.photoAdded', defaultMessage: 'Photo added!' },
  printingItems: { id: 'order.detail.printingItems', defaultMessage: 'Printing {count} item(s)' },
  itemNotAllowedInLocation: {
    id: 'order.alert.itemNotAllowedInLocation',
    defaultMessage: 'Item {barcode} not allowed in this location',
  },
  locationMaxCapacity: {
    id: 'order.alert.locationMaxCapacity',
    defaultMessage: 'Location {location} has reached its maximum capacity of {maxCount} items',
  },
  itemErrorLine: { id: 'order.alert.itemErrorLine', defaultMessage: 'Item - {barcode} Error - {error}\n' },

  exitLeave: { id: 'order.detail.exitLeave', defaultMessage: 'Leave' },
  exitLeaveDesc: { id: 'order.detail.exitLeaveDesc', defaultMessage: 'Go back to orders' },
  exitCancel: { id: 'order.detail.exitCancel', defaultMessage: 'Cancel' },
  exitCancelDesc: { id: 'order.detail.exitCancelDesc', defaultMessage: 'Return to scanning' },
  exitScansLost: {
    id: 'order.detail.exitScansLost',
    defaultMessage: '{count} scanned item(s) have not been submitted and will be lost.',
  },
  exitSubmitAndExit: { id: 'order.detail.exitSubmitAndExit', defaultMessage: 'Submit & Exit' },
  exitSubmitAndExitDesc: {
    id: 'order.detail.exitSubmitAndExitDesc',
    defaultMessage: 'Send {count} scanned item(s) and go back',
  },
  failedToSaveNotes: { id: 'order.alert.failedToSaveNotes', defaultMessage: 'Failed to save notes' },

  scanItems: { id: 'flowScanScreen.scanItems', defaultMessage: 'Scan Items' },
  statCompleted: { id: 'flowScanScreen.statCompleted', defaultMessage: 'Completed' },
  statCritical: { id: 'flowScanScreen.statCritical', defaultMessage: 'Critical' },
  statWarning: { id: 'flowScanScreen.statWarning', defaultMessage: 'Warning' },
  completedTab: { id: 'flowScanScreen.completedTab', defaultMessage: 'Completed' },
  incompleteTab: { id: 'flowScanScreen.incompleteTab', defaultMessage: 'Incomplete' },
  extrasTab: { id: 'flowScanScreen.extrasTab', defaultMessage: 'Extras' },
  emptySection: { id: 'flowScanScreen.emptySection', defaultMessage: 'No items in this section' },
  swipeDelete: { id: 'flowScanScreen.swipeDelete', defaultMessage: 'Delete' },
  rowNotFound: { id: 'flowScanScreen.rowNotFound', defaultMessage: 'Not Found' },
  rowRfid: { id: 'flowScanScreen.rowRfid', defaultMessage: 'RFID' },
  stepRowItem: { id: 'flowScanScreen.stepRowItem', defaultMessage: 'Item' },

  deleteItemTitle: { id: 'flowScan.deleteItem.title', defaultMessage: 'Remove scans' },
  deleteItemMessage: {
    id: 'flowScan.deleteItem.message',
    defaultMessage: 'Remove {count, number} {count, plural, one {scan} other {scans}} for "{name}"?',
  },
  deleteItemNothingToRemove: {
    id: 'flowScan.deleteItem.nothingToRemove',
    defaultMessage: 'No scans to remove for this item.',
  },
  deleteItemFailed: { id: 'flowScan.deleteItem.failed', defaultMessage: 'Failed to remove scans' },

  anywhere: { id: 'order.detail.anywhere', defaultMessage: 'ANYWHERE' },
  anyLocationAllowed: { id: 'order.detail.anyLocationAllowed', defaultMessage: 'ANY LOCATION ALLOWED' },
  noLocationAllowed: { id: 'order.detail.noLocationAllowed', defaultMessage: 'NO LOCATION ALLOWED' },

  manualTitle: { id: 'manualComplete.headerTitle', defaultMessage: 'Do you want to compete this item?' },
  scanFields: { id: 'manualComplete.scanFields', defaultMessage: 'Scan Fields' },
  scannedFields: { id: 'manualComplete.scannedFields', defaultMessage: 'Scanned Fields' },
  submit: { id: 'manualComplete.submit', defaultMessage: 'Submit' },
  addNotes: { id: 'flowScanScreen.addNotes', defaultMessage: 'Add Notes' },
  extraInfo: { id: 'flowScanScreen.extraInfo', defaultMessage: 'Extra Info' },
  summaryFooter: { id: 'flowScanScreen.summaryFooter', defaultMessage: 'Items: {items} • Variants: {variants}' },
}
