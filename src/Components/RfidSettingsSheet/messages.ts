/**
 * Texts of the RFID settings sheet: its title and its reset button.
 */
export const messages = {
  title: { id: 'rfidSettingsSheet.title', defaultMessage: 'RFID Settings' },
  reset: { id: 'rfidSettingsSheet.reset', defaultMessage: 'Reset' },
}
