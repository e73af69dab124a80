/*
 * Checks the native printer bridge against a made-up `NativeModules.ZebraPrinter`. The module is
 * set after the bridge was imported, so these tests pass only if the bridge looks it up when it is
 * called. The hook removes it after every test, which is how the last one meets a build without
 * the module.
 */
import { NativeModules } from 'react-native'
import { ZebraPrinter } from '.'

afterEach(() => {
  delete NativeModules.ZebraPrinter
})

// Only address 01 counts as paired. The calls are compared in order, so the pairing has to come
// before the print.
test.each([
  ['pairs a classic printer that is not paired yet', false, '02', ['pair 02', 'print 02 false ^XA']],
  ['prints at once on a paired one', undefined, '01', ['print 01 false ^XA']],
  ['never pairs a LE printer', true, '02', ['print 02 true ^XA']],
])('%s', async (_case, isBLE, address, expected) => {
  const calls: string[] = []
  NativeModules.ZebraPrinter = {
    getPairedDevices: async () => [{ address: '01' }],
    pairDevice: async (to: string) => calls.push(`pair ${to}`),
    // `join` turns undefined into nothing, so the "false" expected in the second row shows that a
    // missing `isBLE` reaches the module as false.
    print: async (...job: unknown[]) => calls.push(`print ${job.join(' ')}`),
  }
  await ZebraPrinter.print({ address }, isBLE, '^XA')
  expect(calls).toEqual(expected)
})

test('a search answers with devices, or with the text that is not JSON', async () => {
  NativeModules.ZebraPrinter = { scanDevices: async () => '[{"name":"P"}]', scanDevicesClassic: async () => 'busy' }
  expect(await ZebraPrinter.scanDevices()).toEqual([{ name: 'P' }])
  expect(await ZebraPrinter.scanDevicesClassic()).toBe('busy')
})

test('a build without the module finds nothing and says why it cannot print', async () => {
  expect(await ZebraPrinter.findNetworkPrinters()).toEqual({ devices: [] })
  await expect(ZebraPrinter.printZPL(0, '^XA')).rejects.toThrow('cannot print')
})
