/*
 * Lets the user count the components of a kit before it is confirmed as one item of its order. The
 * rows come from useKitCount, which also takes the scans, so this screen only draws them and works
 * out whether the kit is whole. Once it is, a green button appears beside the cancel button and
 * the completion question can be shown. Confirming sends no request from here: it opens the
 * order's screen with the kit's tag as the confirmed barcode.
 */
import { useIntl } from 'react-intl'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { CompleteOrder } from '@/Components/CompleteOrder/CompleteOrder'
import { Images } from '@/Components/Images/Images'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { HeadingPicture, OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { OrderLineParts } from '@/Components/OrderLines/OrderLineParts'
import { Results } from '@/Components/Results/Results'
import { ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { type KitItem, ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { ListSpinner } from '@/Screens/Orders/ListSpinner'
import { orderMessages } from '@/Screens/Orders/messages'
import { getFooterData, isLineComplete, isOrderComplete } from '@/Screens/Orders/picking'
import { useCompletionQuestion } from '@/Screens/Orders/useCompletionQuestion'
import { NamedColors } from '@/theme'
import { messages } from './messages'
import { useKitCount } from './useKitCount'

const { Container, CompletedIcon, BasicInfo, ItemCode, SecondaryInfo, Quantity } = OrderLineParts

const InProgressCartIcon = () => <HeadingPicture source={Images.Cart} tintColor={NamedColors.white} />

interface OrderKitDetailsParams {
  orderId: string
  orderName: string
  kitTag: string
  kitName: string
  title: string
  scannedBarcode: string
}

/** Checks that a kit of an order is whole, component by component. */
export function OrderKitDetails({ navigation, route }: ScreenProps<OrderKitDetailsParams>) {
  const { formatMessage } = useIntl()
  const { orderId, orderName = '', kitTag = '', kitName = '', title } = route.params ?? {}
  const { rows, isLoading, hasFailed, reload } = useKitCount(kitTag)
  // A kit without rows is never complete, so neither the question nor the green button can come up
  // before the components have loaded.
  const isComplete = rows.length > 0 && isOrderComplete(rows)
  const completion = useCompletionQuestion(isComplete)

  // The scan screens receive this screen's name as the one to return to, together with the order
  // and kit it was opened with. A parameter added to this screen has to be added to orderDetails
  // as well if it is to travel along.
  const askForCode = (screen: 'CameraScan' | 'ManualScan') =>
    navigateTo(screen, {
      title,
      captureLocation: false,
      name: ProcessName.Orders,
      returnScreen: 'OrderKitDetails',
      orderDetails: { orderId, orderName, kitTag, kitName },
    })
  // The tag stands for the whole kit: the component counts are not passed on, and the order's
  // screen learns only which barcode was confirmed.
  const completeKit = () => navigateTo('OrderDetails', { orderId, orderName, confirmedBarcode: kitTag, title })

  const buttons: TitleButton[] = [
    { label: formatMessage(orderMessages.cancel), color: 'blue', onPress: navigation.goBack },
  ]
  // The question can be hidden without confirming, and this button is the way to bring it back.
  if (isComplete) buttons.push({ label: formatMessage(orderMessages.done), color: 'green', onPress: completion.show })

  // Each line's tag is handed to Results as its _id. The first load shows a spinner in the empty
  // slot, and isReloading turns true only when rows are already there to be refreshed.
  return (
    <OrderDetailsParts.Container>
      <OrderHeading icon={<InProgressCartIcon />} title={`${orderName} / ${kitName}`} onClose={navigation.goBack} />
      <ActionRow>
        <ScanButtons onCamera={() => askForCode('CameraScan')} onManual={() => askForCode('ManualScan')} />
      </ActionRow>
      <Results
        items={rows.map((line) => ({ ...line, _id: line.tag }))}
        resultItem={OrderDetailItem}
        handleReload={reload}
        isReloading={isLoading && rows.length > 0}
        isLoading={false}
        hasFailed={hasFailed}
        empty={isLoading && <ListSpinner />}
      />
      <ScreenTitle buttons={buttons}>{formatMessage(messages.counter, getFooterData(rows))}</ScreenTitle>
      {completion.isShown && <CompleteOrder isKit completeOrder={completeKit} cancel={completion.hide} />}
    </OrderDetailsParts.Container>
  )
}

/**
 * The quantity shows progress only while a line is under way: 2 counted of 5 reads "2/5". With
 * nothing counted yet, or once the line is complete, it is the plain 5, and the icon marks the
 * completed one.
 */
function OrderDetailItem({ item }: { item: KitItem }) {
  const { productCode, kitCode, productName, quantity, filledQuantity } = item
  const isComplete = isLineComplete(item)
  return (
    <Container completed={isComplete} testID="kit-line">
      {isComplete && <CompletedIcon />}
      <BasicInfo>
        <ItemCode>{productCode || kitCode}</ItemCode>
        <SecondaryInfo>{productName}</SecondaryInfo>
      </BasicInfo>
      <Quantity>{filledQuantity && !isComplete ? `${filledQuantity}/${quantity}` : quantity}</Quantity>
    </Container>
  )
}
