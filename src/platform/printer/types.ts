export type NetworkPrinter = {
  deviceId: string
  extra?: { SYSTEM_NAME?: string; DNS_NAME?: string; PRODUCT_NAME?: string }
}
export type UsbPrinter = { name: string; value: string }
export type BluetoothPrinter = { name: string; address: string }

/** Label printers that take ZPL. In a build without the maker's module none are found, and printing fails. */
export type PrinterBridge = {
  findNetworkPrinters(): Promise<{ devices: NetworkPrinter[] }>
  findUSBPrinters(): Promise<{ devices: UsbPrinter[] }>
  /** Bluetooth LE. An answer that is not valid JSON comes back as the text it is. */
  scanDevices(): Promise<BluetoothPrinter[] | string>
  /** Classic Bluetooth; answers like `scanDevices`. */
  scanDevicesClassic(): Promise<BluetoothPrinter[] | string>
  enableBluetooth(): Promise<unknown>
  disableBluetooth(): Promise<unknown>
  isEnabledBluetooth(): Promise<unknown>
  getPairedDevices(): Promise<{ address: string }[]>
  pairDevice(address: string): Promise<unknown>
  unpairDevice(address: string): Promise<unknown>
  addUsbListener(): Promise<unknown>
  removeUsbListener(): Promise<unknown>
  /** Prints over Bluetooth; pairs a classic printer first when it is not paired yet. */
  print(device: { address?: string }, isBLE: boolean | undefined, zpl: string): Promise<unknown>
  printZPL(usbIndex: number, zpl: string): Promise<unknown>
  printZPLWithNetworkPrinter(deviceId: string, zpl: string): Promise<unknown>
}
