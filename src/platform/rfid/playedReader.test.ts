/*
 * Exercises the played reader from both sides: the tests call `module` and `barcodeModule` as the
 * app would, and use `bench` to do what a person or a tag would do to the reader. Events are
 * gathered by listeners and compared as lists, so their order counts too. Each test makes its own
 * reader and shares no connection or session with the others.
 */
import type { RfidRead } from '@/constants'
import { createPlayedReader } from './playedReader'

/**
 * R1 gives no power range and so gets the default one; R2 has its own range but no barcode engine.
 */
const devices = [
  { name: 'R1', address: '01', barcode: true },
  { name: 'R2', address: '02', power: { min: 30, max: 300 } },
]

/**
 * Listens before anything happens, and puts the different kinds of event into one list so that
 * their order to each other can be checked.
 */
function setUp() {
  const reader = createPlayedReader(devices)
  const events: string[] = []
  const reads: RfidRead[][] = []
  reader.addListener('onRfidRead', (read) => reads.push(read))
  reader.addListener('onTriggerPressed', () => events.push('pressed'))
  reader.addListener('onTriggerReleased', () => events.push('released'))
  reader.addListener('onRfidDisconnected', () => events.push('disconnected'))
  reader.addListener('onDisappeared', ({ name }) => events.push(`${name} gone`))
  return { ...reader, events, reads }
}

// The bench warns when it is played without a connection, which some tests do on purpose.
beforeEach(() => jest.spyOn(console, 'warn').mockImplementation(() => {}))

test('reports a tag once, until the session forgets it', async () => {
  const { module, bench, reads } = setUp()
  await module.connect('R1', 'epc')

  bench.readTags([{ data: 'A' }, { data: 'B', rssi: -40 }, { data: 'A' }])
  // A is already known to the session, so this call sends no event at all, not even an empty one.
  bench.readTags([{ data: 'A' }])
  expect(reads).toEqual([
    [
      { data: 'A', rssi: -50 },
      { data: 'B', rssi: -40 },
    ],
  ])

  await module.removeEpcFromSessionEpcs('A')
  // Only A was forgotten, so B is held back here; after the session is cleared, both are reported
  // again.
  bench.readTags([{ data: 'A' }, { data: 'B' }])
  await module.clearSessionEpcs()
  bench.readTags([{ data: 'A' }, { data: 'B' }])
  expect(reads.slice(1).map((read) => read.map(({ data }) => data))).toEqual([['A'], ['A', 'B']])
})

test('gives its own power range and stays within it', async () => {
  const { module, bench } = setUp()
  await expect(module.getReaderConfig()).rejects.toThrow('No reader is connected.')
  await module.connect('R1', 'epc')
  expect(await module.getReaderConfig()).toEqual({ power: { min: 0, max: 270 }, currentPower: [270] })
  await module.connect('R2', 'both')
  // 15 lies below the 30 that R2 starts at, so the power ends up as 30.
  await module.setPower(15)
  expect(bench.reader()).toMatchObject({ connected: 'R2', mode: 'both', power: 30 })
})

test('locates a tag only while asked to', async () => {
  const { module, bench, onDistance } = setUp()
  const distances: number[] = []
  onDistance((percent) => distances.push(percent))
  await module.connect('R1', 'tid')
  await module.setTidToRead('E280')
  // Dropped, because locating has not started; the same goes for the 60 after it stopped. Only 42
  // arrives.
  bench.distance(10)
  await module.startLocateTag()
  bench.distance(42)
  expect(bench.reader()).toMatchObject({ locating: true, target: 'E280' })
  await module.stopLocateTag()
  bench.distance(60)
  expect(distances).toEqual([42])
})

test('tells of a lost connection and of a reader that went away', async () => {
  const { module, bench, events, reads } = setUp()
  await module.connect('R1', 'epc')
  bench.trigger('down')
  bench.trigger('up')
  bench.loseReader()
  // The connection is gone, so these tags are not reported and `reads` stays empty.
  bench.readTags([{ data: 'A' }])
  expect([await module.isRFIDConnected(), await module.isRFIDAlive()]).toEqual([false, false])

  await module.connect('R1', 'epc')
  // R1 is connected but missing from the new list, so its connection is lost before it is told to
  // be gone.
  bench.setReaders([devices[1]!])
  expect(events).toEqual(['pressed', 'released', 'disconnected', 'disconnected', 'R1 gone'])
  expect(reads).toEqual([])
  await expect(module.connect('R1', 'epc')).rejects.toThrow('R1 is not within reach.')
})

test('has a barcode engine only in readers that carry one', async () => {
  const { barcodeModule, bench, onBarcodeRead } = setUp()
  const scans: unknown[] = []
  onBarcodeRead((scan) => scans.push(scan))
  expect(await barcodeModule.getAvailableDevices()).toEqual([{ name: 'R1', address: '01' }])
  await expect(barcodeModule.connect('R2')).rejects.toThrow('no barcode engine')
  // No engine is connected yet, so this scan is lost and not kept for later.
  bench.readerScan('EARLY')
  await barcodeModule.connect('R1')
  bench.readerScan('BOX-1')
  expect(scans).toEqual([{ data: 'BOX-1' }])
})
