/**
 * Descriptors for react-intl, which falls back on `defaultMessage` when it has no translation for
 * the id.
 */
export const messages = {
  title: { id: 'itemNotFound.title', defaultMessage: 'Item not found' },
  question: { id: 'itemNotFound.question', defaultMessage: 'Add manually?' },
  yes: { id: 'itemNotFound.yes', defaultMessage: 'Yes' },
  cancel: { id: 'itemNotFound.cancel', defaultMessage: 'Cancel' },
}
