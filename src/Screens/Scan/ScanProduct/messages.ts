/**
 * Holds the hub's texts as pairs of id and default text, which `formatMessage` turns into a string
 * in the current language, falling back to the default when an id has no translation. The ids are
 * the lookup keys, so changing one cuts it off from its translations. `getHeading` returns some of
 * these descriptors unformatted, and the screen formats them. `locationDash` ends in a space
 * because the name is appended directly: with 'A1' the chip reads 'Location - A1'.
 */
export const messages = {
  title: { id: 'scanProduct.title', defaultMessage: 'Scan Product' },
  titleLocation: { id: 'location.title', defaultMessage: 'Location' },
  info: {
    id: 'scanProduct.info',
    defaultMessage:
      'Press the scan button on your device. Alternatively tap the camera icon or enter barcode manually.',
  },
  scanTagTittle: { id: 'scanProduct.scanProduct', defaultMessage: 'Scan tag' },
  scanLocationTittle: { id: 'scanProduct.scanLocation', defaultMessage: 'Scan Location' },
  locationA: { id: 'locationA.title', defaultMessage: 'From Location' },
  locationB: { id: 'locationB.title', defaultMessage: 'To Location' },
  attention: { id: 'attention.title', defaultMessage: 'Attention' },
  locationNotFound: {
    id: 'locationNotFound.title',
    defaultMessage: 'Location does not exist. Choose another location.',
  },
  multipleTags: { id: 'scanProduct.multipleTags', defaultMessage: 'Multiple tags' },
  multipleTagsMessage: {
    id: 'scanProduct.multipleTagsMessage',
    defaultMessage: 'Multiple tags found, please try scanning again',
  },
  locationDash: { id: 'scanProduct.locationDash', defaultMessage: 'Location - ' },
  preferredLocationForItem: {
    id: 'scanProduct.preferredLocationForItem',
    defaultMessage: 'Preferred Location for Item:',
  },
  exitProcessTitle: { id: 'scanProduct.exitProcess.title', defaultMessage: 'Exit Process' },
  exitProcessMessage: {
    id: 'scanProduct.exitProcess.message',
    defaultMessage: 'Are you sure you would like to exit this process? Your progress will be lost.',
  },
  exitProcessConfirm: { id: 'scanProduct.exitProcess.confirm', defaultMessage: 'Exit' },
  cancel: { id: 'scanProduct.cancel', defaultMessage: 'Cancel' },
}
