/*
 * Draws one order's picklist and connects its parts. `usePicklist` gets the order from the route
 * and holds the work on it: lines, pallets, the held location, the box sheet and completion. The
 * component itself keeps only how the list is viewed: search and sort, the open query panel and
 * the bulk display. Codes from the camera or the keyboard are gathered on other screens, opened by
 * `askForCode` with this screen named as the one to return to.
 */
import { startTransition, useState } from 'react'
import { useIntl } from 'react-intl'
import { View } from 'react-native'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { BoxModePopupModal } from '@/Components/BoxModePopupModal/BoxModePopupModal'
import { CompleteOrder } from '@/Components/CompleteOrder/CompleteOrder'
import { Images } from '@/Components/Images/Images'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { OrderButton } from '@/Components/OrderLines/OrderButton'
import { type OrderQuery, useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { QueryBar } from '@/Components/QueryBar/QueryBar'
import type { QueryType } from '@/Components/Results/QueryTypes'
import { PictureButton, ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { useActionName } from '@/Components/useActionName'
import { type CustomerOrderItem, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { useEventInFront } from '@/navigation/useEventInFront'
import { BoxModeButton } from '@/Screens/Orders/BoxModeButton/BoxModeButton'
import { orderMessages } from '@/Screens/Orders/messages'
import { getFooterData } from '@/Screens/Orders/picking'
import { useAppSelector } from '@/store'
import { OrderDetailsMessages as messages } from './messages'
import { PalletListModal } from './PalletListModal'
import { PicklistHeader } from './PicklistHeader'
import { PicklistLines } from './PicklistLines'
import { getPalletNumber } from './pallets'
import { type OpenOrder, usePicklist } from './usePicklist'

interface OrderDetailsParams extends OpenOrder {
  scannedBarcode: string
  /** The tag of a kit that was counted. No call records it: the service reports when a kit's line is filled. */
  confirmedBarcode: string
}

/** The picklist: one order's lines, picked scan by scan. */
export function OrderDetails({ navigation, route }: ScreenProps<OrderDetailsParams>) {
  const { formatMessage } = useIntl()
  const nameAction = useActionName()
  // Without parameters the order's id and name are empty strings, so the hook and the header get
  // strings in any case.
  const { orderId = '', orderName = '', orderStatus, title } = route.params ?? {}
  const picklist = usePicklist(navigation, { orderId, orderName, orderStatus, title })
  const { process, lines, isAllPicked, pallets, completion } = picklist
  const isQvra = useAppSelector((state) => state.application.data?.isQvra)
  const [query, changeQueryAtOnce] = useOrderQuery()
  // Another order means drawing every row anew: that is done in slices, and the bar and the scanner come first.
  const changeQuery = (change: Partial<OrderQuery>) => startTransition(() => changeQueryAtOnce(change))
  // Mirrors the panel that `QueryBar` has open. It is needed here only to take away the blue
  // button while a panel is open.
  const [openPanel, setOpenPanel] = useState<QueryType | null>(null)
  const [isBulk, setIsBulk] = useState(false)
  // Undefined means that the process does not work by pallet; the footer then has no pallet
  // button.
  const palletNumber = process?.processByPallet ? getPalletNumber(pallets.currentId) : undefined

  // Both screens get the same parameters, so a typed code carries the same order and return screen
  // as one read by the camera.
  const askForCode = (screen: 'CameraScan' | 'ManualScan') =>
    navigateTo(screen, {
      title,
      captureLocation: false,
      name: ProcessName.Orders,
      returnScreen: 'OrderDetails',
      orderDetails: { orderId, orderName },
    })
  // The history screen is given the reload of these lines, so a put-back made there can bring them
  // up to date here.
  const openHistory = useEventInFront(({ _id: orderItemId }: CustomerOrderItem) =>
    navigateTo('OrderDetailsScanHistory', { orderId, orderName, orderStatus, orderItemId, onPutBack: lines.reload }),
  )

  const done = formatMessage(orderMessages.done)
  // While lines are open there is one blue button, or none with a panel open. Once all is picked
  // there are two with the same label: blue leaves the screen, green opens the completion step.
  // The blue one then stays even with a panel open, because the query bar is hidden.
  const buttons: TitleButton[] = []
  if (!openPanel || isAllPicked) buttons.push({ label: done, color: 'blue', onPress: navigation.goBack })
  if (isAllPicked) buttons.push({ label: done, color: 'green', onPress: completion.show })
  // Compared with undefined and not by truth, so a pallet number of 0 would still get its button.
  const leftButtons: TitleButton[] =
    palletNumber === undefined
      ? []
      : [{ label: formatMessage(messages.palletNumber, { palletNumber }), color: 'blue', onPress: pallets.openSheet }]

  // Counted from the hook's rows. The hook is not given the query, so a search narrows the list
  // below but not what is counted here.
  const counter = formatMessage(orderMessages.counter, getFooterData(lines.rows))
  // Beside three buttons a narrow screen would cut the counter.
  const isFooterFull = leftButtons.length + buttons.length > 2

  // The order button flips the sign, so 1 becomes -1 and back. The held location is left out of
  // the header when the process links orders to locations. Scan buttons go once all is picked or
  // the order is closed, but the box mode switch stays. `CompleteOrder` is mounted only while
  // shown and so starts afresh each time, whereas the pallet and box sheets stay mounted and are
  // told whether to show.
  return (
    <OrderDetailsParts.Container>
      <PicklistHeader
        orderName={orderName}
        orderStatus={orderStatus}
        palletNumber={palletNumber}
        locationName={process?.doLinkOrderToLocation ? undefined : picklist.heldLocationName}
        onChangeLocation={picklist.captureLocation}
      />
      <ActionRow
        end={
          !!query.sort && (
            <OrderButton isFlipped={query.order === -1} onPress={() => changeQuery({ order: -query.order })} />
          )
        }
      >
        {!isAllPicked && !picklist.isClosed && (
          <ScanButtons onCamera={() => askForCode('CameraScan')} onManual={() => askForCode('ManualScan')} />
        )}
        {process?.processByPallet && !isQvra && (
          <PictureButton
            picture={Images.Printer}
            label={nameAction('print')}
            onPress={() => navigateTo('OrdersPrintScreen', { orderStatus, orderId, palletNo: pallets.currentId })}
          />
        )}
        <BoxModeButton isActive={picklist.isBoxMode} onPress={picklist.toggleBoxMode} />
      </ActionRow>
      {/* Hidden, not gone: after a put-back it still shows the search that is in force. */}
      <View style={isAllPicked && hidden}>
        <QueryBar
          whiteBackground
          onSearchSubmit={(search) => changeQuery({ search })}
          mirrorOpenQuery={(panel) => startTransition(() => setOpenPanel(panel))}
          handleSubmitSort={(sort) => changeQuery({ sort })}
          sortQuery={query.sort}
          sortOptions={[
            { name: 'productCode', label: formatMessage(messages.sortProductCode) },
            { name: 'productName', label: formatMessage(messages.sortProductName) },
          ]}
          onToggleBulkUnits={() => setIsBulk(!isBulk)}
          isBulkUnitActive={isBulk}
        />
      </View>
      <PicklistLines
        {...lines}
        query={query}
        isAllPicked={isAllPicked}
        isShowBulkQuantity={isBulk}
        onItemPress={process?.scanHistorySettings ? openHistory : undefined}
      />
      {isFooterFull && <ScreenTitle>{counter}</ScreenTitle>}
      <ScreenTitle leftButtons={leftButtons} buttons={buttons} withoutTitle={isFooterFull}>
        {counter}
      </ScreenTitle>
      {completion.isShown && <CompleteOrder completeOrder={picklist.completeOrder} cancel={completion.hide} />}
      {picklist.isBusy && <BusyLayer />}
      <PalletListModal
        isVisible={pallets.isSheetShown}
        onRequestClose={pallets.closeSheet}
        palletList={pallets.ids}
        selectedPalletIndex={pallets.selectedIndex}
        onAddNewPallet={pallets.add}
        onPalletSelect={pallets.select}
      />
      <BoxModePopupModal {...picklist.boxSheet} />
    </OrderDetailsParts.Container>
  )
}

/**
 * Set outside the component, so each render passes the same object. While lines are open the style
 * is `false`, which React Native ignores.
 */
const hidden = { display: 'none' } as const
