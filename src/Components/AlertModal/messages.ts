/**
 * Holds the dialog's own texts; `{seconds}` is filled in when formatted.
 */
export const messages = {
  autocloses: { id: 'alertModal.autocloses', defaultMessage: 'Autocloses in {seconds}s' },
  ok: { id: 'alertModal.ok', defaultMessage: 'Ok' },
  close: { id: 'alertModal.close', defaultMessage: 'Close' },
}
