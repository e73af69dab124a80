/*
 * Mounts the navigation container and puts the signed-in or the signed-out screens in it,
 * switching when the store's `auth.user` appears or goes. The container fills the shared
 * `navigationRef`, through which `goBack` here and `navigateTo` elsewhere act. Every navigation
 * state change passes through `logRoute` to the crash log, and the reader hook runs beside
 * whichever navigator is shown.
 */
import { DarkTheme, DefaultTheme, NavigationContainer, type NavigationState } from '@react-navigation/native'
import { Fragment, useEffect, useMemo } from 'react'
import { Platform, StatusBar, useColorScheme } from 'react-native'
import { MultipleBarcodeSelectionModal } from '@/Components/MultipleBarcodeSelectionModal/MultipleBarcodeSelectionModal'
import { ProcessExitModal } from '@/Components/ProcessExitModal/ProcessExitModal'
import { SheetProvider } from '@/Components/Sheet/SheetProvider'
import { useColors } from '@/Components/useColors'
import { MultipleBarcodeHandler, ProcessExitHandler } from '@/dialogs'
import { getActiveRouteState, navigationRef } from '@/navigation/navigate'
import { crashlyticsLog, crashlyticsRecordError } from '@/platform/crashReport/diagnosticLog'
import { onBack } from '@/platform/hardwareBack'
import { OperationPollingProvider } from '@/services/sync/OperationPollingProvider'
import { useAppSelector } from '@/store'
import { AuthNavigator } from './AuthNavigator'
import { TabNavigator } from './TabNavigator'
import { useReaderConnection } from './useReaderConnection'

/**
 * A throw would escape into the container's state callback, so it is recorded instead. An
 * undefined state is read as an empty one.
 */
const logRoute = (state: NavigationState | undefined) => {
  try {
    crashlyticsLog(getActiveRouteState(state ?? {}))
  } catch (error) {
    crashlyticsRecordError(error, '[onStateChange]')
  }
}

const goBack = () => {
  // The result tells whether a step back was made. `isReady` comes first because the ref has no
  // container to ask until one is mounted.
  if (!navigationRef.isReady() || !navigationRef.canGoBack()) return false
  navigationRef.goBack()
  return true
}

/** The signed-out or signed-in screens, with the dialogs that code outside screens can open. */
export function Routes() {
  const isDark = useColorScheme() === 'dark'
  const { BACKGROUND, CARD, FOREGROUND, BORDER, PRIMARY } = useColors()
  const isSignedIn = useAppSelector((state) => !!state.auth.user)
  useReaderConnection()

  // On Android the navigation container listens to the button itself.
  useEffect(() => (Platform.OS === 'web' ? onBack(goBack) : undefined), [])

  // The container gets the same theme object until the scheme or a colour changes, so other
  // renders don't restyle the screens.
  const theme = useMemo(() => {
    const base = isDark ? DarkTheme : DefaultTheme
    const colors = { background: BACKGROUND, card: CARD, text: FOREGROUND, border: BORDER, primary: PRIMARY }
    // Colours that are not named here, such as `notification`, stay those of the base theme.
    return { ...base, colors: { ...base.colors, ...colors } }
  }, [isDark, BACKGROUND, CARD, FOREGROUND, BORDER, PRIMARY])

  return (
    <NavigationContainer
      ref={navigationRef}
      theme={theme}
      onStateChange={logRoute}
      documentTitle={{ formatter: () => 'Pellumo Inventory' }}
    >
      <OperationPollingProvider>
        <StatusBar barStyle="dark-content" />
        <SheetProvider>{isSignedIn ? <TabNavigator /> : <AuthNavigator />}</SheetProvider>
        {/* Anew at each sign-in and sign-out: what stands open belongs to a screen that has gone. */}
        <Fragment key={String(isSignedIn)}>
          <MultipleBarcodeSelectionModal ref={MultipleBarcodeHandler.setRef} />
          <ProcessExitModal ref={ProcessExitHandler.setRef} />
        </Fragment>
      </OperationPollingProvider>
    </NavigationContainer>
  )
}
