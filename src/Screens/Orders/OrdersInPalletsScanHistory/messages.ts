/**
 * Texts for the scan history of a pallet's line and for its flag sheet; selectFlag labels the
 * button that opens the sheet and titles the sheet itself.
 */
export const messages = {
  title: { id: 'order.ordersInPalletsScanHistoryTitle', defaultMessage: 'Pallet ID {palletId}' },
  removeFlag: { id: 'ordersIn.removeFlag', defaultMessage: 'Remove Flag' },
  helpText: {
    id: 'ordersIn.scanHistory.helpText',
    defaultMessage: 'Long press on row, to select and apply exception flag',
  },
  selectFlag: { id: 'flagModal.title', defaultMessage: 'Select Flag' },
}
