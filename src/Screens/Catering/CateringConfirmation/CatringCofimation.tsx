/*
 * Ties the chosen day and sitting to the card check and draws its state. useCardCheck receives the
 * scans, calls the service and holds the card, the notice and the busy flag; this screen passes
 * them to the card panel, the popup and the busy layer. The title buttons lead back into the hook
 * through confirm and clearCatering, or leave the screen.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { AlertPopup } from '@/Components/AlertPopup/AlertPopup'
import { Images } from '@/Components/Images/Images'
import { OrderDetailsParts } from '@/Components/OrderDetailsParts/OrderDetailsParts'
import { HeadingPicture, OrderHeading } from '@/Components/OrderHeading/OrderHeading'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { ScanButtons } from '@/Components/ScanButtons/ScanButtons'
import { ScreenTitle, type TitleButton } from '@/Components/ScreenTitle/ScreenTitle'
import { navigateTo } from '@/navigation/navigate'
import type { ScreenProps } from '@/navigation/routes'
import type { CateringConfirmationParams } from '@/Screens/Catering/params'
import { getSittingCode } from '@/Screens/Catering/sittings'
import { CardPanel } from './CardPanel'
import { messages } from './messages'
import { useCardCheck } from './useCardCheck'

/** The serving counter: a scanned meal card is shown against its allowance, and Confirm records the meal. */
export function CatringCofimation({ navigation, route }: ScreenProps<CateringConfirmationParams>) {
  const { formatMessage } = useIntl()
  // What remains in event is the title, the event's date and its id, which is just what
  // CateringDay takes. Closing the day heading therefore goes back to the days without the old day
  // and sitting.
  const { cateringChooseDay: day = '', cateringChooseSitting: sitting = '', ...event } = route.params ?? {}
  // Both values must be the English names from the sittings module: "Thursday" and "BREAKFAST"
  // give "TB". The code goes into the service calls and into the key of the local count.
  const check = useCardCheck(event.cateringEventId ?? '', getSittingCode(day, sitting))
  const goBack = () => navigation.goBack()
  // The two scan buttons only show a notice; card codes reach the check through the scanner that
  // useCardCheck listens to.
  const tellComingSoon = () => check.setNotice(messages.comingSoon)

  const icon = <HeadingPicture source={Images.Catering} />
  const cancel: TitleButton = { label: formatMessage(messages.cancel), color: 'red' }
  // After a card that has used up its allowance, Cancel stands alone and clears the card without
  // leaving the screen. Confirm does not return with that press, as isExceeded outlives the card;
  // it takes a later scan of a card that may have a meal. Otherwise Cancel goes back to the
  // sittings.
  const buttons: TitleButton[] = check.isExceeded
    ? [{ ...cancel, onPress: check.clearCatering }]
    : [
        { ...cancel, onPress: goBack },
        { label: formatMessage(messages.confirm), color: 'green', onPress: check.confirm },
      ]
  // The notice is both the popup's text and its switch, so setting it to undefined closes the
  // popup. The count is put in brackets after the sitting, as in " (5)"; a count of 0 or none adds
  // nothing.
  return (
    <OrderDetailsParts.Container>
      <OrderHeading
        icon={icon}
        title={formatMessage(messages.day, { day })}
        onClose={() => navigateTo('CateringDay', event)}
      />
      <View style={styles.divider} />
      <OrderHeading
        icon={icon}
        title={formatMessage(messages.sitting, { sitting }) + (check.count ? ` (${check.count})` : '')}
        onClose={goBack}
      />
      <OrderDetailsParts.Subheading>
        <ProcessScanParts.BatchButtonContainer>
          <ScanButtons onCamera={tellComingSoon} onManual={tellComingSoon} />
        </ProcessScanParts.BatchButtonContainer>
      </OrderDetailsParts.Subheading>
      <CardPanel card={check.card} />
      {/* The catering layout has no place for a button that stands alone. */}
      <ScreenTitle isCatering={buttons.length > 1} buttons={buttons}>
        {formatMessage(messages.title)}
      </ScreenTitle>
      {check.isBusy && <BusyLayer />}
      <AlertPopup
        show={!!check.notice}
        title={formatMessage(messages.alertTitle)}
        message={check.notice && formatMessage(check.notice)}
        buttonText={formatMessage(messages.close)}
        closesOnTouchOutside
        onHide={() => check.setNotice(undefined)}
      />
    </OrderDetailsParts.Container>
  )
}

const styles = StyleSheet.create({ divider: { height: 1 } })
