/*
 * Lays out the screen of one order: two headings, scan buttons, a query bar, the lines, and a
 * footer with the counter and buttons. `usePosOrder` supplies the order's state and actions, and
 * the same object goes on to `PosOrderLines`, so list and footer show one state. Search, sort and
 * direction live here in `query` and only affect which lines are drawn and how, while the footer's
 * parts and price come from the order itself.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { OrderButton } from '@/Components/OrderLines/OrderButton'
import { useOrderQuery } from '@/Components/OrderList/useOrderQuery'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { QueryBar } from '@/Components/QueryBar/QueryBar'
import { ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { useKeyboardInset } from '@/Components/useKeyboardInset'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { getFooterData } from '@/Screens/Pos/footerData'
import { posOrderMessages } from '@/Screens/Pos/messages'
import { PosHeading } from '@/Screens/Pos/PosHeading/PosHeading'
import type { NewOrderParams, PosOrderParams } from '@/Screens/Pos/params'
import { NamedColors } from '@/theme'
import { messages } from './messages'
import { PosOrderLines } from './PosOrderLines'
import { usePosOrder } from './usePosOrder'

/** One sale or return: its lines, added scan by scan and corrected in place. */
export function PosOrderDetails(props: ScreenProps<PosOrderParams & Pick<NewOrderParams, 'quantity'>>) {
  const { formatMessage } = useIntl()
  const { goBack } = props.navigation
  // The route may come without params, hence the empty object to take the names from.
  const { orderId, orderName, title } = props.route.params ?? {}
  const order = usePosOrder(props)
  const [query, changeQuery] = useOrderQuery()
  const keyboardInset = useKeyboardInset()

  // Spread into both headings so that they share the colour and the way out: green once the order
  // is closed, orange until then.
  const band = { color: order.isClosed ? NamedColors.Green_1 : NamedColors.Orange, onClose: goBack }
  // Route params for both scan screens. `quantity` is a flag here: it carries `isReturn`, not a
  // number.
  const entry = { orderId, orderName, title, quantity: order.isReturn }
  const buttons: TitleButton[] = [{ label: formatMessage(messages.back), color: 'blue', onPress: goBack }]
  // Pushed last, so Done follows BACK; a closed order keeps BACK alone.
  if (!order.isClosed) buttons.push({ label: formatMessage(messages.done), color: 'green', onPress: order.donePressed })

  // The bottom padding lifts the footer above the keyboard. The button for the direction appears
  // only once a sort is chosen, and flips `order` between 1 and -1.
  return (
    <OrderDetailsParts.Container style={{ paddingBottom: keyboardInset }}>
      <View style={styles.work}>
        <PosHeading {...band} title={formatMessage(posOrderMessages.title, { orderName })} />
        <PosHeading {...band} title={formatMessage(messages.customerTitle, { customerName: order.customerName })} />
        <ActionRow
          end={
            !!query.sort && (
              <OrderButton isFlipped={query.order === -1} onPress={() => changeQuery({ order: -query.order })} />
            )
          }
        >
          <ScanButtons
            disabled={order.isClosed}
            onCamera={() => navigateTo('PosProductCameraScan', { ...entry, name: ProcessName.POS })}
            onManual={() => navigateTo('PosProductManualScan', entry)}
          />
        </ActionRow>
        <QueryBar
          whiteBackground
          onSearchSubmit={(search) => changeQuery({ search })}
          handleSubmitSort={(sort) => changeQuery({ sort })}
          sortQuery={query.sort}
          sortOptions={[
            { name: 'productCode', label: formatMessage(messages.sortProductCode) },
            { name: 'productName', label: formatMessage(messages.sortProductName) },
          ]}
        />
        <PosOrderLines order={order} query={query} />
        {/* The footer stays free: the touch on Done may itself end an edit, and the layer would swallow its press. */}
        {order.isBusy && (
          <View style={styles.busy}>
            <BusyLayer />
          </View>
        )}
      </View>
      <ScreenTitle buttons={buttons} loading={order.edit.isSending}>
        {formatMessage(messages.counter, getFooterData(order.parts, order.price))}
      </ScreenTitle>
    </OrderDetailsParts.Container>
  )
}

/**
 * `work` takes the height that the footer leaves, and `busy` fills just that view. Moving the
 * layer out of `work` would cover the footer too.
 */
const styles = StyleSheet.create({
  work: { flex: 1 },
  // Above the query bar, which lifts itself.
  busy: { ...StyleSheet.absoluteFill, zIndex: 2, backgroundColor: 'rgba(255, 255, 255, 0.5)' },
})
