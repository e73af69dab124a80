/*
 * Gives the browser build the same exports as the native one, backed by the shared played reader.
 * `Receiver` draws nothing and listens for distances from mount to unmount.
 */
import { useEffect } from 'react'
import { useEvent } from '@/utils/useEvent'
import { browserReader } from './browserReader'
import type { ReceiverProps } from './types'

export { EventName } from './eventName'

export const PellumoRFID = browserReader.module
export const addReaderListener = browserReader.addListener

export function Receiver({ onDistanceRead }: ReceiverProps) {
  const report = useEvent(onDistanceRead)
  useEffect(() => browserReader.onDistance(report), [report])
  return null
}
