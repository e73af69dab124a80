/**
 * Holds the toast texts for a reader's arrival and departure; callers supply `deviceName`.
 */
export const readerMessages = {
  deviceReady: { id: 'rfid.toast.deviceReady', defaultMessage: 'RFID Device ready - {deviceName}' },
  deviceDetached: { id: 'rfid.toast.deviceDetached', defaultMessage: 'RFID Device dettached - {deviceName}' },
}
