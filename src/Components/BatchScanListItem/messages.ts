/**
 * Message descriptors for the batch row, its details and its sheet of units. The keys of
 * `fieldMessages` do more than name texts: `getShownFields` lists a field only if it has a key
 * there, and the types of the labels derive from them. Adding a key therefore makes that field
 * appear in the sheet, and removing one hides it, whatever the unit carries.
 */
export const messages = {
  delete: { id: 'invenotry.delete.confirm', defaultMessage: 'Delete' },
  itemNotFound: { id: 'itemNotFound.title', defaultMessage: 'Item not found' },
  addDetails: { id: 'RFID.addManually', defaultMessage: 'Add details' },
}

/** The GS1 fields that a unit is listed with. */
export const fieldMessages = {
  batchNumber: { id: 'gs1.batchNumber', defaultMessage: 'Batch Number' },
  productionDate: { id: 'gs1.productionDate', defaultMessage: 'Production Date' },
  serialNumber: { id: 'gs1.serialNumber', defaultMessage: 'Serial Number' },
  expirationDate: { id: 'gs1.expirationDateNew', defaultMessage: '(17) Expiration Date' },
  tradingInformation: { id: 'gs1.tradingInformation', defaultMessage: '(90) Weight' },
  companyInformation: { id: 'gs1.companyInformation', defaultMessage: '(91) Plome ID' },
  expirationDateTime: { id: 'gs1.expirationDateTime', defaultMessage: '(7003) Expiry Date' },
  companyInformation92: { id: 'gs1.companyInformation92', defaultMessage: '(92) Supplier ID' },
  companyInformation93: { id: 'gs1.companyInformation93', defaultMessage: '(93) Supplier' },
  companyInformation94: { id: 'gs1.companyInformation94', defaultMessage: '(94) Delivery Number' },
  companyInformation95: { id: 'gs1.companyInformation95', defaultMessage: '(95) Delivery Number' },
}
