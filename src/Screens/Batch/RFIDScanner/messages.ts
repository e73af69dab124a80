/**
 * Holds the texts of the RFID list as react-intl descriptors: formatMessage looks for the id among
 * the loaded translations and falls back to defaultMessage. The ids tie the texts to those
 * translations, so changing one loses its translated text, while a key can be renamed along with
 * the code that uses it. An id cannot be derived from its key, as delete with batchScan.delete
 * shows. Placeholders need a value from the caller: pattern for patternMessage, itemsCount for
 * attentionMessage.
 */
export const RFIDMessages = {
  title: { id: 'RFID.title', defaultMessage: 'RFID Scanning' },
  location: { id: 'RFID.location', defaultMessage: 'Location' },
  filteringTags: { id: 'RFID.filteringTags', defaultMessage: 'Filtering Tags' },
  patternMessage: { id: 'RFID.patternMessage', defaultMessage: 'Pattern: {pattern}' },
  activate: { id: 'RFID.activate', defaultMessage: 'Activate' },
  deactivate: { id: 'RFID.deactivate', defaultMessage: 'Deactivate' },
  scanningOffline: { id: 'batchScan.scanningOfflineMode', defaultMessage: 'Scanning in Offline Mode' },

  empty: { id: 'batchScan.emptyListTitle', defaultMessage: 'No items scanned yet' },
  delete: { id: 'batchScan.delete', defaultMessage: 'Delete' },
  itemNotFound: { id: 'itemNotFound.title', defaultMessage: 'Item not found' },
  addManually: { id: 'RFID.addManually', defaultMessage: 'Add details' },
  serials: { id: 'RFID.serials', defaultMessage: 'Serial numbers' },
  success: { id: 'RFID.success', defaultMessage: 'Success' },
  failed: { id: 'RFID.failed', defaultMessage: 'Failed' },

  bookedMeanwhile: {
    id: 'batchScan.bookedMeanwhile',
    defaultMessage: 'The list was booked. What you scanned meanwhile begins a new one.',
  },
  enter: { id: 'RFID.enter', defaultMessage: 'Enter' },
  done: { id: 'RFID.done', defaultMessage: 'Done' },
  clear: { id: 'RFID.clear', defaultMessage: 'Clear' },
  repeat: { id: 'RFID.repeat', defaultMessage: 'Repeat' },
  attention: { id: 'RFID.attention', defaultMessage: 'Attention' },
  attentionMessage: {
    id: 'RFID.attentionMessage',
    defaultMessage: 'You have {itemsCount} new items. Please "Add Details" for those items to submit.',
  },
}
