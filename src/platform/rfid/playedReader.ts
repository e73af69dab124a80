/*
 * Keeps the whole state of a make-believe RFID reader in the variables of one closure and offers
 * it from several sides. The app drives it through `module` and `barcodeModule`, while `bench`
 * plays tags, trigger, distances and lost connections, which reach the app through the listeners.
 * RFID connection and barcode engine are held apart, so one can be connected without the other.
 * Most of the RFID state starts afresh with a connection, and `connect` has to come before
 * reading, locating or setting the power.
 */
import type { RfidRead, ScannerMode } from '@/constants'
import { createListeners } from '../listeners'
import type { BarcodeEngineScan, ReaderBarcodeModule } from '../readerBarcode/types'
import type { AddReaderListener, ReaderEvents, ReaderMode, RfidModule } from './types'

/** `barcode`: it has a barcode engine. `power`: its range, 0 to 270 unless given. */
type PlayedDevice = { name: string; address: string; barcode?: boolean; power?: { min: number; max: number } }

const DEFAULT_POWER = { min: 0, max: 270 }

/** Stands in for the reader module and the readers' barcode engines, and lets a hand play them. */
export function createPlayedReader(atStart: PlayedDevice[]) {
  const listeners = {
    onRfidRead: createListeners<RfidRead[]>(),
    onTriggerPressed: createListeners<undefined>(),
    onTriggerReleased: createListeners<undefined>(),
    onRfidDisconnected: createListeners<undefined>(),
    onAppeared: createListeners<unknown>(),
    onDisappeared: createListeners<{ name: string }>(),
  }
  const engineScans = createListeners<BarcodeEngineScan>()
  const distances = createListeners<number>()

  let devices = atStart
  let connected: PlayedDevice | undefined
  let engine: PlayedDevice | undefined
  let mode: ReaderMode = 'epc'
  let trigger: `${ScannerMode}` = 'RFID'
  let isReading = false
  let isTriggerHeld = false
  let isLocating = false
  let power = 0
  const target = { epc: '', tid: '' }
  /** The tags reported in this session, by EPC and TID. */
  const reported = new Map<string, RfidRead>()

  // Reads the range of whichever reader is connected at the moment, so `connected` has to be set
  // before this is asked about a new reader.
  const powerRange = () => connected?.power ?? DEFAULT_POWER
  const find = (name: string) => {
    const device = devices.find((other) => other.name === name)
    if (!device) throw new Error(`${name} is not within reach.`)
    return device
  }
  // The module's calls fail through this when no reader is connected; the bench uses the check
  // below, which only warns and lets the caller stop.
  const needReader = () => {
    if (!connected) throw new Error('No reader is connected.')
  }
  const isConnectedOrSaySo = () => {
    if (!connected) console.warn('[deviceBench] No reader is connected.')
    return !!connected
  }
  // Ends the connection and the session without telling anyone. Mode, power, trigger setting,
  // target and barcode engine stay as they are.
  const letGo = () => {
    connected = undefined
    isReading = false
    isTriggerHeld = false
    isLocating = false
    reported.clear()
  }
  // Drops the barcode engine even when no RFID reader is connected, but sends the event only when
  // there was a connection to lose. The state is cleared first, so a listener that asks finds the
  // reader already disconnected.
  const loseReader = () => {
    engine = undefined
    if (!connected) return
    letGo()
    listeners.onRfidDisconnected.tell(undefined)
  }

  const module: RfidModule = {
    getAvailableDevices: async () => devices.map(({ name, address }) => ({ name, address })),
    async connect(name, nextMode) {
      // Looked up before the old connection is let go, so a name that is not within reach fails
      // and leaves that connection standing.
      const device = find(name)
      // Also empties the session, so connecting again to the same reader reports its tags anew.
      letGo()
      connected = device
      mode = nextMode
      trigger = 'RFID'
      // Starts at full power: 270 for a reader without a range of its own, 300 for one that goes
      // from 30 to 300.
      power = powerRange().max
    },
    async disconnect(name) {
      // Does nothing for a name other than the connected one. A disconnect that was asked for
      // sends no `onRfidDisconnected`.
      if (connected?.name === name) letGo()
    },
    isRFIDConnected: async () => !!connected,
    isRFIDAlive: async () => !!connected,
    async getReaderConfig() {
      needReader()
      return { power: powerRange(), currentPower: [power] }
    },
    async setPower(next) {
      needReader()
      const { min, max } = powerRange()
      // Moves a value outside the range to its nearest end: for 30 to 300, 15 becomes 30 and 400
      // becomes 300.
      power = Math.min(max, Math.max(min, next))
    },
    async setMode(next) {
      trigger = next
    },
    async startReading() {
      needReader()
      trigger = 'RFID'
      isReading = true
    },
    async stopReading() {
      isReading = false
    },
    clearSessionEpcs: async () => reported.clear(),
    async removeEpcFromSessionEpcs(epc) {
      // One EPC can stand under several keys, each with another TID, so all entries are looked
      // through. A Map allows deleting while it is being walked.
      for (const [key, read] of reported) if (read.data === epc) reported.delete(key)
    },
    setIsScanAndConfirmTID: async () => {},
    async setEpcToRead(epc) {
      target.epc = epc
    },
    async setTidToRead(tid) {
      target.tid = tid
    },
    setIsLocateTag: async () => {},
    setIsLocateTagByTID: async () => {},
    async startLocateTag() {
      needReader()
      isLocating = true
    },
    async stopLocateTag() {
      isLocating = false
    },
    setPowerForRapidRead: async () => {},
    includeRssiRefreshInNextScan: async () => {},
    purgeTags: async () => {},
  }

  const barcodeModule: ReaderBarcodeModule = {
    getAvailableDevices: async () =>
      devices.filter(({ barcode }) => barcode).map(({ name, address }) => ({ name, address })),
    async connect(name) {
      const device = find(name)
      if (!device.barcode) throw new Error(`${name} has no barcode engine.`)
      engine = device
    },
    async disconnect(name) {
      if (engine?.name === name) engine = undefined
    },
  }

  return {
    module,
    barcodeModule,
    addListener: ((event, listener) =>
      (listeners[event] as ReturnType<typeof createListeners<ReaderEvents[typeof event]>>).add(
        listener,
      )) as AddReaderListener,
    onBarcodeRead: engineScans.add,
    onDistance: distances.add,

    bench: {
      setReaders(next: PlayedDevice[]) {
        // The list is replaced before any event goes out, so a listener that asks for the
        // available devices gets the new one; the old one is kept for comparing. Readers are told
        // apart by name alone, so a changed address sends no event.
        const before = devices
        devices = next
        const isThere = (list: PlayedDevice[], { name }: PlayedDevice) => list.some((other) => other.name === name)
        // Comes first, so that the app hears of the lost connection before it hears that the
        // reader is gone.
        if (connected && !isThere(next, connected)) loseReader()
        for (const device of before) if (!isThere(next, device)) listeners.onDisappeared.tell({ name: device.name })
        for (const device of next) if (!isThere(before, device)) listeners.onAppeared.tell({ name: device.name })
      },
      readTags(tags: RfidRead[]) {
        if (!isConnectedOrSaySo()) return
        const fresh = tags.filter((tag) => {
          const key = `${tag.data} ${tag.tid ?? ''}`
          // `set` returns the Map, which counts as true, so a new tag is marked and kept in one
          // step. That also drops repeats within one call: A, B, A becomes A, B.
          return !reported.has(key) && reported.set(key, tag)
        })
        // The tag is spread last, so a strength of its own replaces the -50. Nothing is sent when
        // all tags were known.
        if (fresh.length) listeners.onRfidRead.tell(fresh.map((tag) => ({ rssi: -50, ...tag })))
      },
      trigger(position: 'down' | 'up') {
        if (!isConnectedOrSaySo()) return
        // Set before the event is sent, so that a listener that looks at `reader()` sees the new
        // position.
        isTriggerHeld = position === 'down'
        listeners[isTriggerHeld ? 'onTriggerPressed' : 'onTriggerReleased'].tell(undefined)
      },
      distance(percent: number) {
        if (isLocating) distances.tell(percent)
        else console.warn('[deviceBench] The reader is not locating a tag.')
      },
      readerScan(text: string) {
        if (engine) return engineScans.tell({ data: text })
        console.warn('[deviceBench] No barcode engine is connected.')
        return false
      },
      loseReader,
      // A snapshot taken at the call, which does not follow later changes. `reading` is true while
      // the app reads or the trigger is held, and an EPC target goes before a TID.
      reader: () => ({
        connected: connected?.name ?? '',
        mode,
        trigger,
        reading: isReading || isTriggerHeld,
        power,
        locating: isLocating,
        target: target.epc || target.tid,
      }),
    },
  }
}
