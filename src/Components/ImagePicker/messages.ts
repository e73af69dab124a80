/**
 * The texts of the photo sheet and of the camera permission prompt. "cancel" serves both, as the
 * sheet's button and as the prompt's refusal, so a new wording changes the two; permissionRequired
 * has an id under "cameraScan.", unlike the rest.
 */
export const messages = {
  useCamera: { id: 'imagePicker.useCamera', defaultMessage: 'Use camera' },
  chooseFromGallery: { id: 'imagePicker.chooseFromGallery', defaultMessage: 'Choose from the gallery' },
  cancel: { id: 'imagePicker.cancel', defaultMessage: 'Cancel' },
  cameraPermissionTitle: { id: 'imagePicker.cameraPermissionTitle', defaultMessage: 'App Camera Permission' },
  cameraPermissionMessage: {
    id: 'imagePicker.cameraPermissionMessage',
    defaultMessage: 'App needs access to your camera',
  },
  permissionRequired: { id: 'cameraScan.permissionRequired', defaultMessage: 'Camera permission required' },
  askMeLater: { id: 'imagePicker.askMeLater', defaultMessage: 'Ask Me Later' },
  ok: { id: 'imagePicker.ok', defaultMessage: 'OK' },
}
