/**
 * Holds the texts of the manual entry screen: its fallback title, the heading and description, and
 * the label, placeholder and helper of the field.
 */
export const messages = {
  title: { id: 'manualScan.title', defaultMessage: 'Enter Barcode' },
  description: { id: 'manualScan.description', defaultMessage: 'Explanation for entering barcode manually' },
  fieldLabel: { id: 'manualScan.fieldLabel', defaultMessage: 'Barcode' },
  placeholder: { id: 'manualScan.placeholder', defaultMessage: 'Start Typing' },
  helper: { id: 'manualScan.helper', defaultMessage: 'e.g. 1234' },
  screenTitle: { id: 'manualScan.screenTitle', defaultMessage: 'Scan' },
}
