import { useFocusEffect } from '@react-navigation/native'
import { useMemo } from 'react'
import { useIntl } from 'react-intl'
import { ScrollView, useWindowDimensions, View } from 'react-native'
import { AppButton } from '@/Components/AppButton/AppButton'
import { AppHeader } from '@/Components/AppHeader/AppHeader'
import { DrawBoundary } from '@/Components/DrawBoundary/DrawBoundary'
import { Icon } from '@/Components/Icon/Icon'
import { RefreshControl } from '@/Components/RefreshControl/RefreshControl'
import { ScreenContainer } from '@/Components/ScreenContainer/ScreenContainer'
import { StyledText } from '@/Components/StyledText/StyledText'
import { useColors, useStyles } from '@/Components/useColors'
import { commonMessages } from '@/i18n'
import { navigateTo, openDrawer } from '@/navigation/navigate'
import { crashlyticsLog } from '@/platform/crashReport/diagnosticLog'
import { deviceInfo } from '@/platform/device'
import { forgetLocation } from '@/scanning/locationLabel'
import { useAppSelector } from '@/store'
import { FailedCard, MenuCard } from './MenuCard'
import { fillRows, getMenuTiles, getNumColumns, type MenuTile } from './menuTiles'
import { messages } from './messages'
import { createStyles } from './styles'
import { useConnection, useEnvironmentBadge, usePositionAndPrinters, useRefresh } from './useHome'
import { useInterruptedMoves } from './useInterruptedMoves'

const openTile = (tile: MenuTile) => {
  crashlyticsLog(tile.breadcrumb)
  navigateTo(tile.route.name, tile.route.params)
}

/** The process menu. */
export function Home() {
  const styles = useStyles(createStyles)
  const refresh = useRefresh()
  useConnection()
  usePositionAndPrinters()
  useInterruptedMoves()
  // Whoever is back here is done with the last location: in the next process its label may be meant.
  useFocusEffect(forgetLocation)

  const processes = useAppSelector((state) => state.application.data?.processes)
  const flows = useAppSelector((state) => state.application.flows)
  const isOnline = useAppSelector((state) => state.application.connectivity)
  const scanMode = useAppSelector((state) => state.userSettings.appSettings.scanMode)
  const isLoading = useAppSelector(({ application }) => application.loading || application.flowsLoading)

  const columns = getNumColumns(useWindowDimensions().width)
  const rows = useMemo(
    () => fillRows(getMenuTiles(processes ?? [], flows, { isOnline, scanMode }), columns),
    [processes, flows, isOnline, scanMode, columns],
  )

  return (
    <ScreenContainer edges={['top', 'bottom', 'left', 'right']}>
      <AppHeader
        showRfidStatus
        showNetworkStatus
        actions={[{ icon: 'menu', testID: 'home-menu', onPress: openDrawer }]}
      />
      {/* No list that draws lazily: made anew for other columns, it may never draw its last rows. */}
      <ScrollView
        testID="home-tiles"
        style={styles.grid}
        contentContainerStyle={styles.gridContent}
        refreshControl={<RefreshControl refreshing={isLoading} onRefresh={refresh} />}
      >
        <MenuFailure onRetry={refresh} />
        {rows.map((cells, index) => (
          <View key={index} style={styles.row}>
            {cells.map((cell) => (
              <DrawBoundary key={cell.key} fallback={<FailedCard />}>
                <MenuCard cell={cell} onPress={openTile} />
              </DrawBoundary>
            ))}
          </View>
        ))}
      </ScrollView>
      <Footer />
    </ScreenContainer>
  )
}

/** Says why a device that has no menu yet got none. */
function MenuFailure({ onRetry }: { onRetry: () => void }) {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  const { data, loading, flowsLoading, error } = useAppSelector((state) => state.application)
  if (data || loading || flowsLoading || error === null) return null
  return (
    <View style={styles.failure} accessibilityRole="alert">
      <StyledText color={colors.FOREGROUND} textAlign="center">
        {error || formatMessage(commonMessages.somethingWentWrong)}
      </StyledText>
      <AppButton look="plain" label={formatMessage(commonMessages.retry)} onPress={onRetry} />
    </View>
  )
}

function Footer() {
  const colors = useColors()
  const styles = useStyles(createStyles)
  const { formatMessage } = useIntl()
  const environment = useEnvironmentBadge()
  const { appVersion: version, buildNumber: build } = deviceInfo
  return (
    <View style={styles.footer}>
      <View style={styles.productLine}>
        <Icon name="copyright" size={12} color={colors.MUTED_FOREGROUND} />
        <StyledText size={12} color={colors.MUTED_FOREGROUND}>
          {formatMessage(messages.pellumo)}
        </StyledText>
      </View>
      <StyledText size={12} color={colors.MUTED_FOREGROUND}>
        {formatMessage(messages.appVersion, { version, build })}
      </StyledText>
      {environment && (
        <View style={styles.badge}>
          <StyledText size={12} color={colors.MUTED_FOREGROUND}>
            {environment.toUpperCase()}
          </StyledText>
        </View>
      )}
    </View>
  )
}
