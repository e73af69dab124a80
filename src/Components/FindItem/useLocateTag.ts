import { useCallback, useEffect, useRef, useState } from 'react'
import { ProcessName, RFIDIdentificationMethod, type Variant } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'
import { useIsScreenActive } from '@/navigation/useIsScreenActive'
import { toast } from '@/platform/toast'
import { isReaderWorking } from '@/scanning/readerDevices'
import { adjustRFIDPower } from '@/scanning/readerPower'
import { PellumoRFID, useRfidScanner } from '@/scanning/rfidScanner'
import { useAppSelector } from '@/store'
import { selectConnection } from '@/store/rfid'
import { aimAt, clearTarget, leaveLocateMode, setLocateMode, stopReader } from './locateMode'

interface LocateOptions {
  variant: Variant | null
  /** whether a press of the reader's trigger starts locating; letting it go always stops */
  isTriggerOn: boolean
  onNoReader: () => void
}

/**
 * Keeps the reader in locate mode while the screen is in front, and starts and stops locating the variant's tag.
 * Locating ends with the screen's focus, with the connection and with this view.
 */
export function useLocateTag({ variant, isTriggerOn, onNoReader }: LocateOptions) {
  const method = useAppSelector((state) => state.application.data?.rfidIdentification)
  const connection = useAppSelector(selectConnection)
  const isActive = useIsScreenActive()
  const [isLocating, setIsLocating] = useState(false)
  const isRunning = useRef(false)
  // A start waits for the reader's answers, a stop for its end: what was pressed meanwhile counts.
  const lastPress = useRef(0)

  const setRunning = useCallback((isOn: boolean) => {
    isRunning.current = isOn
    setIsLocating(isOn)
  }, [])

  const stop = useCallback(async () => {
    const press = ++lastPress.current
    setRunning(false)
    await stopReader()
    if (press === lastPress.current) clearTarget()
  }, [setRunning])

  const start = async () => {
    const press = ++lastPress.current
    try {
      const isWorking = await isReaderWorking()
      if (press !== lastPress.current) return
      if (!isWorking) return onNoReader()
      if (variant) aimAt(variant, method)
      setRunning(true)
      await PellumoRFID.startLocateTag()
    } catch (error) {
      console.log('[FindItem] start', error)
      if (press !== lastPress.current) return
      setRunning(false)
      toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong))
    }
  }

  useEffect(() => {
    if (!isActive) return
    setLocateMode(method === RFIDIdentificationMethod.TID)
    return () => {
      lastPress.current++
      if (isRunning.current) void stopReader()
      setRunning(false)
      leaveLocateMode()
    }
  }, [isActive, method, setRunning])

  useEffect(() => {
    if (isActive && connection) void adjustRFIDPower(ProcessName.Locationing)
  }, [isActive, connection])

  const stopIfRunning = useCallback(() => {
    if (isRunning.current) void stop()
  }, [stop])
  useEffect(() => {
    if (!connection) stopIfRunning()
  }, [connection, stopIfRunning])

  useRfidScanner({
    onTriggerPressed: () => {
      if (isActive && isTriggerOn && !isRunning.current) void start()
    },
    onTriggerReleased: () => {
      if (isActive) void stop()
    },
    onRfidDisconnected: stopIfRunning,
  })

  return { isLocating, start, stop, stopIfRunning, aim: (next: Variant) => aimAt(next, method) }
}
