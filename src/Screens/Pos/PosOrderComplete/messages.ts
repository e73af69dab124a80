/**
 * Labels of the completion form and the alerts that `useCompletion` raises. The placeholders of
 * `counter` are filled from `getFooterData` and must keep its key names. `teamName` and `name`
 * read alike by default but have their own ids, so they can be translated apart. `notOnList`
 * shares its id with the entry in `orderMessages`: one translation serves both, and the default
 * texts should stay equal.
 */
export const messages = {
  teamName: { id: 'order.detail.teamName', defaultMessage: 'Customer Name' },
  orderTotal: { id: 'order.detail.orderTotal', defaultMessage: 'Order Total' },
  name: { id: 'order.detail.customarName', defaultMessage: 'Customer Name' },
  signature: { id: 'order.detail.customarSignature', defaultMessage: 'Customer Signature' },
  counter: { id: 'order.posOrderCompleteCounter', defaultMessage: '{completed} Items / \t{total} ' },
  edit: { id: 'order.posOrderCompleteEdit', defaultMessage: 'EDIT' },
  confirm: { id: 'order.posOrderCompleteConfirm', defaultMessage: 'CONFIRM' },
  enterName: { id: 'posOrderComplete.pleaseEnterCustomerName', defaultMessage: 'Please Enter Customer Name!' },
  enterSignature: {
    id: 'posOrderComplete.pleaseEnterCustomerSignature',
    defaultMessage: 'Please Enter Customer Signature!',
  },
  saveSignature: {
    id: 'posOrderComplete.pleaseSaveCustomerSignature',
    defaultMessage: 'Please Click Enter Button Save Customer Signature!',
  },
  orderConfirmed: { id: 'posOrderComplete.orderConfirmed', defaultMessage: 'Order Confirmed' },
  orderPlaced: { id: 'posOrderComplete.orderPlaced', defaultMessage: 'Your order has been placed!' },
  uploadFailed: { id: 'posOrderComplete.signatureUploadFailed', defaultMessage: 'Signature Upload Failed' },
  notOnList: { id: 'order.alert.notOnList', defaultMessage: 'Scanned item is not on the list!' },
}
