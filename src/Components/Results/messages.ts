/**
 * Shown by a list without rows when nothing loads or has failed and the screen gave no `empty`.
 */
export const messages = {
  noDataToShow: { id: 'results.noDataToShow', defaultMessage: 'No data to show' },
}
