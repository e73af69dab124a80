/*
 * Drives `navigateTo` through a real container: a drawer whose Home entry holds a stack of plain
 * screens, one screen with initial parameters and two nested stacks. A test moves with `go`, then
 * compares `here`, the focused route, and `stack`, the names piled up in Home. They share
 * `navigationRef`, and a new container is rendered before each test, so each one starts at Home.
 */
import { createDrawerNavigator } from '@react-navigation/drawer'
import { NavigationContainer } from '@react-navigation/native'
import { act, render } from '@testing-library/react-native'
import { getActiveRouteState, navigateTo, navigationRef } from '@/navigation/navigate'
import type { RouteName } from '@/navigation/routes'
import { stackNavigator } from './stackNavigator'

const Empty = () => null
const empty = { screen: () => Empty }
const Drawer = createDrawerNavigator()
const Settings = stackNavigator({ Settings: empty })
/**
 * Building the stack already records, while the module loads, which stack each inner screen
 * belongs to and the initial parameters of LocationCapture. Both are known before the first move.
 */
const HomeStack = stackNavigator({
  ...{ Home: empty, ScanProduct: empty, Location: empty, CameraScan: empty },
  LocationCapture: { ...empty, initialParams: { shouldVerifyLocationOnServer: true } },
  OrdersInNavigator: { stack: { OrdersInList: empty, OrdersInDeliveries: empty, OrdersInPallets: empty } },
  PutAwayNavigator: { stack: { PutAwayScreen: empty } },
})

/**
 * `act` lets the navigation state settle, so the next line can read it.
 */
const go = (name: RouteName, params?: any, options?: { merge: boolean }) => act(() => navigateTo(name, params, options))
const here = () => navigationRef.getCurrentRoute()
/** The names in the stack of the drawer's entry Home, with those of nested stacks in brackets. */
const stack = () => {
  const names = (state: any): string =>
    state.routes.map((route: any) => (route.state ? `${route.name}[${names(route.state)}]` : route.name)).join(' ')
  // Home is the first drawer entry, so index 0 finds its stack even while Settings is in front.
  return names((navigationRef.getRootState() as any).routes[0].state)
}

beforeEach(() => {
  render(
    <NavigationContainer ref={navigationRef}>
      <Drawer.Navigator>
        <Drawer.Screen name="Home" component={HomeStack} />
        <Drawer.Screen name="Settings" component={Settings} />
      </Drawer.Navigator>
    </NavigationContainer>,
  )
})

test('a screen hands its result back to its opener, whose own parameters and functions stay', () => {
  const onDone = jest.fn()
  go('ScanProduct', { title: 'Search', onDone })
  go('Location')
  go('CameraScan', { returnScreen: 'ScanProduct' })
  expect(stack()).toBe('Home ScanProduct Location CameraScan')
  // Going to a screen that is already in the stack drops Location and CameraScan above it. The new
  // parameters are merged into the old ones, and an undefined `title` does not wipe out 'Search'.
  go('ScanProduct', { scannedBarcode: 'BOX-1', title: undefined })
  expect(stack()).toBe('Home ScanProduct')
  expect(here()?.params).toEqual({ title: 'Search', onDone, scannedBarcode: 'BOX-1' })
})

test('an opener can leave a screen none of its old parameters', () => {
  go('ScanProduct', { title: 'Search', barcode: 'BOX-1' })
  go('CameraScan')
  // Without merging, `barcode` goes as well, though the call never names it.
  go('ScanProduct', { title: 'Goods in' }, { merge: false })
  expect(stack()).toBe('Home ScanProduct')
  expect(here()?.params).toEqual({ title: 'Goods in' })
})

test("replaced parameters lie over the route's initial ones, and are replaced inside a nested stack too", () => {
  go('LocationCapture', { shouldVerifyLocationOnServer: false })
  // The false given a line earlier is dropped with the other old parameters, so the route's
  // initial true shows again.
  go('LocationCapture', { processTitle: 'Picking' }, { merge: false })
  expect(here()?.params).toEqual({ shouldVerifyLocationOnServer: true, processTitle: 'Picking' })

  go('OrdersInDeliveries', { orderId: '1', title: 'Old' })
  go('OrdersInDeliveries', { orderId: '2' }, { merge: false })
  expect(here()?.params).toEqual({ orderId: '2' })
  go('CameraScan')
  // The opener may also name the stack and its screen. The replacement then applies to the inner
  // screen: `orderId` '2' is gone and only the new title is left.
  go('OrdersInNavigator', { screen: 'OrdersInDeliveries', params: { title: 'New' } }, { merge: false })
  expect(here()?.params).toEqual({ title: 'New' })
  // Merging is the default here too: '3' joins the title 'New', which the undefined value leaves
  // alone.
  go('OrdersInNavigator', { screen: 'OrdersInDeliveries', params: { orderId: '3', title: undefined } })
  expect(here()?.params).toEqual({ orderId: '3', title: 'New' })
})

// The type check is this test's runner: it fails when one of these lines is accepted.
void (() => {
  // @ts-expect-error no such route
  navigateTo('CameraScann')
  // @ts-expect-error no such parameter
  navigateTo('CameraScan', { titel: 'Search' })
  // @ts-expect-error the wrong type
  navigateTo('CameraScan', { title: 1 })
  // @ts-expect-error nowhere to return to
  navigateTo('CameraScan', { returnScreen: 'BatchScann' })
  // @ts-expect-error not a screen of that stack
  navigateTo('KitsProcessNavigator', { screen: 'PutAwayScreen' })
})

test('nested stacks are reached by the name of their screen, mounted or not', () => {
  go('OrdersInNavigator', { screen: 'OrdersInList', params: { title: 'Orders in' } })
  expect(here()).toMatchObject({ name: 'OrdersInList', params: { title: 'Orders in' } })
  go('OrdersInDeliveries', { orderId: '1' })
  go('OrdersInPallets')
  go('CameraScan')
  // OrdersInPallets lies above the target inside the nested stack and CameraScan above that whole
  // stack. Both go, while `orderId` '1' from the first visit stays.
  go('OrdersInDeliveries', { scannedBarcode: 'P-1' })
  expect(stack()).toBe('Home OrdersInNavigator[OrdersInList OrdersInDeliveries]')
  expect(here()?.params).toEqual({ orderId: '1', scannedBarcode: 'P-1' })
  go('CameraScan')
  go('OrdersInNavigator', { screen: 'OrdersInList', params: { done: true } })
  expect(stack()).toBe('Home OrdersInNavigator[OrdersInList]')
  expect(here()?.params).toEqual({ title: 'Orders in', done: true })
  // Home drops the nested stack, and PutAwayNavigator has not been opened yet, so the next move
  // has to mount it from the screen's name alone.
  go('Home')
  go('PutAwayScreen', { pallet: 'P-1' })
  expect(here()).toMatchObject({ name: 'PutAwayScreen', params: { pallet: 'P-1' } })
  go('Home')
  expect(stack()).toBe('Home')
})

test('a drawer entry opens over the home stack, which stays as it was', () => {
  go('ScanProduct')
  go('Settings')
  expect(here()?.name).toBe('Settings')
  // From another drawer entry, Home only brings its stack back to the front: ScanProduct is still
  // on top. Within the stack the same call returns to its first screen.
  go('Home')
  expect(here()?.name).toBe('ScanProduct')
  go('Settings')
  // Called from Settings, a screen of the home stack is pushed there, over ScanProduct.
  go('CameraScan', { title: 'Late' })
  expect(stack()).toBe('Home ScanProduct CameraScan')
})

test.each([
  [{ name: 'Login' }, 'Login'],
  [{ index: 0, routes: [{ name: 'Home' }] }, 'Home'],
  [{ index: 1, routes: [{ name: 'Home' }, { name: 'BatchScan' }] }, 'BatchScan'],
  [
    { index: 0, routes: [{ name: 'Home', state: { index: 0, routes: [{ name: 'Home' }] } }, { name: 'Settings' }] },
    'Home',
  ],
  [{ index: 3, routes: [{ name: 'Home' }, { name: 'Settings' }] }, ''],
])('the route in front of %j', (state, name) => {
  // Nested states are followed down to the innermost route. In the last row index 3 points past
  // two routes, which gives an empty name instead of an error.
  expect(getActiveRouteState(state)).toBe(name)
})
