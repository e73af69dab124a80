export const custodyMessages = {
  attention: { id: 'changeBagOwner.attention', defaultMessage: 'Attention' },
  somethingWentWrong: { id: 'changeBagOwner.somethingWentWrong', defaultMessage: 'Something went Wrong!' },
  exitProcess: { id: 'changeBagOwner.exitProcess', defaultMessage: 'Exit Process ?' },
  areYouSure: { id: 'changeBagOwner.areYouSure', defaultMessage: 'Are you sure?' },
  invalidCodeTitle: { id: 'format.error.item.title', defaultMessage: 'Invalid Item Code' },
  invalidCodeText: { id: 'format.error.item.desc', defaultMessage: 'Please enter or scan a valid item' },
}
