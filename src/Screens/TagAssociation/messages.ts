/**
 * Holds the texts of the tag association screen as react-intl descriptors. The keys description,
 * itemNumber, gtin and imei must keep the names of the item's fields, because ItemDetails looks
 * its labels up by them. The text of associated is a fallback for an answer that brings no message
 * of its own, and somethingWentWrong is handed to getFailureText as a whole descriptor, not as
 * formatted text.
 */
export const messages = {
  scanItem: { id: 'associateTag.scanItem', defaultMessage: 'Scan Item' },
  barcodeOrImei: { id: 'associateTag.barcodeOrImei', defaultMessage: 'Barcode or IMEI' },
  scanInfo: {
    id: 'associateTag.scanInfo',
    defaultMessage:
      'Press the scan button on your device. Alternatively tap the camera icon or enter barcode manually.',
  },
  itemDetails: { id: 'associateTag.itemDetails', defaultMessage: 'Item Details' },
  description: { id: 'associateTag.description', defaultMessage: 'Description' },
  itemNumber: { id: 'associateTag.itemNumber', defaultMessage: 'Item Number' },
  gtin: { id: 'associateTag.gtin', defaultMessage: 'GTIN' },
  imei: { id: 'associateTag.imei', defaultMessage: 'IMEI' },
  scanRfidTag: { id: 'associateTag.scanRfidTag', defaultMessage: 'Scan RFID Tag' },
  scanRfidInfo: {
    id: 'associateTag.scanRfidInfo',
    defaultMessage: 'Press the scan button on your device. Alternatively tap the Start Reading button below.',
  },
  scannedTags: { id: 'associateTag.scannedTagsTitle', defaultMessage: 'Scanned Tags' },
  rescan: { id: 'associateTag.rescan', defaultMessage: 'Rescan' },
  associated: { id: 'associateTag.tagAssociatedSuccessfully', defaultMessage: 'Tag associated successfully' },
  exitTitle: { id: 'associateTag.exitTitle', defaultMessage: 'Discard scanned item?' },
  exitMessage: {
    id: 'associateTag.exitMessage',
    defaultMessage: "You'll lose the scanned item details and need to scan again.",
  },
  exitConfirm: { id: 'associateTag.exitConfirm', defaultMessage: 'Discard' },
  cancel: { id: 'associateTag.cancel', defaultMessage: 'Cancel' },
  somethingWentWrong: { id: 'order.alert.somethingWentWrong', defaultMessage: 'Something went wrong' },
}
