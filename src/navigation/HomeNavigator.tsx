/*
 * Builds the app's main native stack from a table. A row gives a route name, its component and,
 * where needed, a header choice and first parameters, and HomeNavigator turns the rows into stack
 * screens. A row without a header of its own gets the shared Navigation bar from the stack's
 * screenOptions. Six processes are stacks in their own right, made by nestedStack and listed in
 * the table as single routes, so the outer stack knows only the name of the whole process. Routes
 * still to be built hold a notBuiltYet placeholder and can already be opened by name.
 */
import { createNativeStackNavigator } from '@react-navigation/native-stack'
import type { ComponentType } from 'react'
import { Navigation } from '@/Components/Navigation/Navigation'
import { AddNewItem } from '@/Screens/AddNewItem/AddNewItem'
import { BatchScan } from '@/Screens/BatchScan/BatchScan'
import { CameraScan } from '@/Screens/CameraScan/CameraScan'
import { Home } from '@/Screens/Home/Home'
import { ItemNotFound } from '@/Screens/ItemNotFound/ItemNotFound'
import { LocationCameraScan } from '@/Screens/LocationCameraScan/LocationCameraScan'
import { LocationCapture } from '@/Screens/LocationCapture/LocationCapture'
import { LocationManualScan } from '@/Screens/LocationManualScan/LocationManualScan'
import { LocationRead } from '@/Screens/LocationRead/LocationRead'
import { MandatoryFields } from '@/Screens/MandatoryFields/MandatoryFields'
import { ManualScan } from '@/Screens/ManualScan/ManualScan'
import { ProductDataEditor } from '@/Screens/ProductDataEditor/ProductDataEditor'
import { RFIDScanner } from '@/Screens/RFIDScanner/RFIDScanner'
import { ScanProduct } from '@/Screens/ScanProduct/ScanProduct'
import { ScanTagScreen } from '@/Screens/ScanTag/ScanTagScreen'
import { nestedStack } from './nestedStack'
import { notBuiltYet } from './notBuiltYet'
import type { RouteName, ScreenComponent } from './routes'

/**
 * nestedStack runs here, at load, so the component it returns stays the same from one render to
 * the next; called during a render, it would give React a new type each time and lose the screens
 * open inside. The inner screens have their headers switched off, so the bar above them is the
 * outer stack's, drawn because the OrdersInNavigator row sets no ownHeader.
 */
const OrdersInNavigator = nestedStack({
  OrdersInList: notBuiltYet('OrdersInList'),
  OrdersInDeliveries: notBuiltYet('OrdersInDeliveries'),
  OrdersInPallets: notBuiltYet('OrdersInPallets'),
  OrdersInPalletsScanHistory: notBuiltYet('OrdersInPalletsScanHistory'),
  OrdersInPrintScreen: notBuiltYet('OrdersInPrintScreen'),
})

/**
 * With a single screen there is nothing to pop inside, so going back from PutAwayScreen leaves the
 * PutAwayNavigator route of the outer stack.
 */
const PutAwayNavigator = nestedStack({
  PutAwayScreen: notBuiltYet('PutAwayScreen'),
})

/**
 * While this stack is mounted, navigateTo('ChangeBagOwnerScreen') finds the name among the nested
 * state's routeNames and opens the screen here, above ScanBagScreen.
 */
const ChangeBagOwnerNavigator = nestedStack({
  ScanBagScreen: notBuiltYet('ScanBagScreen'),
  ChangeBagOwnerScreen: notBuiltYet('ChangeBagOwnerScreen'),
})

/**
 * Only the first key matters for order: it is where the process opens, here ExitProcessOrdersList.
 * The other keys can change places without effect.
 */
const OrdersExitProcessNavigator = nestedStack({
  ExitProcessOrdersList: notBuiltYet('ExitProcessOrdersList'),
  ExitProcessOrderDetails: notBuiltYet('ExitProcessOrderDetails'),
  ExitProcessOrdersReturnImpoundScreen: notBuiltYet('ExitProcessOrdersReturnImpoundScreen'),
  ExitProcessOrdersDepartureScreen: notBuiltYet('ExitProcessOrdersDepartureScreen'),
})

/**
 * The key registers the route, while the string given to notBuiltYet is only the text its
 * placeholder shows. A rename has to touch both.
 */
const KitsProcessNavigator = nestedStack({
  KitsProcessScreen: notBuiltYet('KitsProcessScreen'),
  KitsProcessComplexInputScreen: notBuiltYet('KitsProcessComplexInputScreen'),
})

const ConfirmPropertyNavigator = nestedStack({
  ConfirmPropertyScreen: notBuiltYet('ConfirmPropertyScreen'),
  ConfirmSignatureScreen: notBuiltYet('ConfirmSignatureScreen'),
})

/**
 * One row of the table below. HomeNavigator negates ownHeader, so leaving it out means the shared
 * bar: Home sets it and gets headerShown false, CameraScan does not and gets true.
 */
interface StackScreen {
  /**
   * Serves as the React key and as the route name, so it must be unique in the table; React
   * Navigation refuses two screens of one name in a navigator. Other code relies on the names too:
   * goToConfirmation looks for 'Confirmation' and keeps the routes called 'Home'.
   */
  name: RouteName
  /**
   * Two rows may share a component: ScanProduct and Location both show the ScanProduct screen, yet
   * open as separate routes with their own keys and parameters. HomeNavigator casts the component
   * to ComponentType, so the compiler does not check there which parameters a screen expects.
   */
  component: ScreenComponent
  /** The screen draws a header of its own, in place of the shared one. */
  ownHeader?: true
  /**
   * React Navigation lays the opener's parameters over these. LocationCapture opened with only a
   * title still has shouldVerifyLocationOnServer true, and an opener that passes false wins.
   * navigateTo drops undefined values first, so they cannot blank out a default.
   */
  initialParams?: object
}

/** Every screen of the app, one line each; the first is where the stack starts. */
const screens: StackScreen[] = [
  { name: 'Home', component: Home, ownHeader: true },
  { name: 'ScanProduct', component: ScanProduct, ownHeader: true },
  { name: 'ScanTag', component: ScanTagScreen, ownHeader: true },
  { name: 'CameraScan', component: CameraScan },
  { name: 'ManualScan', component: ManualScan, ownHeader: true },
  { name: 'RFIDScanner', component: RFIDScanner },
  { name: 'ItemNotFound', component: ItemNotFound },
  { name: 'AddNewItem', component: AddNewItem, ownHeader: true },
  { name: 'ProductInfo', component: notBuiltYet('ProductInfo'), ownHeader: true },
  { name: 'Location', component: ScanProduct, ownHeader: true },
  { name: 'LocationCameraScan', component: LocationCameraScan, ownHeader: true },
  { name: 'LocationManualScan', component: LocationManualScan, ownHeader: true },
  { name: 'LocationRead', component: LocationRead },
  { name: 'Inventory', component: notBuiltYet('Inventory'), ownHeader: true },
  { name: 'Orders', component: notBuiltYet('Orders') },
  { name: 'OrderDetails', component: notBuiltYet('OrderDetails') },
  { name: 'OrderDetailsScanHistory', component: notBuiltYet('OrderDetailsScanHistory') },
  { name: 'OrdersPrintScreen', component: notBuiltYet('OrdersPrintScreen') },
  { name: 'OrderKitDetails', component: notBuiltYet('OrderKitDetails') },
  { name: 'InventoryItem', component: notBuiltYet('InventoryItem') },
  { name: 'ItemDetails', component: notBuiltYet('ItemDetails'), ownHeader: true },
  { name: 'Confirmation', component: notBuiltYet('Confirmation') },
  { name: 'LabelSettings', component: notBuiltYet('LabelSettings') },
  { name: 'EditLabel', component: notBuiltYet('EditLabel') },
  { name: 'ConfirmHistory', component: notBuiltYet('ConfirmHistory') },
  { name: 'BatchScan', component: BatchScan, ownHeader: true },
  { name: 'MandatoryFields', component: MandatoryFields },
  { name: 'ProductDataEditor', component: ProductDataEditor, ownHeader: true },
  { name: 'StockCheck', component: notBuiltYet('StockCheck') },
  { name: 'StockCheckBatchScan', component: notBuiltYet('StockCheckBatchScan') },
  {
    name: 'LocationCapture',
    component: LocationCapture,
    initialParams: { shouldVerifyLocationOnServer: true },
  },
  { name: 'GoodsOutLocationPicker', component: notBuiltYet('GoodsOutLocationPicker') },
  { name: 'POS', component: notBuiltYet('POS') },
  { name: 'PosOrders', component: notBuiltYet('PosOrders') },
  { name: 'PosOrdersCheck', component: notBuiltYet('PosOrdersCheck') },
  { name: 'ScanTeam', component: notBuiltYet('ScanTeam') },
  { name: 'PosOrderDetails', component: notBuiltYet('PosOrderDetails') },
  { name: 'PosOrderComplete', component: notBuiltYet('PosOrderComplete') },
  { name: 'ScanTeamManualScan', component: notBuiltYet('ScanTeamManualScan') },
  { name: 'ScanTeamConfirm', component: notBuiltYet('ScanTeamConfirm') },
  { name: 'ScanTeamCameraScan', component: notBuiltYet('ScanTeamCameraScan') },
  { name: 'PosBatchScan', component: notBuiltYet('PosBatchScan') },
  { name: 'PosProductManualScan', component: notBuiltYet('PosProductManualScan') },
  { name: 'PosProductCameraScan', component: notBuiltYet('PosProductCameraScan') },
  { name: 'PosProductCheck', component: notBuiltYet('PosProductCheck') },
  { name: 'PosBatchScanDetails', component: notBuiltYet('PosBatchScanDetails') },
  { name: 'CateringEvent', component: notBuiltYet('CateringEvent') },
  { name: 'CateringDay', component: notBuiltYet('CateringDay') },
  { name: 'CateringSitting', component: notBuiltYet('CateringSitting') },
  { name: 'CateringConfirmation', component: notBuiltYet('CateringConfirmation') },
  { name: 'OrdersInNavigator', component: OrdersInNavigator },
  { name: 'PutAwayNavigator', component: PutAwayNavigator },
  { name: 'ChangeBagOwnerNavigator', component: ChangeBagOwnerNavigator },
  { name: 'OrdersExitProcessNavigator', component: OrdersExitProcessNavigator },
  { name: 'KitsProcessNavigator', component: KitsProcessNavigator },
  { name: 'ConfirmPropertyNavigator', component: ConfirmPropertyNavigator },
  { name: 'ItemLocationPicker', component: notBuiltYet('ItemLocationPicker') },
  { name: 'FlowOrdersScreen', component: notBuiltYet('FlowOrdersScreen'), ownHeader: true },
  { name: 'FlowOrderDetailsScreen', component: notBuiltYet('FlowOrderDetailsScreen'), ownHeader: true },
  { name: 'FlowScanScreen', component: notBuiltYet('FlowScanScreen'), ownHeader: true },
  { name: 'PODScreen', component: notBuiltYet('PODScreen'), ownHeader: true },
  { name: 'FlowStockCheckScreen', component: notBuiltYet('FlowStockCheckScreen'), ownHeader: true },
  { name: 'FlowStockCheckJobDetailsScreen', component: notBuiltYet('FlowStockCheckJobDetailsScreen'), ownHeader: true },
  { name: 'CreateVariantScreen', component: notBuiltYet('CreateVariantScreen'), ownHeader: true },
  { name: 'AssociateTag', component: notBuiltYet('AssociateTag'), ownHeader: true },
]

/**
 * Made once at module level for the same reason as the nested stacks: a new Stack.Navigator type
 * on a render would remount everything and send the user back to Home.
 */
const Stack = createNativeStackNavigator()

/** The stack behind the drawer's first entry. */
export const HomeNavigator = () => (
  <Stack.Navigator screenOptions={{ header: () => <Navigation /> }}>
    {screens.map(({ name, component, ownHeader, initialParams }) => (
      <Stack.Screen
        key={name}
        name={name}
        component={component as ComponentType}
        options={{ headerShown: !ownHeader }}
        initialParams={initialParams}
      />
    ))}
  </Stack.Navigator>
)
