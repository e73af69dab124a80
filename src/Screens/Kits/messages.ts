/**
 * Texts shared by the kit screens, their dialogs and the quantity form, each with an id and an
 * English default. The ids are the keys under which react-intl looks up translations, so a changed
 * id falls back to the default text; some of them start with another prefix than the rest and must
 * keep it. Names in braces, such as `{requiredQuantity}`, have to match the values passed when
 * formatting. Labels like 'Kit: ' end in a space because a value follows. `notInList` and
 * `expired` have twins with their own ids in the quantity form's messages, so new wording is
 * needed in both places.
 */
export const messages = {
  title: { id: 'kitProcess.title', defaultMessage: 'Scan Kit' },
  titleLocation: { id: 'kitProcess.titleLocation', defaultMessage: 'Topup Location' },
  kitLocation: { id: 'kitProcess.kitLocation', defaultMessage: 'Kit Location' },
  kit: { id: 'kitProcess.kit', defaultMessage: 'Kit: ' },
  kitMark: { id: 'kitProcess.kitMark', defaultMessage: 'KIT' },
  serialNumber: { id: 'kitProcess.serialNumber', defaultMessage: 'S/N: ' },
  mode: { id: 'kitProcess.mode', defaultMessage: 'Mode: ' },
  location: { id: 'kitProcess.location', defaultMessage: 'Location: ' },
  topUp: { id: 'kitProcess.topUp', defaultMessage: 'Top-Up' },
  consume: { id: 'kitProcess.consume', defaultMessage: 'Consume' },
  done: { id: 'kitProcess.done', defaultMessage: 'Done' },
  openForm: { id: 'kitProcess.openForm', defaultMessage: 'enter a component with a quantity' },
  quantity: { id: 'batchScanHeader.quantity', defaultMessage: 'QTY' },
  attention: { id: 'kitProcess.attention', defaultMessage: 'Attention' },
  warning: { id: 'kitProcess.warning', defaultMessage: 'Warning' },
  pleaseSelectMode: {
    id: 'kitProcess.pleaseSelectMode',
    defaultMessage: 'Please select a mode, before scanning a component.',
  },
  itemNotFound: { id: 'kitProcess.itemNotFound', defaultMessage: 'Scanned item not found in Inventory' },
  itemNotAKit: { id: 'kitProcess.itemNotAKit', defaultMessage: 'Scanned item is not a Kit' },
  somethingWentWrong: { id: 'changeBagOwner.somethingWentWrong', defaultMessage: 'Something went Wrong!' },
  notInList: { id: 'kitProcess.scannedItemNotInList', defaultMessage: 'Scanned item is not a component of this kit.' },
  alreadyFulfilled: {
    id: 'kitProcess.scannedItemQuantityAlreadyFulfilled',
    defaultMessage: 'Maximum amount already reached for this item.',
  },
  nothingToConsume: {
    id: 'kitProcess.scannedItemQuantityNotAvailableForConsume',
    defaultMessage: 'Scanned item has no item available for consume.',
  },
  expired: {
    id: 'kitProcess.scannedItemExpired',
    defaultMessage: 'Scanned item is expired. Please Confirm, if you want this top-up?',
  },
  moreThanRequired: {
    id: 'kitProcess.scannedQuantityConfirmation',
    defaultMessage:
      'You are trying to add more than required to this component. Do you want to add {requiredQuantity} (max allowed) ?',
  },
  removalUnanswered: {
    id: 'kitProcess.removalUnanswered',
    defaultMessage:
      'No reply: {quantity} × {name} may have been taken out of {location}, but nothing was added to the kit. Please check the stock there.',
  },
  changeUnanswered: {
    id: 'kitProcess.changeUnanswered',
    defaultMessage: 'No reply: this change may have been booked. Please check the kit before you scan the item again.',
  },
  takenOut: {
    id: 'kitProcess.takenOut',
    defaultMessage:
      '{quantity} × {name} was taken out of {location}. If it is not in the kit, please check the stock there.',
  },
  notPutBack: {
    id: 'kitProcess.notPutBack',
    defaultMessage:
      '{quantity} × {name} was taken out of {location} and could not be booked back. Please check the stock there.',
  },
}
