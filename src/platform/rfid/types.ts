import type { ComponentType } from 'react'
import type { RfidRead, ScannerMode } from '@/constants'

/** A reader within reach. It is connected, remembered and shown by its name. */
export type Reader = { name: string; address: string }
export type ReaderMode = 'epc' | 'tid' | 'both'
/** Powers are in the reader's own unit. */
export type ReaderConfig = { power: { min: number; max: number }; currentPower: number[] }

/**
 * The maker's reader module. In a build without it nothing is listed or connected, and
 * what would need a reader fails with a sentence that says so.
 */
export type RfidModule = {
  getAvailableDevices(): Promise<Reader[]>
  connect(name: string, mode: ReaderMode): Promise<void>
  disconnect(name: string): Promise<void>
  isRFIDConnected(): Promise<boolean>
  isRFIDAlive(): Promise<boolean>
  getReaderConfig(): Promise<ReaderConfig>
  setPower(power: number): Promise<void>
  /** Says what the trigger of the reader fires. */
  setMode(mode: `${ScannerMode}`): Promise<void>
  startReading(): Promise<void>
  stopReading(): Promise<void>
  /** Forgets what was reported in this session, so that those tags are reported again. */
  clearSessionEpcs(): Promise<void>
  removeEpcFromSessionEpcs(epc: string): Promise<void>
  setIsScanAndConfirmTID(isOn: boolean): Promise<void>
  /** The tag to locate; the empty text clears it. */
  setEpcToRead(epc: string): Promise<void>
  setTidToRead(tid: string): Promise<void>
  setIsLocateTag(isOn: boolean): Promise<void>
  setIsLocateTagByTID(isOn: boolean): Promise<void>
  startLocateTag(): Promise<void>
  stopLocateTag(): Promise<void>
  setPowerForRapidRead(...values: unknown[]): Promise<unknown>
  includeRssiRefreshInNextScan(...values: unknown[]): Promise<unknown>
  purgeTags(...values: unknown[]): Promise<unknown>
}

export type ReaderEvents = {
  /** Tags not yet reported in this session. */
  onRfidRead: RfidRead[]
  onTriggerPressed: undefined
  onTriggerReleased: undefined
  onRfidDisconnected: undefined
  onAppeared: unknown
  onDisappeared: { name: string }
}
export type AddReaderListener = <Name extends keyof ReaderEvents>(
  event: Name,
  listener: (payload: ReaderEvents[Name]) => void,
) => () => void

/** Draws nothing; while it is on the screen it reports how near the located tag is, from 0 to 100. */
export type ReceiverProps = { onDistanceRead: (distance: number | string) => void }
export type Receiver = ComponentType<ReceiverProps>
