import { useIntl } from 'react-intl'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { CompleteOrder } from '@/Components/CompleteOrder/CompleteOrder'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { isOrderClosed } from '@/Components/OrderLines/orderLines'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { ProcessName } from '@/constants'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import { NamedColors } from '@/theme'
import { ConfirmEmpoundModal } from './ConfirmEmpoundModal'
import { ExitEntries } from './ExitEntries'
import { ExitOrderHeading } from './ExitOrderHeading'
import { type FooterAction, getEntries, getFooterAction, getFooterData, getPropertyTags } from './exitOrder'
import { messages } from './messages'
import { useExitProcess } from './useExitProcess'

interface ExitProcessOrderDetailsParams {
  orderId: string
  orderName: string
  processName: string
  /** as it was in the list */
  orderStatus: string
  /** the process's */
  title: string
  scannedBarcode: string
}

/** One order of a pick list or a departure: its property, or its wristbands with theirs, recorded scan by scan. */
export function ExitProcessOrderDetails({ navigation, route }: ScreenProps<ExitProcessOrderDetailsParams>) {
  const { formatMessage } = useIntl()
  const { orderId = '', orderName = '', processName = ProcessName.Orders, orderStatus, title } = route.params ?? {}
  const work = useExitProcess(navigation, orderId, processName)
  const { order, selectedWristband, selectedProperty, lostCandidate } = work
  const entries = getEntries(order)
  const allowsLost = order.isComplex ? !!selectedWristband : processName === ProcessName.PropertyPicklist

  const askForCode = (screen: 'CameraScan' | 'ManualScan') =>
    navigateTo(screen, {
      title,
      captureLocation: false,
      name: processName,
      returnScreen: 'ExitProcessOrderDetails',
      orderDetails: { orderId, orderName },
    })

  const action = getFooterAction(order, processName, selectedWristband)
  const buttons: Record<FooterAction, TitleButton> = {
    departure: { color: 'red', onPress: work.depart },
    next: { color: 'blue', onPress: work.finishWristband, disable: work.isNextDisabled },
    submit: { color: 'green', onPress: () => work.setIsCompleteVisible(true) },
    done: { color: 'blue', onPress: work.leave },
  }
  const back: TitleButton = { label: formatMessage(messages.back), color: 'blue', onPress: work.clearChoice }

  return (
    <OrderDetailsParts.Container>
      <ExitOrderHeading
        orderName={orderName}
        status={order.orderDetails?.status ?? orderStatus}
        moveTo={order.orderDetails?.moveTo}
        isDeparture={processName === ProcessName.DepatureProcess}
        wristbandTag={selectedWristband?.tag}
        propertyTag={selectedProperty?.tag}
        onClearWristband={work.clearChoice}
        onClearProperty={work.clearProperty}
      />
      {!!work.unmoved && (
        <OrderHeading
          title={formatMessage(messages.notYetMoved, { tags: work.unmoved })}
          color={NamedColors.Red_1}
          icon={null}
        />
      )}
      {selectedProperty ? (
        <OrderDetailsParts.CompletedIndicator />
      ) : (
        <>
          <ActionRow caption={formatMessage(messages.location)}>
            {!isOrderClosed(orderStatus) && (
              <ScanButtons onCamera={() => askForCode('CameraScan')} onManual={() => askForCode('ManualScan')} />
            )}
          </ActionRow>
          <ExitEntries
            key={selectedWristband?._id} // another list starts at its top
            rows={selectedWristband ? getPropertyTags(selectedWristband) : entries}
            isLoading={work.isLoading}
            hasFailed={work.hasFailed}
            reload={work.reload}
            onLostPress={allowsLost ? work.setLostCandidate : undefined}
          />
        </>
      )}
      <ScreenTitle
        leftButtons={selectedWristband ? [back] : []}
        buttons={[{ ...buttons[action], label: formatMessage(messages[action]) }]}
      >
        {formatMessage(messages.counter, getFooterData(entries))}
      </ScreenTitle>
      {work.isCompleteVisible && (
        <CompleteOrder
          texts={{
            question: formatMessage(messages.picklistCompleted, { tag: selectedWristband?.tag ?? '' }),
            confirm: formatMessage(messages.confirmCompletion),
          }}
          completeOrder={work.completeOrder}
          cancel={() => work.setIsCompleteVisible(false)}
        />
      )}
      {work.isBusy && <BusyLayer />}
      <ConfirmEmpoundModal
        title={formatMessage(lostCandidate?.isLost ? messages.confirmPropertyReturned : messages.informPropertyLost)}
        isVisible={!!lostCandidate}
        onRequestClose={() => work.setLostCandidate(undefined)}
        onSubmit={() => lostCandidate && work.onLostPress(lostCandidate)}
      />
      <AlertPopup
        {...work.invalidCodePopup}
        title={formatMessage(messages.barcodeErrorTitle)}
        message={formatMessage(messages.barcodeErrorDesc)}
      />
    </OrderDetailsParts.Container>
  )
}
