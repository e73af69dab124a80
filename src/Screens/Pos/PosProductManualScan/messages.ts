export const messages = {
  title: { id: 'manualScan.title', defaultMessage: 'Enter Barcode' },
  item: { id: 'manualScan.item', defaultMessage: 'Enter Item' },
  quantity: { id: 'manualScan.quantity', defaultMessage: 'Enter Quantity' },
  scanProduct: { id: 'manualScan.scanProduct', defaultMessage: 'Scan Product' },
  failedToAddProduct: { id: 'posProductManualScan.failedToAddProduct', defaultMessage: 'Failed to add the Product' },
}
