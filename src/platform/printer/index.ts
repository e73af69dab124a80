/*
 * Gives the native printer module the form the app uses. Most calls pass straight through
 * `native`, which looks the module up each time; Bluetooth searches are parsed on the way, and
 * printing may pair the device first. In a build without the module, searches find nothing, while
 * printing fails with the sentence given below.
 */
import { offerNativeModule } from '../nativeModule'
import type { BluetoothPrinter, PrinterBridge } from './types'

export { EVENTS } from './events'

/** The module's own form: Bluetooth searches answer in JSON, and printing takes an address. */
type NativePrinterModule = Omit<PrinterBridge, 'scanDevices' | 'scanDevicesClassic' | 'print'> & {
  scanDevices(): Promise<string>
  scanDevicesClassic(): Promise<string>
  print(address: string | undefined, isBLE: boolean, zpl: string): Promise<unknown>
}

const native = offerNativeModule<NativePrinterModule>(
  'ZebraPrinter',
  {
    findNetworkPrinters: async () => ({ devices: [] }),
    findUSBPrinters: async () => ({ devices: [] }),
    // A text, as from the module itself, because the answer still goes through `parse`.
    scanDevices: async () => '[]',
    scanDevicesClassic: async () => '[]',
    getPairedDevices: async () => [],
    enableBluetooth: async () => {},
  },
  'This build of the app cannot print on local printers.',
)

/**
 * What is not JSON comes back as the plain text, so callers must tell a string from a list.
 */
const parse = (text: string): BluetoothPrinter[] | string => {
  try {
    return JSON.parse(text)
  } catch {
    return text
  }
}

export const ZebraPrinter: PrinterBridge = {
  findNetworkPrinters: () => native.findNetworkPrinters(),
  findUSBPrinters: () => native.findUSBPrinters(),
  scanDevices: async () => parse(await native.scanDevices()),
  scanDevicesClassic: async () => parse(await native.scanDevicesClassic()),
  enableBluetooth: () => native.enableBluetooth(),
  disableBluetooth: () => native.disableBluetooth(),
  isEnabledBluetooth: () => native.isEnabledBluetooth(),
  getPairedDevices: () => native.getPairedDevices(),
  pairDevice: (address) => native.pairDevice(address),
  unpairDevice: (address) => native.unpairDevice(address),
  addUsbListener: () => native.addUsbListener(),
  removeUsbListener: () => native.removeUsbListener(),
  async print({ address }, isBLE = false, zpl) {
    // Low Energy printers are not paired here, and without an address there is nothing to look up.
    // If pairing fails, nothing is sent to the printer.
    if (!isBLE && address !== undefined) {
      const paired = await native.getPairedDevices()
      if (!paired.some((device) => device.address === address)) await native.pairDevice(address)
    }
    return native.print(address, isBLE, zpl)
  },
  printZPL: (usbIndex, zpl) => native.printZPL(usbIndex, zpl),
  printZPLWithNetworkPrinter: (deviceId, zpl) => native.printZPLWithNetworkPrinter(deviceId, zpl),
}
