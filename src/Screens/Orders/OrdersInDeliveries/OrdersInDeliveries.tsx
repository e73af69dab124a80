/*
 * Shows a delivery's pallets with its overall progress, and offers closing the delivery and
 * printing the labels. The delivery held by useDelivery is drawn rather than the one in the route,
 * so a new status after closing reaches the heading and removes the close button. Closing takes
 * two steps: the button only raises the question, and the confirmed answer runs the request. Scans
 * are handled inside the hook and lead to the same openPallet as a tap on a row.
 */
import { useCallback } from 'react'
import { useIntl } from 'react-intl'
import { CompleteOrder } from '@/Components/CompleteOrder/CompleteOrder'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { type ListOptions, nameOptions } from '@/Components/OrderList/listOptions'
import { columnMessages } from '@/Components/OrderList/messages'
import { useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { Results } from '@/Components/Results/Results'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { SortControl } from '@/Components/SortControl/SortControl'
import type { Delivery, DeliveryPallet } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { DeliveryHeading } from '@/Screens/Orders/DeliveryHeading'
import { getFooterData, isDeliveryClosed } from '@/Screens/Orders/receiving'
import { useAppSelector } from '@/store'
import { HelpPopoverFloatingBtn } from '../HelpPopoverFloatingBtn/HelpPopoverFloatingBtn'
import { messages } from './messages'
import { PalletRow } from './PalletRow'
import { useDelivery } from './useDelivery'

/**
 * Each pair holds a sort key and its label. The keys are the same ones the two header presses set
 * below, so they have to be changed together.
 */
const sortOptions: ListOptions = [
  ['status', messages.sortOrderStatus],
  ['_sku', messages.sortCode],
]

/** The pallets of one delivery. Here it is closed, and the labels of all its pallets are printed. */
export function OrdersInDeliveries({ navigation, route }: ScreenProps<{ order: Delivery; title: string }>) {
  const { formatMessage } = useIntl()
  const { delivery, pallets, isBusy, openPallet, isAskingToClose, setIsAskingToClose, close } = useDelivery(
    route.params?.order,
  )
  // When set, the print button is left out. While the application data is absent the value is
  // undefined, and the button stays.
  const isQvra = useAppSelector((state) => state.application.data?.isQvra)
  // Only the column header shows it: the pallets keep their order, with the work that is left on top.
  const [header, changeHeader] = useOrderQuery()
  // Stays the same function while openPallet does, so that a change of the column header or of the
  // busy state does not give the list a new row renderer.
  const drawPallet = useCallback(
    ({ item }: { item: DeliveryPallet }) => <PalletRow item={item} onPress={openPallet} />,
    [openPallet],
  )
  const closeButton: TitleButton = {
    label: formatMessage(messages.closeOrder),
    color: 'green',
    onPress: () => setIsAskingToClose(true),
  }
  // Prints for the pallets in the list at the time of the press, identified by their ids, and
  // passes the delivery as currently held.
  const printButton: TitleButton = {
    label: formatMessage(messages.printAll),
    color: 'blue',
    onPress: () =>
      navigateTo('OrdersInPrintScreen', {
        palletIds: pallets.rows.map(({ _id }) => _id),
        order: delivery,
        isPrintAll: true,
      }),
  }
  // The counter works on lines, not pallets: the records of all pallets are joined into one list
  // first, so two pallets with 3 and 4 records are counted over 7, and a pallet without records
  // adds nothing. In the header, the direction is switched by negating the order, so 1 becomes -1.
  return (
    <OrderDetailsParts.Container>
      <DeliveryHeading delivery={delivery} title={formatMessage(messages.title)} onClose={navigation.goBack} />
      <Results
        items={pallets.rows}
        resultItem={drawPallet}
        handleReload={pallets.reload}
        isReloading={pallets.isLoading && pallets.rows.length > 0}
        isLoading={pallets.isLoading}
        hasFailed={pallets.hasFailed}
        footer={<HelpPopoverFloatingBtn helpText={formatMessage(messages.helpText)} />}
      >
        <SortControl
          messages={columnMessages}
          sortQuery={header.sort}
          sortOptions={nameOptions(sortOptions, formatMessage)}
          orderQuery={header.order}
          handleLeftHeaderPress={() => changeHeader({ sort: '_sku' })}
          handleRightHeaderPress={() => changeHeader({ sort: 'status' })}
          handleToggleSortOrder={() => changeHeader({ order: -header.order })}
        />
      </Results>
      <ScreenTitle buttons={isDeliveryClosed(delivery) ? [] : [closeButton]}>
        {formatMessage(messages.counter, getFooterData(pallets.rows.flatMap(({ records }) => records ?? [])))}
      </ScreenTitle>
      <ScreenTitle withoutTitle buttons={isQvra ? [] : [printButton]} />
      {isAskingToClose && <CompleteOrder completeOrder={close} cancel={() => setIsAskingToClose(false)} />}
      {isBusy && <BusyLayer />}
    </OrderDetailsParts.Container>
  )
}
