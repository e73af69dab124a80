/**
 * Supplies the react-intl descriptors for handing a bag to a new wristband: headings, form labels,
 * the signature dialog's wording and the alerts. Each `id` is the key under which a translation is
 * looked up, and `defaultMessage` is shown when there is none, so changing an `id` cuts the text
 * off from its translations. No text has a placeholder, so `formatMessage` needs no values.
 * `useChangeBagOwner` pairs `unableToUpdateProperty` as title with `pleaseFillAllFields` as body
 * in one alert.
 */
export const messages = {
  title: { id: 'changeBagOwner.newWristbandTitle', defaultMessage: 'Scan New WB' },
  titleConfirm: { id: 'changeBagOwner.newWristbandTitleConfirm', defaultMessage: 'Confirm Details' },
  newParent: { id: 'changeBagOwner.newParent', defaultMessage: 'New Parent ID' },
  comments: { id: 'changeBagOwner.comments', defaultMessage: 'Comments' },
  commentsPlaceholder: { id: 'changeBagOwner.commentsPlaceholder', defaultMessage: 'Add some comments....' },
  images: { id: 'changeBagOwner.images', defaultMessage: 'Images' },
  signature: { id: 'changeBagOwner.signature', defaultMessage: 'Signature' },
  addSignature: { id: 'changeBagOwner.addSignature', defaultMessage: 'Add Signature' },
  itemNotFound: {
    id: 'changeBagOwner.itemNotFound',
    defaultMessage: 'New Parent Tag not found. Please scan another one.',
  },
  unableToUpdateProperty: { id: 'changeBagOwner.unableToUpdateProperty', defaultMessage: 'Unable to update property' },
  pleaseFillAllFields: {
    id: 'changeBagOwner.pleaseFillAllFields',
    defaultMessage: 'Please fill all fields to continue',
  },
  success: { id: 'changeBagOwner.success', defaultMessage: 'Success' },
  signPropertyUpdate: {
    id: 'changeBagOwner.signatureModal.signPropertyUpdate',
    defaultMessage: 'Sign property update',
  },
  confirmOpenBag: { id: 'changeBagOwner.signatureModal.confirmOpenBag', defaultMessage: 'I confirm I open the bag' },
  retake: { id: 'changeBagOwner.signatureModal.retake', defaultMessage: 'Retake' },
  accept: { id: 'changeBagOwner.signatureModal.accept', defaultMessage: 'Accept' },
}
