/**
 * Holds the texts shared by the custody screens: dialog titles and questions, the bag step's
 * headings and the general failures. react-intl finds a translation by the id and falls back on
 * defaultMessage, so changing an id cuts a text off from its translations. The ids keep two
 * prefixes and do not tell which screens use a text.
 */
export const custodyMessages = {
  attention: { id: 'changeBagOwner.attention', defaultMessage: 'Attention' },
  somethingWentWrong: { id: 'changeBagOwner.somethingWentWrong', defaultMessage: 'Something went Wrong!' },
  exitProcess: { id: 'changeBagOwner.exitProcess', defaultMessage: 'Exit Process ?' },
  areYouSure: { id: 'changeBagOwner.areYouSure', defaultMessage: 'Are you sure?' },
  scanBag: { id: 'changeBagOwner.title', defaultMessage: 'Scan Bag' },
  confirmBag: { id: 'changeBagOwner.titleConfirm', defaultMessage: 'Confirm Bag' },
  bag: { id: 'changeBagOwner.bag', defaultMessage: 'Bag ID' },
  propertyNotFound: { id: 'changeBagOwner.propertyNotFound', defaultMessage: 'Property not found' },
  propertyNotFoundDesc: {
    id: 'changeBagOwner.propertyNotFoundDesc',
    defaultMessage: 'This property number does not exist in inventory',
  },
  areYouSureBack: { id: 'exitProcessReturnImpound.areYouSure', defaultMessage: 'Are you sure you want to go back?' },
  areYouSureSubmit: {
    id: 'exitProcessReturnImpound.areYouSureConfirm',
    defaultMessage: 'Are you sure you want to submit?',
  },
}
