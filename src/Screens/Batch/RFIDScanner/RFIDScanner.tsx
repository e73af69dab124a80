/*
 * Lays out the scanning screen and keeps no state of its own. useListScreen takes the navigation
 * and the route params and returns rows, flags and handlers, which are spread over the list, the
 * reader button and the title bar. Presses come back through those same handlers, so a change of
 * behaviour belongs in the hook and a change of layout here.
 */
import { useIntl } from 'react-intl'
import { StyleSheet, View } from 'react-native'
import { Button } from '@/Components/Button/Button'
import { OfflineBar } from '@/Components/OfflineBar/OfflineBar'
import { BusyLayer } from '@/Components/ProcessScanParts/BusyLayer'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { ScreenTitle } from '@/Components/ScreenTitle/ScreenTitle'
import type { ProcessRouteParams } from '@/constants'
import type { ChosenLocation, EnteredProductData } from '@/navigation/routeParams'
import type { ScreenProps } from '@/navigation/routes'
import { NamedColors, scale } from '@/theme'
import { RFIDMessages } from './messages'
import { RFIDScannedList } from './RFIDScannedList'
import { useListScreen } from './useListScreen'

export interface RFIDScannerParams extends ProcessRouteParams, ChosenLocation, EnteredProductData {
  /**
   * Set for a stock check. Lists for other processes, such as goods in, open without it, so code
   * that reads it has to expect undefined.
   */
  stockCheckId: string
}

/** The items whose tags the reader sees, to be booked or counted together. */
export function RFIDScanner({ navigation, route: { params = {} } }: ScreenProps<RFIDScannerParams>) {
  const { formatMessage } = useIntl()
  // The default for params counts here: without it, a route opened with none would pass undefined
  // to the hook and to the header, which destructures it.
  const screen = useListScreen(navigation, params)
  // BusyLayer stands last because later siblings are drawn above earlier ones. Submitting shows in
  // the title bar instead.
  return (
    <ScreenContainer edges={['bottom']} style={styles.screen}>
      {screen.isOfflineMode && <OfflineBar>{formatMessage(RFIDMessages.scanningOffline)}</OfflineBar>}
      <View style={styles.content}>
        <View style={styles.list}>
          <RFIDScannedList
            params={params}
            data={screen.inventoryItems}
            tagValidationPattern={screen.tagValidationRegexPattern}
            onLocationClear={screen.onLocationClear}
            onClearInventoryItem={screen.clearInventoryItem}
            onAddDetailsPress={screen.handleAddNewItem}
            onRetryLookup={screen.retryLookup}
            onToggleDetails={screen.toggleDetails}
            onInventoryScrollViewableItemsChange={screen.onInventoryScrollViewableItemsChange}
          />
        </View>
        <RFIDScannedTrigger isReading={screen.isReading} toggleReader={screen.toggleReader} />
      </View>
      <ScreenTitle buttons={screen.buttons} loading={screen.isSubmitting}>
        {screen.screenTitle}
      </ScreenTitle>
      {screen.isLoading && <BusyLayer />}
    </ScreenContainer>
  )
}

/**
 * The label names what a press will do, not the present state: while the reader is on it says
 * "Deactivate".
 */
function RFIDScannedTrigger({ isReading, toggleReader }: { isReading: boolean; toggleReader: () => void }) {
  const { formatMessage } = useIntl()
  return (
    <View style={styles.trigger}>
      <Button onPress={toggleReader}>
        {formatMessage(isReading ? RFIDMessages.deactivate : RFIDMessages.activate)}
      </Button>
    </View>
  )
}

/**
 * The list takes the space that is left, so the trigger keeps its place below it however many rows
 * there are.
 */
const styles = StyleSheet.create({
  screen: { backgroundColor: NamedColors.LightGray },
  content: { flex: 1, paddingBottom: scale(12), backgroundColor: NamedColors.white },
  list: { flex: 1 },
  trigger: { flexDirection: 'row', minHeight: scale(53), marginTop: scale(12), marginHorizontal: scale(16) },
})
