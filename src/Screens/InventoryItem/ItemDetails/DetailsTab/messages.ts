/**
 * Holds the texts of the details tab as react-intl descriptors: an id by which a translation is
 * found, and the English text used when there is none. Components pass an entry to formatMessage
 * while rendering, so the language is settled there and not here. A key can be renamed along with
 * its uses, but a changed id no longer finds the translations stored under the old one. The
 * nickname helper spells out its limits of 1 and 64, so it has to change together with them.
 */
export const messages = {
  status: { id: 'itemDetails.field.status', defaultMessage: 'Status' },
  photo: { id: 'itemDetails.field.photo', defaultMessage: 'Photo' },
  addLabels: { id: 'itemDetails.addFlagsLabels', defaultMessage: 'Add Labels' },
  add: { id: 'itemDetails.add', defaultMessage: 'Add' },
  nicknameHelper: {
    id: 'itemDetails.multiselect.nicknameHelper',
    defaultMessage: 'Nickname should be 1-64 characters long',
  },
  uploadPhoto: { id: 'itemDetails.uploadPhoto', defaultMessage: 'Upload your photo' },
  save: { id: 'itemDetails.save', defaultMessage: 'Save' },
  delete: { id: 'itemDetails.delete', defaultMessage: 'Delete' },
  deleteTitle: { id: 'itemDetails.delete.title', defaultMessage: 'Delete Item' },
  deleteQuestion: {
    id: 'itemDetails.delete.question',
    defaultMessage:
      'Are you sure you want to delete this item ? Item deleted and associated variants will be permanently removed.',
  },
  removePhotoTitle: { id: 'itemDetails.removePhoto.title', defaultMessage: 'Remove photo' },
  removePhotoQuestion: {
    id: 'itemDetails.removePhoto.question',
    defaultMessage: 'Are you sure you want to remove this photo?',
  },
  remove: { id: 'itemDetails.remove', defaultMessage: 'Remove' },
  cancel: { id: 'itemDetails.cancel', defaultMessage: 'Cancel' },
  confirm: { id: 'itemDetails.confirm', defaultMessage: 'Confirm' },
  saved: { id: 'itemDetails.saved', defaultMessage: 'Item saved' },
  unableToSave: { id: 'itemDetails.unableToSave', defaultMessage: 'Unable to save' },
  children: { id: 'itemDetails.children.sectionLabel', defaultMessage: 'Children' },
  parentUnavailable: { id: 'itemDetails.parent.unavailable', defaultMessage: 'Parent item could not be found' },
  removeParentTitle: { id: 'itemDetails.parent.removeConfirmTitle', defaultMessage: 'Remove parent link' },
  removeParentMessage: {
    id: 'itemDetails.parent.removeConfirmMessage',
    defaultMessage: 'Are you sure you want to remove parent link?',
  },
}

/**
 * The keys are the status values themselves, so a status can pick its text directly, as in
 * statusMessages['PAUSED']. A new status needs an entry under its exact value. The sheet for
 * choosing a status has a set of its own, with other ids.
 */
export const statusMessages = {
  ACTIVE: { id: 'itemDetails.status.active', defaultMessage: 'Active' },
  PAUSED: { id: 'itemDetails.status.paused', defaultMessage: 'Paused' },
  ARCHIVED: { id: 'itemDetails.status.archived', defaultMessage: 'Archived' },
}
