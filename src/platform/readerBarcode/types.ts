/** `address` equals the Bluetooth address of the RFID reader that the engine sits in. */
type BarcodeEngine = { address: string; name?: string }
export type BarcodeEngineScan = { data?: string }

/** The barcode engine built into some RFID readers. */
export type ReaderBarcodeModule = {
  getAvailableDevices(): Promise<BarcodeEngine[]>
  connect(readerName: string): Promise<void>
  disconnect(readerName: string): Promise<void>
}

/** Returns the function that removes the listener. */
export type OnBarcodeRead = (listener: (scan: BarcodeEngineScan) => void) => () => void
