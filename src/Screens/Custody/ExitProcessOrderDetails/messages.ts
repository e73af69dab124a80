export const messages = {
  title: { id: 'ordersExitProcessDetails.title', defaultMessage: 'Order - {orderName}' },
  moveTo: { id: 'ordersExitProcessDetails.moveTo', defaultMessage: 'MOVE TO: {location}' },
  pleaseScanWristband: { id: 'ordersExitProcessDetails.pleaseScanWristband', defaultMessage: 'Please scan wristband' },
  wristBandTitle: { id: 'ordersExitProcessDetails.wristBandTitle', defaultMessage: 'WB - {tag}' },
  pleaseScanProperty: {
    id: 'ordersExitProcessDetails.pleaseScanProperty',
    defaultMessage: 'Please scan property item(s)',
  },
  propertyTitle: { id: 'ordersExitProcessDetails.propertyTitle', defaultMessage: 'Property - {tag}' },
  location: { id: 'ordersExitProcessDetails.location', defaultMessage: 'Location' },
  back: { id: 'ordersExitProcessDetails.back', defaultMessage: 'Back' },
  departure: { id: 'ordersExitProcessDetails.departure', defaultMessage: 'Departure' },
  next: { id: 'ordersExitProcessDetails.next', defaultMessage: 'Next' },
  submit: { id: 'ordersExitProcessDetails.submit', defaultMessage: 'Submit' },
  exitProcess: { id: 'ordersExitProcessDetails.exitProcess', defaultMessage: 'Exit Process ?' },
  areYouSure: { id: 'ordersExitProcessDetails.areYouSure', defaultMessage: 'Are you sure you want to go back?' },
  areYouSureLostMessage: {
    id: 'ordersExitProcessDetails.areYouSureLostMessage',
    defaultMessage: 'Are you sure you want to mark this property lost?',
  },
  propertyAlreadyScanned: {
    id: 'ordersExitProcessDetails.propertyAlreadyScanned',
    defaultMessage: 'Property is already scanned and marked fulfilled',
  },
  alreadyArchived: {
    id: 'ordersExitProcessDetails.alreadyArchived',
    defaultMessage: 'This item is already archieved.',
  },
  invalidLocation: {
    id: 'ordersExitProcessDetails.invalidLocation',
    defaultMessage: 'Item has no valid location assigned',
  },
  ok: { id: 'ordersExitProcessDetails.ok', defaultMessage: 'OK' },
  barcodeErrorTitle: { id: 'ordersExitProcessDetails.barcodeErrorTitle', defaultMessage: 'Invalid Item Code' },
  barcodeErrorDesc: {
    id: 'ordersExitProcessDetails.barcodeErrorDesc',
    defaultMessage: 'Please enter or scan a valid item',
  },
  informPropertyLost: {
    id: 'ordersExitProcessDetails.informPropertyLost',
    defaultMessage: 'I have informed the migrant that their property has been lost',
  },
  confirmPropertyReturned: {
    id: 'ordersExitProcessDetails.confirmPropertyReturned',
    defaultMessage: 'I confirm this is my property and it has been returned to me.',
  },
  noResults: {
    id: 'order.exitProcessOrderDetailsNoResults',
    defaultMessage: 'No property associated with the scanned Wristband.',
  },
  counter: { id: 'order.exitProcessOrderDetailsCounter', defaultMessage: '{completed}/{total} ({percent}%)' },
  notOnList: {
    id: 'order.exitProcessOrderDetailsNotOnList',
    defaultMessage: 'Scanned item is not on the list in this location!',
  },
  notMoved: {
    id: 'order.exitProcessOrderDetailsNotMoved',
    defaultMessage: 'Not moved in the inventory: {moves}. Correct it there.',
  },
  notYetMoved: {
    id: 'order.exitProcessOrderDetailsNotYetMoved',
    defaultMessage: 'Not yet moved in the inventory: {tags}',
  },
  error: { id: 'order.exitProcessOrderDetailsError', defaultMessage: 'Error' },
  confirmCompletion: { id: 'order.exitProcessOrderDetailsConfirm', defaultMessage: 'Confirm' },
  picklistCompleted: {
    id: 'ordersExitProcess.picklistCompletedForWB',
    defaultMessage: 'All property for wristband {tag} is processed',
  },
  done: { id: 'order.detail.done', defaultMessage: 'Done' },
  attention: { id: 'order.alert.attention', defaultMessage: 'Attention!' },
  CFMLocationError: { id: 'order.CFM.LocationError', defaultMessage: 'Item does not match location' },
  lost: { id: 'exitProcess.orderDetails.lost', defaultMessage: 'Lost' },
  confirm: { id: 'exitProcess.orderDetails.confirm', defaultMessage: 'Confirm' },
  reset: { id: 'exitProcess.orderDetails.reset', defaultMessage: 'Reset' },
}
