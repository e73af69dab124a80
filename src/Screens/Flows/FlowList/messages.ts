export const messages = {
  retry: { id: 'alertPopup.retry', defaultMessage: 'Retry' },
  sort: { id: 'inventorySort.sort', defaultMessage: 'Sort' },
}
