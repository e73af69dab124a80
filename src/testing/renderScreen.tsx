import { NavigationContainer } from '@react-navigation/native'
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import { render } from '@testing-library/react-native'
import { cloneElement, type ReactElement } from 'react'
import { IntlProvider } from 'react-intl'
import { Text } from 'react-native'
import { SafeAreaProvider } from 'react-native-safe-area-context'
import { Provider } from 'react-redux'
import { SheetProvider } from '@/Components/Sheet/SheetProvider'
import { ConfirmPopupProvider } from '@/Components/useConfirm'
import { catalogOf, DEFAULT_INTL_LOCALE } from '@/i18n'
import { navigationRef } from '@/navigation/navigate'
import { allRoutes } from '@/navigators/routeTables'
import { forgetLocation } from '@/scanning/locationLabel'
import { persistor, type RootState, store } from '@/store'
import { reconcileSlices, restoreSlices, rootReducer } from '@/store/rootReducer'

// The store saves itself a moment after a change; the test run need not wait for that.
afterAll(() => persistor?.flush())

/** Parts of slices; the rest stays as it is at the first start. */
export type StateParts = { [Slice in keyof RootState]?: Partial<RootState[Slice]> }

/** Puts the app's one store into the state of a first start, with these parts changed. */
export function setState(parts: StateParts = {}) {
  const initial = rootReducer(undefined, { type: 'test' })
  const slices = Object.entries(initial).map(([name, slice]) => [name, { ...slice, ...parts[name as keyof RootState] }])
  store.dispatch(restoreSlices(Object.fromEntries(slices)))
  store.dispatch(reconcileSlices())
  return store
}

interface Options {
  state?: StateParts
  /** Route parameters, functions included. */
  params?: object
  /** The route that the screen stands on. */
  name?: string
}

const metrics = { frame: { x: 0, y: 0, width: 360, height: 780 }, insets: { top: 0, left: 0, right: 0, bottom: 0 } }
const routeNames = new Set(
  Object.entries(allRoutes).flatMap(([name, route]) => [name, ...Object.keys('stack' in route ? route.stack : {})]),
)
const Stack = createNativeStackNavigator()
const Elsewhere = ({ route }: { route: { name: string } }) => <Text>{`route: ${route.name}`}</Text>

/**
 * Draws a screen within everything it counts on: the store, texts in English, dialogs, and a stack with Home beneath.
 * Every other route is there too, as an empty screen; `getRoute()` tells where the user is now, and with which parameters.
 */
export function renderScreen(element: ReactElement, { state, params, name = 'Screen' }: Options = {}) {
  setState(state)
  forgetLocation()
  const others = [...routeNames].filter((route) => route !== name)
  const view = render(
    <Provider store={store}>
      <IntlProvider locale={DEFAULT_INTL_LOCALE} defaultLocale={DEFAULT_INTL_LOCALE} messages={catalogOf('en')}>
        <SafeAreaProvider initialMetrics={metrics}>
          <ConfirmPopupProvider>
            <NavigationContainer
              ref={navigationRef}
              initialState={{ index: 1, routes: [{ name: name === 'Home' ? 'Login' : 'Home' }, { name, params }] }}
            >
              <SheetProvider>
                <Stack.Navigator screenOptions={{ headerShown: false }}>
                  <Stack.Screen name={name}>{(props) => cloneElement(element, props as object)}</Stack.Screen>
                  {others.map((route) => (
                    <Stack.Screen key={route} name={route} component={Elsewhere} />
                  ))}
                </Stack.Navigator>
              </SheetProvider>
            </NavigationContainer>
          </ConfirmPopupProvider>
        </SafeAreaProvider>
      </IntlProvider>
    </Provider>,
  )
  return { ...view, store, getRoute: () => navigationRef.getCurrentRoute() }
}
