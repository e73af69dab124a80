import { useFocusEffect } from '@react-navigation/native'
import { useCallback, useRef } from 'react'
import { useIntl } from 'react-intl'
import type { RfidRead } from '@/constants'
import { showAlert } from '@/dialogs'
import { alertReaderFailure, offerReaderSettings } from '@/scanning/askForReader'
import { confirmTids } from '@/scanning/confirmTids'
import { useRFIDScanner } from '@/scanning/useRFIDScanner'
import { useAppSelector } from '@/store'
import { selectConnection } from '@/store/rfid'
import { useBusy } from '@/utils/useBusy'
import { messages } from './messages'

const logFailure = (error: unknown) => console.log('[ScanProduct] reader', error)

interface Options {
  /** A process name when the process takes tags. */
  searchName?: string
  /** Which code of a tag counts. */
  rfidKey: 'epc' | 'tid'
  onTag: (key: string) => Promise<void>
}

/** The RFID reader of the hub: a search takes one tag, and only one. */
export function useTagSearch({ searchName, rfidKey, onTag }: Options) {
  const { formatMessage } = useIntl()
  const connection = useAppSelector(selectConnection)
  const [isToggling, whileToggling] = useBusy()
  // Set while a tag is handed on, and while the user is told of several.
  const isTaken = useRef(false)
  const { isReading, toggleReader, stopReading, returnToBarcodes, handleClearTags } = useRFIDScanner({
    onRfidScan: (reads) => void handleReads(reads).catch(logFailure),
    onToggleFailure: alertReaderFailure,
    onNoReader: offerReaderSettings,
  })

  async function handleReads(reads: RfidRead[]) {
    if (!reads.length || isTaken.current) return
    if (!searchName) return stopReading()
    const keyOf = ({ data, tid }: RfidRead) => (rfidKey === 'tid' ? tid : data)
    const key = keyOf(reads[0]!)
    isTaken.current = true
    const resume = () => {
      isTaken.current = false
      void handleClearTags() // the reader tells of a tag once, and the next try is of the same ones
    }
    if (reads.some((read) => keyOf(read) !== key)) {
      showAlert({
        title: formatMessage(messages.multipleTags),
        message: formatMessage(messages.multipleTagsMessage),
        onSuccessPress: resume,
      })
      return stopReading()
    }
    try {
      if (key) await onTag(key)
      await stopReading()
    } finally {
      resume()
      void returnToBarcodes()
    }
  }

  useFocusEffect(
    useCallback(() => {
      void returnToBarcodes()
      void handleClearTags()
    }, [returnToBarcodes, handleClearTags]),
  )

  useFocusEffect(
    useCallback(() => {
      if (searchName && connection) return confirmTids(searchName)
    }, [searchName, connection]),
  )

  const toggleReading = () => whileToggling(toggleReader)

  return { isReaderConnected: !!connection, isReading, isToggling, toggleReading }
}
