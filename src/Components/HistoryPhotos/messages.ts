/**
 * The text that HistoryPhotos alerts when an upload fails.
 */
export const messages = {
  imageUploadError: { id: 'errors.imageUploadError', defaultMessage: 'There was an error while uploading your image.' },
}
