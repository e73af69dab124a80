/**
 * Holds the texts of the selection sheets as react-intl descriptors, one group for each sheet.
 * Every group has its own id prefix, so equal words such as the two Clear texts can be translated
 * apart. The sheets import their group under the short name messages, which makes the group's keys
 * the ones seen in their code.
 */
export const photoMessages = {
  title: { id: 'photoPicker.title', defaultMessage: 'Add photo' },
  takePhoto: { id: 'photoPicker.takePhoto', defaultMessage: 'Take a photo' },
  takePhotoHelper: { id: 'photoPicker.takePhotoHelper', defaultMessage: 'Use the camera' },
  chooseFromGallery: { id: 'photoPicker.chooseFromGallery', defaultMessage: 'Choose from gallery' },
  chooseFromGalleryHelper: { id: 'photoPicker.chooseFromGalleryHelper', defaultMessage: 'Pick an existing photo' },
  cancel: { id: 'photoPicker.cancel', defaultMessage: 'Cancel' },
}

/**
 * Besides the title, the keys are the status values that the sheet lists, and it looks up each
 * row's text by them.
 */
export const statusMessages = {
  title: { id: 'statusSelect.title', defaultMessage: 'Select Status' },
  ACTIVE: { id: 'statusSelect.active', defaultMessage: 'Active' },
  PAUSED: { id: 'statusSelect.paused', defaultMessage: 'Paused' },
  ARCHIVED: { id: 'statusSelect.archived', defaultMessage: 'Archived' },
}

export const labelsMessages = {
  title: { id: 'labelsSelect.title', defaultMessage: 'Select Flags / Labels' },
  empty: { id: 'labelsSelect.empty', defaultMessage: 'No labels available' },
  clear: { id: 'labelsSelect.clear', defaultMessage: 'Clear' },
  apply: { id: 'labelsSelect.apply', defaultMessage: 'Apply' },
}

/**
 * The title takes a value named label when formatted: 'Nickname' gives 'Add Nickname'.
 * Translations must keep the placeholder.
 */
export const addValueMessages = {
  title: { id: 'addValueSheet.title', defaultMessage: 'Add {label}' },
  cancel: { id: 'addValueSheet.cancel', defaultMessage: 'Cancel' },
  add: { id: 'addValueSheet.add', defaultMessage: 'Add' },
}

export const parentMessages = {
  title: { id: 'parentLinkSelect.title', defaultMessage: 'Select Parent' },
  searchPlaceholder: { id: 'parentLinkSelect.searchPlaceholder', defaultMessage: 'Search items' },
  empty: { id: 'parentLinkSelect.empty', defaultMessage: 'No items found' },
  clear: { id: 'parentLinkSelect.clear', defaultMessage: 'Clear' },
  apply: { id: 'parentLinkSelect.apply', defaultMessage: 'Apply' },
}
