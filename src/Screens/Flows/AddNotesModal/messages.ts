/**
 * Texts of the notes sheet; clear and cancel are alternatives for the same button.
 */
export const messages = {
  notes: { id: 'addNotes.notes', defaultMessage: 'Notes' },
  placeholder: { id: 'addNotes.enterNotesPlaceholder', defaultMessage: 'Enter notes...' },
  save: { id: 'addNotes.save', defaultMessage: 'Save' },
  clear: { id: 'addNotes.clear', defaultMessage: 'Clear' },
  cancel: { id: 'addNotes.cancel', defaultMessage: 'Cancel' },
}
