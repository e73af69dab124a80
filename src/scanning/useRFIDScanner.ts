import { useFocusEffect, useNavigation } from '@react-navigation/native'
import { useCallback, useEffect, useRef, useState } from 'react'
import { getErrorText } from '@/api/errors'
import { type RfidRead } from '@/constants'
import { commonMessages, globalIntl } from '@/i18n'
import { isQuestionOpen, onQuestionsAnswered } from '@/platform/alert/questions'
import { toast } from '@/platform/toast'
import { useAppSelector } from '@/store'
import { selectConnection } from '@/store/rfid'
import { useEvent } from '@/utils/useEvent'
import { askForReader } from './askForReader'
import { onInfraredBarcodeScan } from './barcodeInput'
import { adjustRFIDPower } from './readerPower'
import { PellumoRFID, useRfidScanner } from './rfidScanner'
import { returnToBarcodes } from './useBarcodeTrigger'
import { useQuestionGate } from './useQuestionGate'

const logFailure = (error: unknown) => console.log('[useRFIDScanner]', error)
const toastToggleFailure = (message: string) =>
  toast.error(globalIntl.formatMessage(commonMessages.somethingWentWrong), message)

interface Options {
  /** Each batch of tags read while the screen is in front. */
  onRfidScan: (reads: RfidRead[]) => void
  /** The reader gets the power that the user chose for this process. */
  processName?: string
  /** The screen gathers tags: those read beneath an open question wait for the answer. Elsewhere none of them is meant. */
  isList?: boolean
  /** The user begins a reading, by the trigger or the button on the screen. */
  onStart?: () => void
  /** Tells that there is no reader to switch on. */
  onNoReader?: () => void
  /** Tells that the reader could not be switched on or off. */
  onToggleFailure?: (message: string) => void
}

/** The RFID reader in the hands of one screen: it reads no longer than the screen is in front. */
export function useRFIDScanner({
  onRfidScan,
  processName,
  isList = false,
  onStart,
  onNoReader = askForReader,
  onToggleFailure = toastToggleFailure,
}: Options) {
  const navigation = useNavigation()
  const connection = useAppSelector(selectConnection)
  const [isReading, setIsReading] = useState(false)
  const hasMissedTags = useRef(false)
  const handOn = useQuestionGate(onRfidScan, {
    isList,
    onLost: () => {
      hasMissedTags.current = true
    },
  })
  const tellStart = useEvent(() => onStart?.())
  const tellNoReader = useEvent(onNoReader)
  const tellFailure = useEvent(onToggleFailure)
  const { clearSessionEpcs: handleClearTags, removeEpcFromSessionEpcs } = useRfidScanner({
    onItemsScan: (reads) => {
      // A tag read for the screen on top, such as a location's, is none of this one's. And while some were missed, the
      // reader tells only of those that come to them: the one tag that a screen asks for might be a neighbour's.
      if (!navigation.isFocused() || (!isList && (isQuestionOpen() || hasMissedTags.current))) {
        hasMissedTags.current = true
        return
      }
      // Whoever walks the shelves with the reader touches nothing, and is not away.
      onInfraredBarcodeScan()
      handOn(reads)
    },
    onTriggerPressed: () => {
      tellStart()
      setIsReading(true)
    },
    onTriggerReleased: () => setIsReading(false),
    onRfidDisconnected: () => setIsReading(false),
  })

  const startReading = useCallback(async () => {
    tellStart()
    await PellumoRFID.startReading()
    // The user may have left before the reader began.
    if (navigation.isFocused()) setIsReading(true)
    else await PellumoRFID.stopReading()
  }, [navigation, tellStart])

  const stopReading = useCallback(async () => {
    setIsReading(false)
    await PellumoRFID.stopReading()
  }, [])

  /** What the button on the screen does. */
  const toggleReader = useCallback(async () => {
    try {
      if (await PellumoRFID.isRFIDConnected()) return await (isReading ? stopReading() : startReading())
      setIsReading(false)
      tellNoReader()
    } catch (error) {
      tellFailure(getErrorText(error))
    }
  }, [isReading, startReading, stopReading, tellNoReader, tellFailure])

  /** The reader tells of a tag once; those that this screen did not take count as new again. */
  const freeMissedTags = useCallback(() => {
    if (hasMissedTags.current) void handleClearTags()
    hasMissedTags.current = false
  }, [handleClearTags])
  useEffect(() => onQuestionsAnswered(() => navigation.isFocused() && freeMissedTags()), [navigation, freeMissedTags])
  useFocusEffect(
    useCallback(() => {
      freeMissedTags()
      return () => void stopReading().catch(logFailure)
    }, [freeMissedTags, stopReading]),
  )
  useFocusEffect(
    useCallback(() => {
      if (connection && processName) void adjustRFIDPower(processName)
    }, [connection, processName]),
  )
  useEffect(() => () => void returnToBarcodes(), [])

  return {
    isReading,
    startReading,
    stopReading,
    toggleReader,
    returnToBarcodes,
    handleClearTags,
    removeEpcFromSessionEpcs,
  }
}
