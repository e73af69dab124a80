/*
 * Draws one of three steps from what usePutAway returns: scan the pallet, scan the location, or
 * send both with the arrow. The hook owns the scanner, the dialogs and the route params; the step
 * follows from which of palletId and locationName are filled, so emptying one brings its scan step
 * back.
 */
import { useIntl } from 'react-intl'
import { IllustratedHeader } from '@/Components/IllustratedHeader/IllustratedHeader'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ArrowBar } from '@/Components/ScanPrompt/ArrowBar'
import { CodeBox } from '@/Components/ScanPrompt/CodeBox'
import { ScanWays } from '@/Components/ScanPrompt/ScanPrompt'
import { ScanStepParts } from '@/Components/ScanStepParts/ScanStepParts'
import type { ScreenProps } from '@/navigation/routes'
import { messages } from './messages'
import { type PutAwayParams, usePutAway } from './usePutAway'

const { Container, Body, Information, InfoIcon, InformationText } = ScanStepParts

/** Asks for a pallet and a location, and moves what was received on the pallet into the stock there. */
export function PutAwayScreen({ navigation, route }: ScreenProps<PutAwayParams>) {
  const { formatMessage } = useIntl()
  const screen = usePutAway(navigation, route.params ?? {})
  // For a pallet that is already booked, locationName is the place of that booking, whatever the
  // route holds.
  const { palletId, locationName, unfinished } = screen

  // The pallet is asked for first, even when a location is held: after a refusal that clears P1
  // but keeps A1, the title is "Scan Pallet".
  if (!palletId || !locationName)
    return (
      <Container>
        <IllustratedHeader title={formatMessage(palletId ? messages.titleLocation : messages.titlePallet)} />
        <Body>
          <ScanWays onManual={screen.enterManually} onCamera={screen.openCamera} />
        </Body>
      </Container>
    )

  return (
    <Container>
      <IllustratedHeader title={formatMessage(messages.titlePutAway)} />
      <Body>
        <CodeBox label={formatMessage(messages.palletId)} code={palletId} onClear={screen.clearPallet} />
        <CodeBox label={formatMessage(messages.location)} code={locationName} onClear={screen.clearLocation} />
        {unfinished && !screen.isBusy && (
          <Information>
            <InfoIcon />
            <InformationText>
              {formatMessage(unfinished.isBooked ? messages.halfDone : messages.inDoubt, {
                location: unfinished.locationName,
              })}
            </InformationText>
          </Information>
        )}
      </Body>
      <ArrowBar onPress={screen.send} />
      {screen.isBusy && <BusyLayer />}
    </Container>
  )
}
