import type { ReaderEvents } from './types'

/** The reader's events, as the module names them. */
export const EventName: { [Name in keyof ReaderEvents]: Name } = {
  onRfidRead: 'onRfidRead',
  onTriggerPressed: 'onTriggerPressed',
  onTriggerReleased: 'onTriggerReleased',
  onRfidDisconnected: 'onRfidDisconnected',
  onAppeared: 'onAppeared',
  onDisappeared: 'onDisappeared',
}
