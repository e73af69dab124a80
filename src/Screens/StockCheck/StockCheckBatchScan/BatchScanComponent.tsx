/*
 * Draws the count of one location and lets the connection decide what scans and Enter do. With
 * one, codes are looked up, and Enter posts the list and then offers Repeat and Done. Without one,
 * codes are counted as they are, and Enter hands the list over to be stored and empties it.
 */
import { useState } from 'react'
import { type MessageDescriptor, useIntl } from 'react-intl'
import { BatchList, type BatchListButton } from '@/Components/BatchList/BatchList'
import { showConfirmation } from '@/dialogs'
import { CountRow } from '@/Screens/StockCheck/CountList/CountRow'
import type { StockCheckScanEntry } from '@/Screens/StockCheck/CountList/countList'
import { type SubmitCount, useCountList } from '@/Screens/StockCheck/CountList/useCountList'
import { messages } from '@/Screens/StockCheck/messages'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { parseScanInput } from '@/scanning/codes/decodeBarcode'
import { readXhex } from '@/scanning/codes/hexToAscii'
import { selectIsOfflineMode } from '@/scanning/stockCheckProcess'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useAppSelector } from '@/store'

interface BatchScanComponentProps {
  locationName: string
  /** posts the count, or throws */
  onSubmit: SubmitCount
  /** keeps it on the device, while there is no connection */
  onStore: SubmitCount
  onClose: () => void
}

/** Such an item's units are scanned one by one; their number is not typed. */
const isTrackedByUnit = ({ item }: StockCheckScanEntry) => !!(item?.isAsset || item?.items?.[0]?.serialNumber)

/** The list of what is counted at a location, with a connection or without. */
export function BatchScanComponent({ locationName, onSubmit, onStore, onClose }: BatchScanComponentProps) {
  const { formatMessage } = useIntl()
  const connection = useAppSelector((state) => state.application.connectivity)
  const isOfflineMode = useAppSelector(selectIsOfflineMode)
  // Stays true once the connection was lost, even when it comes back: rows counted in between may
  // lack an item only because nobody asked for it.
  const [wentOffline, setWentOffline] = useState(false)
  // Set while rendering, so React renders again before the rows are drawn. The check of
  // `wentOffline` ends this after one extra pass; without it the render would loop.
  if (!connection && !wentOffline) setWentOffline(true)
  // Looking up follows the connection of the moment, the other option its past. If BOLT is scanned
  // offline and the connection returns, the next code is looked up, but Enter makes no new item
  // for BOLT.
  const list = useCountList({ locationName, canLookUp: connection, areAllLookedUp: !wentOffline })

  function handleScanInput(scanned: string) {
    // The input goes through `readXhex` before it is parsed. A scan that yields no code adds no
    // row.
    const { code, gs1Fields } = parseScanInput(readXhex(scanned))
    if (code) list.addScannedItemToList(code, gs1Fields)
  }
  useBarcodeScanner(handleScanInput, { isList: true })

  const ask = (question: MessageDescriptor, onSuccessPress: () => void) =>
    showConfirmation({ title: formatMessage(messages.attention), message: formatMessage(question), onSuccessPress })
  useBackButtonHandler({ isHandleManually: true, onAction: () => ask(messages.leaveQuestion, onClose) })

  // A count that was sent keeps these two buttons even if the connection drops afterwards. A list
  // that was handed over offline never becomes done, so Clear and Enter stay.
  const buttons: BatchListButton[] = list.isDone
    ? [
        { name: 'repeat', color: 'lightBlue', onPress: list.clearScannedItems },
        { name: 'done', color: 'blue', onPress: onClose },
      ]
    : [
        {
          name: 'clear',
          color: connection ? 'lightBlue' : 'green',
          // Asks first, because these rows have not been sent anywhere; Repeat needs no question,
          // as its list has gone through.
          onPress: () => ask(messages.clearQuestion, list.clearScannedItems),
        },
        connection
          ? { name: 'enter', color: 'green', onPress: () => list.handleEnterPressed(onSubmit) }
          : { name: 'enter', color: 'red', onPress: () => list.handOverList(onStore) },
      ]

  return (
    <BatchList
      location={{ text: locationName, onClose }}
      offlineText={isOfflineMode ? formatMessage(messages.scanningOffline) : undefined}
      onCamera={list.openCamera}
      onManual={list.openManualEntry}
      rows={list.entries}
      renderRow={({ item: entry, index }) => (
        <CountRow
          entry={entry}
          index={index}
          isOpen={index === list.openIndex}
          isNotFound={!entry.item && !wentOffline}
          isUnique={isTrackedByUnit(entry)}
          actions={list.rowActions}
        />
      )}
      title={formatMessage(messages.items, { count: list.productCounter })}
      buttons={buttons}
      isBusy={list.isBusy}
    />
  )
}
