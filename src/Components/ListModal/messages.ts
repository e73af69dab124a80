/**
 * Texts for the empty list and for its cancel row.
 */
export const messages = {
  noItemsToShow: { id: 'listModal.noItemsToShow', defaultMessage: 'No items to show' },
  cancel: { id: 'picker.cancel', defaultMessage: 'Cancel' },
}
