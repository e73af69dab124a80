/**
 * Texts of the confirmation screen and its inputs. Some ids belong to other groups, such as
 * inventory and history, so keep them when renaming the keys.
 */
export const messages = {
  productSaved: { id: 'confirmation.productSaved', defaultMessage: 'Product Saved' },
  repeat: { id: 'confirmation.repeat', defaultMessage: 'Repeat' },
  startNewProcess: { id: 'confirmation.startNewProcess', defaultMessage: 'Done' },
  quantity: { id: 'inventory.quantity.short', defaultMessage: 'Qty' },
  addLabels: { id: 'addLabel.title', defaultMessage: 'Add Labels' },
  addComment: { id: 'history.addComment', defaultMessage: 'Add Comment' },
}
