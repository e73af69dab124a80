export const messages = {
  noDataToShow: { id: 'results.noDataToShow', defaultMessage: 'No data to show' },
  retry: { id: 'alertPopup.retry', defaultMessage: 'Retry' },
}
