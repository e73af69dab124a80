/*
 * Shows the lines of one pallet with their counts, and takes the scans that book goods on it. The
 * route gives the pallet and the delivery as it was opened; usePalletScanning then holds the
 * delivery, the lines, the box mode and the state of the running requests. The camera and manual
 * screens are told to return here, and the hook picks up a returned code just as it does one from
 * the scanner. From here the user can go on to the history of a line, the label print or the
 * put-away.
 */
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { BoxModePopupModal } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { Results } from '@/Components/Results/Results'
import { ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { type Delivery, type DeliveryPallet, type PalletLine, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEventInFront } from '@/navigation/useEventInFront'
import { BoxModeButton } from '@/Screens/Orders/BoxModeButton/BoxModeButton'
import { DeliveryHeading } from '@/Screens/Orders/DeliveryHeading'
import { ListSpinner } from '@/Screens/Orders/ListSpinner'
import { orderMessages } from '@/Screens/Orders/messages'
import { getFooterData, isAllReceived, isDeliveryClosed } from '@/Screens/Orders/receiving'
import { useBackButtonHandler } from '@/scanning/useBackButtonHandler'
import { useAppSelector } from '@/store'
import { messages } from './messages'
import { PalletLineRow } from './PalletLineRow'
import { usePalletScanning } from './usePalletScanning'

interface OrdersInPalletsParams {
  pallet: DeliveryPallet
  order: Delivery
  title: string
  scannedBarcode: string
}

/** Receives the goods of one pallet, singly or in boxes. */
export function OrdersInPallets({ navigation, route }: ScreenProps<OrdersInPalletsParams>) {
  const { formatMessage } = useIntl()
  const { pallet, order: opened, title = '' } = route.params ?? {}
  const palletId = pallet?._id ?? ''
  // The delivery of the route is only the starting value. The first booked scan turns a pending
  // delivery into a processing one in the hook, so everything below must use `order`, not
  // `opened`, to show and pass on the current status.
  const { delivery: order, lines, ...scanning } = usePalletScanning(navigation, palletId, opened)
  const isQvra = useAppSelector((state) => state.application.data?.isQvra)
  // A closed delivery loses the row with the scan and box mode buttons, and an empty list then
  // stays without its message.
  const isClosed = isDeliveryClosed(order)

  // Serves both the back button handler and the close button of the heading, and takes the
  // delivery along with its present status. The Done button goes back without passing anything.
  const onBackPress = () => navigateTo('OrdersInDeliveries', { order, title: '' })
  useBackButtonHandler({ isHandleManually: true, onAction: onBackPress })
  const askForCode = (screen: 'CameraScan' | 'ManualScan') =>
    navigateTo(screen, {
      title,
      captureLocation: false,
      name: ProcessName.OrdersIn,
      returnScreen: 'OrdersInPallets',
      orderDetails: { pallet, order },
    })
  const handleItemPress = useEventInFront((item: PalletLine) =>
    navigateTo('OrdersInPalletsScanHistory', { pallet, order, item }),
  )
  // Gets a new identity only with a new handleItemPress, not whenever the busy state or the box
  // mode changes.
  const drawLine = useCallback(
    ({ item }: { item: PalletLine }) => <PalletLineRow item={item} onPress={handleItemPress} />,
    [handleItemPress],
  )

  // With isPrintAll false the print screen makes one label, for this pallet, and ignores any list
  // of pallet ids. The button is left out when isQvra is set.
  const printButton: TitleButton = {
    label: formatMessage(messages.print),
    color: 'blue',
    onPress: () => navigateTo('OrdersInPrintScreen', { pallet, order, isPrintAll: false }),
  }
  // Offered only while isAllReceived holds for the rows.
  const putAwayButton: TitleButton = {
    label: formatMessage(messages.putAway),
    color: 'green',
    onPress() {
      // A double tap would leave a second put-away of the same pallet beneath the first.
      if (!navigation.isFocused()) return
      // Unlike navigate, push adds another screen on each call. The pallet's id goes along as the
      // scanned barcode, so the pallet need not be scanned again there.
      navigation.push('PutAwayNavigator', { screen: 'PutAwayScreen', params: { scannedBarcode: palletId } })
    },
  }

  // The list is told that it is neither loading nor reloading. The first load shows through
  // `empty` instead, as a spinner while there are no rows, and a reload after a scan leaves the
  // present rows standing.
  return (
    <OrderDetailsParts.Container>
      <DeliveryHeading
        delivery={order}
        title={formatMessage(messages.title, { orderName: palletId })}
        onClose={onBackPress}
      />
      {!isClosed && (
        <ActionRow>
          <ScanButtons onCamera={() => askForCode('CameraScan')} onManual={() => askForCode('ManualScan')} />
          <BoxModeButton isActive={scanning.isBoxMode} onPress={scanning.toggleBoxMode} />
        </ActionRow>
      )}
      <Results
        items={lines.rows}
        resultItem={drawLine}
        handleReload={lines.reload}
        isReloading={false} // a mark after every scan would keep the rows jumping
        isLoading={false}
        hasFailed={lines.hasFailed}
        empty={
          lines.isLoading ? (
            <ListSpinner />
          ) : (
            <OrderDetailsParts.NoResultsText>
              {isClosed ? '' : formatMessage(orderMessages.noResults)}
            </OrderDetailsParts.NoResultsText>
          )
        }
      />
      <ScreenTitle
        leftButtons={isQvra ? [] : [printButton]}
        buttons={[{ label: formatMessage(orderMessages.done), color: 'blue', onPress: navigation.goBack }]}
      >
        {formatMessage(orderMessages.counter, getFooterData(lines.rows))}
      </ScreenTitle>
      {isAllReceived(lines.rows) && <ScreenTitle withoutTitle buttons={[putAwayButton]} />}
      {scanning.isBusy && <BusyLayer />}
      <BoxModePopupModal {...scanning.boxSheet} />
    </OrderDetailsParts.Container>
  )
}
