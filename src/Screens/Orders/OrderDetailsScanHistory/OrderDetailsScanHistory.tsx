/*
 * Shows the picks recorded for a single order line and lets the user put one back by swiping its
 * row, where the process allows it. The route's parameters are split: the order's name and status
 * serve the heading, and the rest goes to usePickHistory, which loads the entries and returns the
 * question to ask before a put-back. That question travels through drawEntry to each row, and
 * while its request runs a busy layer covers the screen.
 */
import { useCallback, useRef } from 'react'
import { useIntl } from 'react-intl'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { getStatusStyles } from '@/Components/OrderDetailsParts/getStatusStyles'
import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { isOrderClosed } from '@/Components/OrderLines/orderLines'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { Results } from '@/Components/Results/Results'
import { ScanHistoryParts } from '@/Components/ScanHistoryParts/ScanHistoryParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { OpenRowRef } from '@/Components/SwipeRow/SwipeRow'
import type { OrderItemScanEntry } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { ListSpinner } from '@/Screens/Orders/ListSpinner'
import { orderMessages } from '@/Screens/Orders/messages'
import { ordersProcessSelector } from '@/Screens/Orders/ordersProcessSelector'
import { useAppSelector } from '@/store'
import { HelpPopoverFloatingBtn } from '../HelpPopoverFloatingBtn/HelpPopoverFloatingBtn'
import { messages } from './messages'
import { PickRow } from './PickRow'
import { type PickedLine, usePickHistory } from './usePickHistory'

/** What has been picked for one line of an order. */
export function OrderDetailsScanHistory({
  navigation,
  route,
}: ScreenProps<PickedLine & { orderName: string; orderStatus: string }>) {
  const { formatMessage } = useIntl()
  // What remains in line is the order id, the line id and the opener's onPutBack callback. Without
  // route parameters each of these is undefined, which the hook accepts as a partial line.
  const { orderName, orderStatus, ...line } = route.params ?? {}
  const { entries, isBusy, askToPutBack } = usePickHistory(navigation, line)
  // Undefined switches the swipe off: PickRow then returns its plain row.
  const onPutBack = useAppSelector(ordersProcessSelector)?.allowPutBack ? askToPutBack : undefined
  // One ref is shared by the rows, so they refer to the same open row. Writing to it causes no
  // render.
  const openRowRef: OpenRowRef = useRef(null)
  // Kept between renders so that Results is not handed a new resultItem each time. It is rebuilt
  // only when putting back becomes allowed or forbidden, or the handler itself changes.
  const drawEntry = useCallback(
    ({ item }: { item: OrderItemScanEntry }) => <PickRow entry={item} onPutBack={onPutBack} openRowRef={openRowRef} />,
    [onPutBack],
  )
  // Results is told that nothing is loading, because the empty slot handles that itself: a spinner
  // while the entries load, and the "no results" text only after that.
  return (
    <ScanHistoryParts.Container>
      <OrderHeading
        color={getStatusStyles(orderStatus).color}
        title={formatMessage(messages.title, { orderName })}
        onClose={navigation.goBack}
      />
      {!isOrderClosed(orderStatus) && <ActionRow />}
      <Results
        items={entries.rows}
        resultItem={drawEntry}
        handleReload={entries.reload}
        canPullToReload={false}
        isReloading={false}
        isLoading={false}
        hasFailed={entries.hasFailed}
        empty={
          entries.isLoading ? (
            <ListSpinner />
          ) : (
            <ScanHistoryParts.NoResultsText>{formatMessage(orderMessages.noResults)}</ScanHistoryParts.NoResultsText>
          )
        }
        footer={<HelpPopoverFloatingBtn helpText={formatMessage(messages.helpText)} />}
      />
      <ScreenTitle buttons={[{ label: formatMessage(orderMessages.done), color: 'blue', onPress: navigation.goBack }]}>
        {formatMessage(messages.counter, { items: entries.rows.length })}
      </ScreenTitle>
      {isBusy && <BusyLayer />}
    </ScanHistoryParts.Container>
  )
}
