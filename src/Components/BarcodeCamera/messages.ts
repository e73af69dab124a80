/**
 * Holds the notes shown in place of the camera picture.
 */
export const messages = {
  noCamera: { id: 'cameraScan.noCamera', defaultMessage: 'No camera found' },
  permissionRequired: { id: 'cameraScan.permissionRequired', defaultMessage: 'Camera permission required' },
}
