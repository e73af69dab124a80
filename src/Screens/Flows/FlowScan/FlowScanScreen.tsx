/*
 * Puts together the screen on which one step of an order is worked. A single hook holds the state
 * and the actions, and its result is spread over the header, the location row, the tiles, the
 * statistics, the tabs, the footer and the sheets, which each pick what they need. Buttons mostly
 * set which sheet is open, and the sheets are drawn beside the container rather than inside it.
 * The hook's state lives as long as the order and step stay the same.
 */
import { useIntl } from 'react-intl'
import { Pressable, View } from 'react-native'
import { AppHeader, type HeaderAction } from '@/Components/AppHeader/AppHeader'
import { BusyOverlay } from '@/Components/BusyOverlay/BusyOverlay'
import { CompleteOrder } from '@/Components/CompleteOrder/CompleteOrder'
import { Icon } from '@/Components/Icon/Icon'
import type { ScanActionButtonProps } from '@/Components/ScanActionButton/ScanActionButton'
import { ScanActionsRow } from '@/Components/ScanActionsRow/ScanActionsRow'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { openDrawer } from '@/navigation/navigate'
import type { ScreenNavigation, ScreenProps } from '@/navigation/routes'
import { CountStatistics } from '../CountParts/CountStatistics'
import { getScanTiles } from '../CountParts/getScanTiles'
import { ScanFooterButtons } from '../ScanKit/ScanKit'
import { LineSheets } from './LineSheets'
import { LineTabs } from './LineTabs'
import { messages } from './messages'
import { OrderSheets } from './OrderSheets'
import { isLocationNeeded, type Side } from './stepRules'
import { createThemedStyles } from './styles'
import { type FlowScan, useFlowScan } from './useFlowScan'
import type { FlowScanParams } from './useStep'

/** Works one step of one flow order, scan by scan. */
export function FlowScanScreen({ navigation, route }: ScreenProps<FlowScanParams>) {
  const params = route.params as FlowScanParams
  // Nothing scanned for one step may be booked on another.
  const key = `${params.order._id}/${params.step.key}`
  // A new key makes React discard the old StepScreen with its state and mount a fresh one. Going
  // from "order-7/pick" to "order-7/pack" on the same route therefore starts with a new hook
  // rather than with the scans of the step before.
  return <StepScreen key={key} navigation={navigation} routeKey={route.key} params={params} />
}

interface StepScreenProps {
  navigation: ScreenNavigation
  routeKey: string
  params: FlowScanParams
}

/**
 * Calls useFlowScan once for the whole screen. The parts below must take their data from this
 * result: a second call would create a separate state that knows nothing of these scans.
 */
function StepScreen({ navigation, routeKey, params }: StepScreenProps) {
  const styles = useStyles(createThemedStyles)
  const scan = useFlowScan(navigation, routeKey, params)
  // The question whether to complete the step and the overlay belong to the ending. The overlay is
  // also displayed while a comment, label or photo of an item is being handled.
  const { ending } = scan
  return (
    <View style={styles.root}>
      <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
        <Header {...scan} />
        <View style={styles.body}>
          <LocationRow {...scan} />
          <ActionTiles {...scan} />
          <Statistics {...scan} />
          <LineTabs {...scan} />
        </View>
        <Footer {...scan} />
      </ScreenContainer>
      <LineSheets {...scan} />
      <OrderSheets {...scan} />
      {ending.isAsking && <CompleteOrder completeOrder={ending.complete} cancel={ending.decline} />}
      {(ending.isEnding || scan.itemActions.isBusy) && <BusyOverlay />}
    </View>
  )
}

function Header({ step, lists, lacksExtraInfo, setSheet }: FlowScan) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const { extraInfoFields, showPreferredStorageLocation } = step.settings
  // Actions that do not apply are left in the list as false or undefined and filtered out before
  // it reaches the header. The order here is the order of the icons.
  const actions: (HeaderAction | false | undefined)[] = [
    {
      icon: 'notebook-pen',
      accessibilityLabel: formatMessage(messages.addNotes),
      onPress: () => setSheet('notes'),
      testID: 'flowscan-notes',
    },
    !!extraInfoFields?.length && {
      icon: 'info',
      iconColor: lacksExtraInfo ? colors.DESTRUCTIVE : undefined,
      accessibilityLabel: formatMessage(messages.extraInfo),
      // The icon for extra information exists only if the step has such fields, and turns to the
      // destructive colour as long as required information is lacking.
      onPress: () => setSheet('extraInfo'),
      testID: 'flowscan-extra-info',
    },
    showPreferredStorageLocation && {
      icon: 'arrow-up-down',
      active: !!lists.sortOrder,
      accessibilityLabel: formatMessage(messages.sortByTitle),
      onPress: () => setSheet('sort'),
      testID: 'flowscan-sort',
    },
    { icon: 'menu', onPress: openDrawer, testID: 'flowscan-menu' },
  ]
  // Back opens the exit sheet instead of navigating, so that the user is asked before the step is
  // left. An order without a code gets a general title.
  return (
    <AppHeader
      onBackPress={() => setSheet('exit')}
      title={step.order.orderCode || formatMessage(messages.scanItems)}
      subtitle={step.stepKey.toUpperCase()}
      actions={actions.filter((action) => !!action)}
    />
  )
}

/**
 * Keyed by side, so that renderPart can pick the request for a missing location by the side it
 * draws.
 */
const missingTitles = { from: messages.fromLocationTitle, to: messages.toLocationTitle }

function LocationRow({ step, locations }: FlowScan) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)

  // Draws one side of the row in one of three ways: the name of the chosen location, a request in
  // the destructive colour when a needed one is missing, or a neutral text when none is chosen and
  // none is missing.
  function renderPart(side: Side) {
    const isMissing = locations.missing.includes(side)
    const text = (
      // Two lines: cut to one, "from" and "to" read the same in some languages.
      <StyledText variant="MEDIUM" color={isMissing ? colors.DESTRUCTIVE : colors.PRIMARY} numberOfLines={2}>
        {locations.chosen[side]?.name || formatMessage(isMissing ? missingTitles[side] : messages.stepRowItem)}
      </StyledText>
    )
    const part = { style: styles.locationPart, testID: `flowscan-${side}-location` }
    // A side can be pressed only while its location is missing and the step is not fulfilled. Once
    // chosen, a location is plain text here and cannot be changed from this row.
    return isMissing && !step.isFulfilled ? (
      <Pressable {...part} role="button" onPress={() => locations.pick(side)}>
        {text}
      </Pressable>
    ) : (
      <View {...part}>{text}</View>
    )
  }

  // The "from" side is drawn for each step, the arrow and the "to" side only when the settings
  // call for a target location.
  return (
    <View style={styles.stepSubheadingRow}>
      <Icon name="map-pin" size={18} color={colors.MUTED_FOREGROUND} />
      {renderPart('from')}
      {isLocationNeeded('to', step.settings) && (
        <>
          <Icon name="arrow-right" size={18} color={colors.MUTED_FOREGROUND} />
          {renderPart('to')}
        </>
      )}
    </View>
  )
}

/**
 * The tiles for the scan sources come first, then printing if the recorded settings allow it, then
 * the settings of the reader. As in the header, entries that do not apply are filtered out at the
 * end.
 */
function ActionTiles({ step, sources, askToPrintAll, setSheet }: FlowScan) {
  const styles = useStyles(createThemedStyles)
  const tiles: (ScanActionButtonProps | false | undefined)[] = [
    ...getScanTiles(sources, 'flowscan'),
    step.recordedSettings.isPrintingAllowed && {
      icon: 'printer',
      variant: 'neutral',
      onPress: askToPrintAll,
      testID: 'flowscan-action-print',
    },
    {
      icon: 'settings',
      variant: 'neutral',
      disabled: !sources.isConnected,
      // The tile is disabled while no reader is connected, so this sheet opens for a connected
      // one.
      onPress: () => setSheet('rfidSettings'),
      testID: 'flowscan-action-rfid-settings',
    },
  ]
  return <ScanActionsRow actions={tiles.filter((tile) => !!tile)} style={styles.actions} />
}

/**
 * Without a toggle handler the statistics are for display only; canFilter decides whether they can
 * be used as a filter.
 */
function Statistics({ lists: { sections, filter, canFilter, toggleFilter } }: FlowScan) {
  return (
    <CountStatistics
      texts={messages}
      percent={sections.percent}
      alerts={sections.alerts}
      filter={filter}
      onToggle={canFilter ? toggleFilter : undefined}
      testID="flowscan"
    />
  )
}

/**
 * "Done" does not complete the step itself but asks first; the answer is handled through the
 * ending in StepScreen. The button displays its loading state while scans are being worked on or
 * verified. The summary counts the ledger's items and its entries separately.
 */
function Footer({ ledger, ending, isBusy, isVerifying }: FlowScan) {
  const { formatMessage } = useIntl()
  const colors = useColors()
  const styles = useStyles(createThemedStyles)
  return (
    <View style={styles.footer}>
      <ScanFooterButtons
        solidButton={{
          icon: 'circle-check',
          label: formatMessage(messages.done),
          loading: isBusy || isVerifying,
          onPress: ending.askToComplete,
          testID: 'flowscan-done',
        }}
      />
      <StyledText type="xs" color={colors.MUTED_FOREGROUND} textAlign="center" testID="flowscan-summary">
        {formatMessage(messages.summaryFooter, { items: ledger.items.length, variants: ledger.entryCount })}
      </StyledText>
    </View>
  )
}
