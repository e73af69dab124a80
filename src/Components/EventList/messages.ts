/**
 * Texts of the event list; the last two label the buttons of the join question.
 */
export const messages = {
  chooseEvent: { id: 'pos.chooseEventTitle', defaultMessage: 'Choose Event' },
  joinCancel: { id: 'stockCheck.joinStockCheckModal.cancel', defaultMessage: 'Cancel' },
  joinConfirm: { id: 'stockCheck.joinStockCheckModal.confirm', defaultMessage: 'Yes' },
}
