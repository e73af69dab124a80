/*
 * Lists the scans booked for one line of a pallet, and sets or removes the exception flag of the
 * selected one. The line comes with the route and is not fetched again; useScanFlags keeps the
 * scans, the selection and the running request. A long press on a row selects its scan and so
 * enables the flag button, which opens FlagModal. The label chosen there goes through onLabelSave,
 * and the remove button takes the same path without a label.
 */
import { useCallback, useState } from 'react'
import { useIntl } from 'react-intl'
import { ActionRow } from '@/Components/ActionRow/ActionRow'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ProcessScanParts } from '@/Components/ProcessScanParts/ProcessScanParts'
import { Results } from '@/Components/Results/Results'
import { ScanHistoryParts } from '@/Components/ScanHistoryParts/ScanHistoryParts'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import { FlagIcon } from '@/Components/VectorIcons/VectorIcons'
import type { Delivery, DeliveryPallet, PalletLine, PalletLineScan } from '@/constants'
import type { ScreenProps } from '@/navigation/routes'
import { DeliveryHeading } from '@/Screens/Orders/DeliveryHeading'
import { orderMessages } from '@/Screens/Orders/messages'
import { isDeliveryClosed, toQuantity } from '@/Screens/Orders/receiving'
import { NamedColors } from '@/theme'
import { HelpPopoverFloatingBtn } from '../HelpPopoverFloatingBtn/HelpPopoverFloatingBtn'
import { FlagModal } from './FlagModal'
import { messages } from './messages'
import { ScanRow } from './ScanRow'
import { useScanFlags } from './useScanFlags'

const { BatchButtonShadow, BatchButton, RemoveButton, RemoveButtonText } = ProcessScanParts

/**
 * Sums what the single scans received: scans of 2 and 3 on a line with a Quantity of 12 give
 * completed 5 and total 12. Without a line, completed is 0 and total stays undefined. Flags do not
 * alter quantities, so the line of the route is enough here.
 */
const getFooterData = (line?: PalletLine) => ({
  completed: (line?.scannedInfo ?? []).reduce((sum, scan) => sum + toQuantity(scan.receivedQuantity), 0),
  total: line?.Quantity,
})

/** The scans recorded for one line of a pallet, each of which can be flagged as an exception. */
export function OrdersInPalletsScanHistory({
  navigation,
  route,
}: ScreenProps<{ pallet: DeliveryPallet; order: Delivery; item: PalletLine }>) {
  const { formatMessage } = useIntl()
  const { pallet, order, item: line } = route.params ?? {}
  const { scans, selected, select, isBusy, onLabelSave } = useScanFlags(line)
  // Separate from the selection: closing the sheet without a save leaves the scan selected.
  const [isSheetShown, setIsSheetShown] = useState(false)
  const flag = selected?.hasScannedException
  // A flag counts only if it has both an id and a colour. Otherwise the icon is grey and the
  // remove button is not shown.
  const flagColour = flag?.flagColourId && flag.flagColourCode
  // Must depend on `selected`, or the rows would go on showing the former selection. Comparing by
  // identity works because `selected` is found in the same array that the list draws.
  const drawScan = useCallback(
    ({ item }: { item: PalletLineScan }) => (
      <ScanRow scan={item} palletItem={line} isSelected={item === selected} onItemSelect={select} />
    ),
    [line, selected, select],
  )
  // For a closed delivery the action row is left out, so its flags can be seen but not changed:
  // the sheet has no other way to open.
  return (
    <ScanHistoryParts.Container>
      <DeliveryHeading
        delivery={order}
        title={formatMessage(messages.title, { palletId: pallet?._id })}
        onClose={navigation.goBack}
      />
      {!isDeliveryClosed(order) && (
        <ActionRow>
          <BatchButtonShadow>
            <BatchButton
              accessibilityLabel={formatMessage(messages.selectFlag)}
              disabled={!selected}
              onPress={() => setIsSheetShown(true)}
            >
              <FlagIcon color={flagColour || NamedColors.Grey_3} />
            </BatchButton>
          </BatchButtonShadow>
          {!!flagColour && (
            <RemoveButton onPress={() => onLabelSave()}>
              <RemoveButtonText>{formatMessage(messages.removeFlag)}</RemoveButtonText>
            </RemoveButton>
          )}
        </ActionRow>
      )}
      <Results
        items={scans}
        resultItem={drawScan}
        canPullToReload={false}
        isReloading={false}
        isLoading={false}
        empty={
          <ScanHistoryParts.NoResultsText>{formatMessage(orderMessages.noResults)}</ScanHistoryParts.NoResultsText>
        }
        footer={<HelpPopoverFloatingBtn helpText={formatMessage(messages.helpText)} />}
      />
      <ScreenTitle buttons={[{ label: formatMessage(orderMessages.done), color: 'blue', onPress: navigation.goBack }]}>
        {formatMessage(orderMessages.counter, getFooterData(line))}
      </ScreenTitle>
      {isBusy && <BusyLayer />}
      <FlagModal
        isVisible={isSheetShown}
        onRequestClose={() => setIsSheetShown(false)}
        onSave={(label) => {
          // The sheet closes at once rather than with the answer. A failure is told by an alert
          // from useScanFlags, and the busy layer shows while the request runs.
          setIsSheetShown(false)
          onLabelSave(label)
        }}
        selectedFlagId={flag?.flagColourId}
      />
    </ScanHistoryParts.Container>
  )
}
