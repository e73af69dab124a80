/**
 * Texts of the search result's list and summary, each with the English default for its id. Column
 * titles use the ids as React keys, so ids must stay distinct. Two entries read 'Location' under
 * separate ids, one for the column and one for the summary's row, so each can be translated apart.
 */
export const messages = {
  title: { id: 'SearchInfoTableItems.title', defaultMessage: 'Tag' },
  location: { id: 'SearchInfoTableItems.location', defaultMessage: 'Location' },
  quantity: { id: 'SearchInfoTableItems.quantity', defaultMessage: 'Quantity' },
  locationName: { id: 'SearchInfoTableItems.locationName', defaultMessage: 'Location' },
  createdDate: { id: 'SearchInfoTableItems.createdDate', defaultMessage: 'Created Date' },
  modifiedDate: { id: 'SearchInfoTableItems.modifiedDate', defaultMessage: 'Modified Date' },
  total: { id: 'SearchInfoTableItems.total', defaultMessage: 'Total Quantity' },
  parentTag: { id: 'SearchInfoTableItems.parentTag', defaultMessage: 'Parent' },
  parentLocation: { id: 'SearchInfoTableItems.parentLocation', defaultMessage: 'Parent Location' },
  details: { id: 'SearchInfoTableItems.details', defaultMessage: 'Details' },
  noData: { id: 'SearchInfoTableItems.noData', defaultMessage: 'No linked items' },
  tableNoData: { id: 'SearchInfoTableItems.tableNoData', defaultMessage: 'No Data' },
}
