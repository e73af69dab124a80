/*
 * Nests the providers and guards around one content component, which fills the screen. The order
 * matters, since a wrapper can serve only what stands inside it. ToastHost is a sibling of
 * DrawBoundary, so it is not among the children that the boundary draws.
 */
import { StyleSheet } from 'react-native'
import { GestureHandlerRootView } from 'react-native-gesture-handler'
import { KeyboardProvider } from 'react-native-keyboard-controller'
import { initialWindowMetrics, SafeAreaProvider } from 'react-native-safe-area-context'
import { Providers } from '@/App/Providers'
import { useNetworkMirror } from '@/App/useNetworkMirror'
import { DrawBoundary } from '@/Components/DrawBoundary/DrawBoundary'
import { InactivityWatcher } from '@/Components/InactivityDetector/InactivityWatcher'
import { ToastHost } from '@/Components/ToastHost/ToastHost'
import { ConfirmPopupProvider } from '@/Components/useConfirm'
import { GalleryPage } from '@/Gallery/galleryPage'
import { Routes } from '@/navigators/NavigationRoot'
import { TapGuard } from '@/platform/taps'

/**
 * Chosen once, when the module loads: Routes is drawn where GalleryPage is null or undefined.
 */
const Content = GalleryPage ?? Routes

export function App() {
  // Called in App itself, above Providers, so the hook cannot read a React context that Providers
  // supplies.
  useNetworkMirror()
  return (
    // Outermost: Android takes its splash screen away at the first view, which must be the first screen's.
    <Providers>
      <GestureHandlerRootView style={styles.root}>
        <TapGuard>
          <SafeAreaProvider initialMetrics={initialWindowMetrics}>
            <KeyboardProvider>
              <ConfirmPopupProvider>
                <InactivityWatcher>
                  <DrawBoundary isWholeApp>
                    <Content />
                  </DrawBoundary>
                  <ToastHost />
                </InactivityWatcher>
              </ConfirmPopupProvider>
            </KeyboardProvider>
          </SafeAreaProvider>
        </TapGuard>
      </GestureHandlerRootView>
    </Providers>
  )
}

const styles = StyleSheet.create({ root: { flex: 1 } })
