/*
 * Lays out the batch screen while usePosBatchScan holds its rows and does the work. Route
 * parameters carry the process, the location and the product data, and go into the hook as they
 * are. What the hook reports about the rows decides which buttons are offered, and each button
 * calls straight back into it.
 */
import { useIntl } from 'react-intl'
import { BatchList, type BatchListButton } from '@/Components/BatchList/BatchList'
import type { ProcessRouteParams } from '@/constants'
import type { ChosenLocation, EnteredProductData, ScannedCode } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { ProductDataButton } from '@/Screens/Batch/ProductDataButton/ProductDataButton'
import { findProcess } from '@/scanning/findProcess'
import { useAppSelector } from '@/store'
import { messages } from './messages'
import { PosBatchRow } from './PosBatchRow'
import { usePosBatchScan } from './usePosBatchScan'

export interface PosBatchScanParams extends ProcessRouteParams, ChosenLocation, ScannedCode, EnteredProductData {}

/** A plain list of scanned codes that is booked in or out at once, or shows where its items lie. */
export function PosBatchScan({ navigation, route: { params = {} } }: ScreenProps<PosBatchScanParams>) {
  const { formatMessage } = useIntl()
  // May be undefined; the quantity field is then enabled by default.
  const process = useAppSelector((state) => findProcess(state.application.data?.processes, params))
  const list = usePosBatchScan(navigation, params)
  // The location bar depends on captureLocation, not on this text, so it also shows while no name
  // is chosen and can still be used to ask for one.
  const locationText = params.locationName ? `${formatMessage(messages.location)}: ${params.locationName}` : ''

  const buttons: BatchListButton[] = []
  // Every row is booked here, so emptying the list loses nothing and is offered as a repeat. An
  // empty list is not finished and gets no buttons.
  if (list.isFinished) {
    buttons.push({ name: 'repeat', color: 'lightBlue', onPress: list.clear })
    buttons.push({ name: 'done', color: 'blue', onPress: navigation.goBack })
  } else if (list.rows.length) {
    buttons.push({ name: 'clear', color: 'lightBlue', onPress: list.clear })
    // Missing for a search, and for goods in while the location is still to be chosen.
    if (list.canEnter) buttons.push({ name: 'enter', color: 'green', onPress: list.enter })
  }

  return (
    <BatchList
      location={params.captureLocation ? { text: locationText, onClose: list.askForLocation } : undefined}
      onCamera={list.openCamera}
      onManual={list.openManualEntry}
      rows={list.rows}
      renderRow={({ item: row }) => (
        <PosBatchRow
          row={row}
          isOpen={row.tag === list.openTag}
          enableQuantity={process?.enableQuantity ?? true}
          actions={list.rowActions}
        />
      )}
      title={params.title}
      buttons={buttons}
      isBusy={list.isBusy}
    >
      <ProductDataButton process={process} isAdded={!!params.productData} onPress={list.openProductData} />
    </BatchList>
  )
}
