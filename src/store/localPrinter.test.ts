/*
 * Checks how the answers of three printer searches are merged into one list, and when a search
 * runs at all. The stores start with one old printer, so a test can tell a list that was left
 * alone from one that was replaced.
 */
import type { Application } from '@/constants'
import { ZebraPrinter } from '@/platform/printer'
import { applicationInitialState } from './application'
import { createAppStore } from './createAppStore'
import { fetchBluetoothDevices, localPrinterInitialState, mergePrinters, toPrinterDevices } from './localPrinter'

const network = (deviceId: string, extra: object) => ({ deviceId, extra })
const usb = (name: string) => ({ name, value: name })
const old = { type: 'usb' as const, usbIndex: 0, ...usb('Old') }

const storeOf = (application: Partial<Application>) => {
  const store = createAppStore({ application: { ...applicationInitialState, data: application as Application } })
  store.dispatch(mergePrinters([old]))
  return store
}

test('printers of three kinds become one list, and an answer of another form adds none', () => {
  // A network printer is named by its system name or its DNS name, followed by its device id in
  // brackets.
  const found = toPrinterDevices(
    { devices: [network('172.16.4.20', { SYSTEM_NAME: 'Label Room' }), network('10.1.1.9', { DNS_NAME: 'zt410-07' })] },
    { devices: [usb('ZD1'), usb('ZD2')] },
    [{ name: 'ZQ', address: 'AA:BB' }],
  )
  expect(found.map(({ name, value, type }) => [name, value, type])).toEqual([
    ['Label Room (172.16.4.20)', 'Label Room (172.16.4.20)', 'network'],
    ['zt410-07 (10.1.1.9)', 'zt410-07 (10.1.1.9)', 'network'],
    ['ZD1', 'ZD1', 'usb'],
    ['ZD2', 'ZD2', 'usb'],
    ['ZQ', 'ZQ', 'bluetooth'],
  ])
  // ZD2 is fourth in the merged list but second among the USB printers, so its index is 1, not 3.
  expect(found[3]).toMatchObject({ usbIndex: 1 })
  expect(toPrinterDevices(undefined, { devices: 'none' }, 'not JSON')).toEqual([])
})

test('only tenants that print from the device search, and each search replaces the list', async () => {
  jest.spyOn(ZebraPrinter, 'findUSBPrinters').mockResolvedValue({ devices: [usb('New')] })
  // The USB search would find `New` if it ran, so the unchanged state shows that neither tenant
  // searched.
  for (const application of [{ whichWebPrinting: 'Z' }, { whichWebPrinting: 'L', isQvra: true }] as const) {
    const store = storeOf(application)
    await store.dispatch(fetchBluetoothDevices())
    expect(store.getState().localPrinter).toEqual({ ...localPrinterInitialState, devices: [old] })
  }
  const store = storeOf({ whichWebPrinting: 'L' })
  // Two overlapping searches must leave `New` once, not twice, and no loading flag behind.
  await Promise.all([store.dispatch(fetchBluetoothDevices()), store.dispatch(fetchBluetoothDevices())])
  expect(store.getState().localPrinter.devices.map(({ name }) => name)).toEqual(['New'])
  expect(store.getState().localPrinter.isLoading).toBe(false)
})
