/*
 * Draws the count for one point-of-sale order. Scans are decoded and given to `useCountList`,
 * whose rows and state come back to be shown, and Enter posts them through `useReadings`. The
 * footer's figures come from the order itself and do not change with the scans.
 */
import { useIntl } from 'react-intl'
import { BatchList, type BatchListButton } from '@/Components/BatchList/BatchList'
import type { ScreenProps } from '@/navigation/routes'
import { CountRow } from '@/Screens/StockCheck/CountList/CountRow'
import { toStockCheckItems } from '@/Screens/StockCheck/CountList/countList'
import { type SubmitCount, useCountList } from '@/Screens/StockCheck/CountList/useCountList'
import { messages } from '@/Screens/StockCheck/messages'
import { useBarcodeScanner } from '@/scanning/barcodeInput'
import { parseScanInput } from '@/scanning/codes/decodeBarcode'
import { isItemUnique } from '@/scanning/itemIdentity'
import { useReadings } from '@/services/readings/useReadings'
import { useOrderCounter } from './useOrderCounter'

interface PosBatchScanDetailsParams {
  stockCheckId: string
  /** the point-of-sale order whose lines and value the footer shows */
  orderId: string
  /**
   * Without a name there is no heading, and so no close button in it either.
   */
  orderName: string
}

const unitLabels = { expirationDate: messages.expirationDate }

/** Counts known items for a stock check, at no location and only with a connection. */
export function PosBatchScanDetails({ navigation, route }: ScreenProps<PosBatchScanDetailsParams>) {
  // Without an order the footer keeps its zeros, as nothing is loaded for it.
  const { stockCheckId = '', orderId, orderName } = route.params ?? {}
  const { formatMessage } = useIntl()
  const counter = useOrderCounter(orderId)
  const list = useCountList({ keepsDetails: false })
  const { postReadings } = useReadings(stockCheckId)

  function handleScanInput(scanned: string) {
    const { code, gs1Fields } = parseScanInput(scanned)
    list.addScannedItemToList(code, gs1Fields)
  }
  useBarcodeScanner(handleScanInput, { isList: true })

  // Rows without an item stay on the screen but are left out of the post. The promise is returned
  // so that a refused post reaches the list, which then does not count as done.
  const handleStockCheckSubmit: SubmitCount = (entries) =>
    postReadings(toStockCheckItems(entries.filter(({ item }) => item)))

  // Both names empty the list without asking. Before a submit this also drops look-ups under way;
  // after one, their scans stay for the next count.
  const buttons: BatchListButton[] = [
    { name: list.isDone ? 'repeat' : 'clear', color: 'lightBlue', onPress: list.clearScannedItems },
    list.isDone
      ? { name: 'done', color: 'blue', onPress: navigation.goBack }
      : { name: 'enter', color: 'green', onPress: () => list.handleEnterPressed(handleStockCheckSubmit) },
  ]

  return (
    <BatchList
      location={orderName ? { text: orderName, onClose: navigation.goBack } : undefined}
      onCamera={list.openCamera}
      onManual={list.openManualEntry}
      rows={list.entries}
      renderRow={({ item: entry, index }) => (
        <CountRow
          entry={entry}
          index={index}
          isOpen={index === list.openIndex}
          isNotFound={!entry.item}
          isUnique={isItemUnique(entry.products)}
          unitLabels={unitLabels}
          numberOfLines={1}
          actions={list.rowActions}
        />
      )}
      title={formatMessage(messages.orderCounter, counter)}
      buttons={buttons}
      isBusy={list.isBusy}
    />
  )
}
