export const messages = {
  title: { id: 'itemNotFound.title', defaultMessage: 'Item not found' },
  scanAgain: { id: 'pos.sale', defaultMessage: 'Scan Barcode' },
  typeCode: { id: 'pos.return', defaultMessage: 'Maunal Scan' },
}
