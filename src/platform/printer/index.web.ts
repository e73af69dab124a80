/*
 * Plays the label printers in memory for the browser. Searches answer from a list that
 * `setPrinters` replaces as a whole, and a print adds a job to the list that `getPrinted` gives
 * back. The USB, network and Bluetooth calls differ in how they look a printer up; then they share
 * `print`, which fails when the lookup found nothing.
 */
import type { PrinterBridge } from './types'

export { EVENTS } from './events'

type PlayedPrinter = { id: string; name: string; kind: 'network' | 'usb' | 'bluetooth' }

let printers: PlayedPrinter[] = []
let jobs: { printer: string; zpl: string }[] = []
const paired = new Set<string>()

const ofKind = (kind: PlayedPrinter['kind']) => printers.filter((printer) => printer.kind === kind)
/**
 * The id doubles as the Bluetooth address, so an address found here is what `print` on the bridge
 * looks up later.
 */
const nearby = async () => ofKind('bluetooth').map(({ id, name }) => ({ name, address: id }))

function print(printer: PlayedPrinter | undefined, zpl: string) {
  if (!printer) throw new Error('The printer is not within reach.')
  // Makes a new array, so that a list taken earlier from `getPrinted` does not grow with later
  // jobs.
  jobs = [...jobs, { printer: printer.id, zpl }]
}

export const ZebraPrinter: PrinterBridge = {
  findNetworkPrinters: async () => ({
    devices: ofKind('network').map(({ id, name }) => ({ deviceId: id, extra: { SYSTEM_NAME: name } })),
  }),
  findUSBPrinters: async () => ({ devices: ofKind('usb').map(({ name }) => ({ name, value: name })) }),
  scanDevices: nearby,
  scanDevicesClassic: nearby,
  enableBluetooth: async () => {},
  disableBluetooth: async () => {},
  isEnabledBluetooth: async () => true,
  getPairedDevices: async () => [...paired].map((address) => ({ address })),
  pairDevice: async (address) => paired.add(address),
  unpairDevice: async (address) => paired.delete(address),
  addUsbListener: async () => {},
  removeUsbListener: async () => {},
  print: async ({ address }, _isBLE, zpl) =>
    print(
      ofKind('bluetooth').find(({ id }) => id === address),
      zpl,
    ),
  // The index counts USB printers alone: with a network printer first in the list and a USB one
  // second, index 0 is the USB one.
  printZPL: async (usbIndex, zpl) => print(ofKind('usb')[usbIndex], zpl),
  printZPLWithNetworkPrinter: async (deviceId, zpl) =>
    print(
      ofKind('network').find(({ id }) => id === deviceId),
      zpl,
    ),
}

/** Says which printers are within reach. */
export function setPrinters(next: PlayedPrinter[]) {
  printers = next
}
export const getPrinted = () => jobs
