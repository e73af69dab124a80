/**
 * Holds the texts of the scan list and its dialogs as pairs of a message id and an English
 * default. The id, not the property name, identifies a text, and the two often differ: removeTitle
 * goes by batchScan.deleteItem.title, and a few ids have a prefix other than batchScan. Names in
 * braces, such as {count}, {items} or {location}, are filled in by whoever shows the text, so
 * renaming one means changing its callers too. The move texts keep two states apart: without a
 * reply the goods may have been booked already, whereas an interrupted move has surely taken them
 * out and not put them in.
 */
export const messages = {
  screenTitle: { id: 'batchScan.screenTitle', defaultMessage: 'Scan Items' },
  offline: { id: 'batchScan.scanningOfflineMode', defaultMessage: 'Scanning in Offline Mode' },
  location: { id: 'location.title', defaultMessage: 'Location' },
  fromLocation: { id: 'batchScan.fromLocation', defaultMessage: 'From Location' },
  addDetails: { id: 'RFID.addManually', defaultMessage: 'Add details' },

  emptyTitle: { id: 'batchScan.emptyListTitle', defaultMessage: 'No items scanned yet' },
  emptyHint: {
    id: 'batchScan.emptyListDesc',
    defaultMessage: 'Press the scan button, tap the camera icon, or enter a barcode manually.',
  },
  counter: { id: 'batchScan.counter', defaultMessage: 'Items: {items} • Qty: {qty}' },
  itemNotFound: { id: 'batchScan.itemNotFoundInInventory', defaultMessage: 'Item not found in the inventory' },
  variantNotFound: { id: 'batchScan.variantNotFound', defaultMessage: 'Variant not found' },

  clear: { id: 'batchScan.clear', defaultMessage: 'Clear' },
  repeat: { id: 'batchScan.repeat', defaultMessage: 'Repeat' },
  enter: { id: 'batchScan.enter', defaultMessage: 'Enter' },
  continue: { id: 'batchScan.continue', defaultMessage: 'Continue' },
  done: { id: 'batchScan.done', defaultMessage: 'Done' },
  close: { id: 'batchScan.close', defaultMessage: 'Close' },
  cancel: { id: 'batchScan.cancel', defaultMessage: 'Cancel' },
  delete: { id: 'batchScan.delete', defaultMessage: 'Delete' },

  removeTitle: { id: 'batchScan.deleteItem.title', defaultMessage: 'Remove item' },
  removeQuestion: { id: 'batchScan.deleteItem.message', defaultMessage: 'Remove {name} from the scanned list?' },
  exitTitle: { id: 'batchScan.exitProcess.title', defaultMessage: 'Exit Process' },
  exitQuestion: {
    id: 'batchScan.exitProcess.message',
    defaultMessage: 'Are you sure you would like to exit this process? Your scanned items will be lost.',
  },
  exit: { id: 'batchScan.exitProcess.confirm', defaultMessage: 'Exit' },

  attention: { id: 'batchScan.attention', defaultMessage: 'Attention' },
  checkDisposal: { id: 'batchScan.checkDisposal', defaultMessage: 'check disposal dates' },
  disposalWarning: {
    id: 'batchScan.disposalWarningCount',
    defaultMessage: '{count} item(s) not yet reached for disposal',
  },
  noDisposalDate: {
    id: 'batchScan.enterWarningNoDisposalDate',
    defaultMessage: '{count} item(s) missing disposal date',
  },
  cannotBeFound: { id: 'batchScan.enterWarningVariantNotFound', defaultMessage: '{count} item(s) cannot be found' },
  proceed: { id: 'batchScan.enterWarningProceed', defaultMessage: 'Do you wish to continue anyway?' },
  itemsAtLocation: {
    id: 'productInfo.itemAlreadyExistWarning',
    defaultMessage: 'Warning: Items already exist in this location.',
  },

  bookedMeanwhile: {
    id: 'batchScan.bookedMeanwhile',
    defaultMessage: 'The list was booked. What you scanned meanwhile begins a new one.',
  },
  submitFailed: { id: 'batchScan.submitFailed', defaultMessage: 'Submit Failed' },
  unableToSubmit: {
    id: 'batchScan.unableToSubmit',
    defaultMessage: 'Unable to Submit the Order ! Please Try Again !',
  },
  tapToClose: { id: 'batchScan.tapToClose', defaultMessage: 'Tap To Close' },
  moved: {
    id: 'batchScan.movedItemSuccess',
    defaultMessage: 'List of items successfully moved to {location}',
  },
  moveFailed: { id: 'batchScan.movedItemFailed', defaultMessage: 'Failed to move items to {location}' },
  moveToSamePlace: {
    id: 'batchScan.moveToSamePlace',
    defaultMessage: 'The items are at {location} already. Choose another location.',
  },
  moveUnanswered: { id: 'batchScan.moveUnanswered', defaultMessage: 'No reply: this move may have been booked.' },
  moveInterrupted: {
    id: 'batchScan.moveInterrupted',
    defaultMessage: 'Taken out of {location} and not put in yet.',
  },
  unansweredUnits: {
    id: 'batchScan.unansweredUnits',
    defaultMessage: 'The move of {count} unit(s) got no reply and may have been booked, wholly or in part.',
  },
  halfMovedUnits: {
    id: 'batchScan.halfMovedUnits',
    defaultMessage:
      '{count} unit(s) were taken out but not put in. They are missing from the stock until the move is finished.',
  },
  repeatMoveQuestion: {
    id: 'batchScan.repeatMoveQuestion',
    defaultMessage: 'Check the stock first: repeating it could book them twice.',
  },

  toleranceError: { id: 'batchScan.toleranceError', defaultMessage: 'Tolerance Error' },
  outOfTolerance: { id: 'batchScan.outOfTolerance', defaultMessage: 'Product is Out of Tolerance ' },
  accept: { id: 'batchScan.accept', defaultMessage: 'Accept' },
  reject: { id: 'batchScan.reject', defaultMessage: 'Reject' },
}
