import { useEffect, useRef } from 'react'
import { browserReader } from './browserReader'
import type { ReceiverProps } from './types'

export { EventName } from './eventName'

export const PellumoRFID = browserReader.module
export const addReaderListener = browserReader.addListener

export function Receiver({ onDistanceRead }: ReceiverProps) {
  const latest = useRef(onDistanceRead)
  latest.current = onDistanceRead
  useEffect(() => browserReader.onDistance((percent) => latest.current(percent)), [])
  return null
}
