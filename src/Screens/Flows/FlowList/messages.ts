/**
 * The label for trying again, as a react-intl descriptor with English default.
 */
export const messages = {
  retry: { id: 'alertPopup.retry', defaultMessage: 'Retry' },
}
