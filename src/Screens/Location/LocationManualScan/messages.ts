/**
 * Texts of the manual entry screen. The helper and inlineError share one place at the field, the
 * latter while the text is refused, and screenTitle appears only when the route brings no title.
 */
export const messages = {
  screenTitle: { id: 'locationManualScan.screenTitle', defaultMessage: 'Location Scan' },
  heading: { id: 'locationManualScan.heading', defaultMessage: 'Enter Location' },
  description: {
    id: 'locationManualScan.description',
    defaultMessage: 'Explanation for entering location manually',
  },
  fieldLabel: { id: 'locationManualScan.fieldLabel', defaultMessage: 'Barcode' },
  placeholder: { id: 'locationManualScan.placeholder', defaultMessage: 'Start Typing' },
  helper: { id: 'locationManualScan.helper', defaultMessage: 'e.g. LOC-123' },
  inlineError: { id: 'locationManualScan.inlineError', defaultMessage: 'Please enter or scan a valid location' },
}
