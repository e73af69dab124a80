import type { ParamListBase } from '@react-navigation/native'
import type { NativeStackScreenProps } from '@react-navigation/native-stack'
import type { ReactNode } from 'react'

/** Screens pass these names to each other (`returnScreen`), so they never change. */
export const Routes = {
  // Signed out
  Login: 'Login',
  MultiFactor: 'MultiFactor',

  // Drawer. Its first entry, Home, holds the home stack, whose first screen has the same name.
  Home: 'Home',
  Settings: 'Settings',
  AppSettings: 'AppSettings',
  Profile: 'Profile',
  About: 'About',
  DataSync: 'DataSync',
  NetworkLogs: 'NetworkLogs',

  // The one screen of a drawer entry, where it has a name of its own
  AppSettingsHome: 'AppSettingsHome',
  DataSyncHome: 'DataSyncHome',

  // Home stack
  ScanProduct: 'ScanProduct',
  ScanTag: 'ScanTag',
  CameraScan: 'CameraScan',
  ManualScan: 'ManualScan',
  RFIDScanner: 'RFIDScanner',
  ItemNotFound: 'ItemNotFound',
  AddNewItem: 'AddNewItem',
  ProductInfo: 'ProductInfo',
  Location: 'Location',
  LocationCameraScan: 'LocationCameraScan',
  LocationManualScan: 'LocationManualScan',
  LocationRead: 'LocationRead',
  Inventory: 'Inventory',
  Orders: 'Orders',
  OrderDetails: 'OrderDetails',
  OrderDetailsScanHistory: 'OrderDetailsScanHistory',
  OrdersPrintScreen: 'OrdersPrintScreen',
  OrderKitDetails: 'OrderKitDetails',
  InventoryItem: 'InventoryItem',
  ItemDetails: 'ItemDetails',
  Confirmation: 'Confirmation',
  LabelSettings: 'LabelSettings',
  EditLabel: 'EditLabel',
  ConfirmHistory: 'ConfirmHistory',
  BatchScan: 'BatchScan',
  MandatoryFields: 'MandatoryFields',
  ProductDataEditor: 'ProductDataEditor',
  StockCheck: 'StockCheck',
  StockCheckBatchScan: 'StockCheckBatchScan',
  LocationCapture: 'LocationCapture',
  GoodsOutLocationPicker: 'GoodsOutLocationPicker',
  POS: 'POS',
  PosOrders: 'PosOrders',
  PosOrdersCheck: 'PosOrdersCheck',
  ScanTeam: 'ScanTeam',
  PosOrderDetails: 'PosOrderDetails',
  PosOrderComplete: 'PosOrderComplete',
  ScanTeamManualScan: 'ScanTeamManualScan',
  ScanTeamConfirm: 'ScanTeamConfirm',
  ScanTeamCameraScan: 'ScanTeamCameraScan',
  PosBatchScan: 'PosBatchScan',
  PosProductManualScan: 'PosProductManualScan',
  PosProductCameraScan: 'PosProductCameraScan',
  PosProductCheck: 'PosProductCheck',
  PosBatchScanDetails: 'PosBatchScanDetails',
  CateringEvent: 'CateringEvent',
  CateringDay: 'CateringDay',
  CateringSitting: 'CateringSitting',
  CateringConfirmation: 'CateringConfirmation',
  OrdersInNavigator: 'OrdersInNavigator',
  PutAwayNavigator: 'PutAwayNavigator',
  ChangeBagOwnerNavigator: 'ChangeBagOwnerNavigator',
  OrdersExitProcessNavigator: 'OrdersExitProcessNavigator',
  KitsProcessNavigator: 'KitsProcessNavigator',
  ConfirmPropertyNavigator: 'ConfirmPropertyNavigator',
  ItemLocationPicker: 'ItemLocationPicker',
  FlowOrdersScreen: 'FlowOrdersScreen',
  FlowOrderDetailsScreen: 'FlowOrderDetailsScreen',
  FlowScanScreen: 'FlowScanScreen',
  PODScreen: 'PODScreen',
  FlowStockCheckScreen: 'FlowStockCheckScreen',
  FlowStockCheckJobDetailsScreen: 'FlowStockCheckJobDetailsScreen',
  CreateVariantScreen: 'CreateVariantScreen',
  AssociateTag: 'AssociateTag',

  // Inside OrdersInNavigator
  OrdersInList: 'OrdersInList',
  OrdersInDeliveries: 'OrdersInDeliveries',
  OrdersInPallets: 'OrdersInPallets',
  OrdersInPalletsScanHistory: 'OrdersInPalletsScanHistory',
  OrdersInPrintScreen: 'OrdersInPrintScreen',

  // Inside PutAwayNavigator
  PutAwayScreen: 'PutAwayScreen',

  // Inside ChangeBagOwnerNavigator
  ScanBagScreen: 'ScanBagScreen',
  ChangeBagOwnerScreen: 'ChangeBagOwnerScreen',

  // Inside OrdersExitProcessNavigator
  ExitProcessOrdersList: 'ExitProcessOrdersList',
  ExitProcessOrderDetails: 'ExitProcessOrderDetails',
  ExitProcessOrdersReturnImpoundScreen: 'ExitProcessOrdersReturnImpoundScreen',
  ExitProcessOrdersDepartureScreen: 'ExitProcessOrdersDepartureScreen',

  // Inside KitsProcessNavigator
  KitsProcessScreen: 'KitsProcessScreen',
  KitsProcessComplexInputScreen: 'KitsProcessComplexInputScreen',

  // Inside ConfirmPropertyNavigator
  ConfirmPropertyScreen: 'ConfirmPropertyScreen',
  ConfirmSignatureScreen: 'ConfirmSignatureScreen',
} as const

export type RouteName = (typeof Routes)[keyof typeof Routes]

/** Screens inside a stack of their own, by the home-stack route that holds it. */
export const nestedRoutes: Partial<Record<RouteName, RouteName[]>> = {
  OrdersInNavigator: [
    'OrdersInList',
    'OrdersInDeliveries',
    'OrdersInPallets',
    'OrdersInPalletsScanHistory',
    'OrdersInPrintScreen',
  ],
  PutAwayNavigator: ['PutAwayScreen'],
  ChangeBagOwnerNavigator: ['ScanBagScreen', 'ChangeBagOwnerScreen'],
  OrdersExitProcessNavigator: [
    'ExitProcessOrdersList',
    'ExitProcessOrderDetails',
    'ExitProcessOrdersReturnImpoundScreen',
    'ExitProcessOrdersDepartureScreen',
  ],
  KitsProcessNavigator: ['KitsProcessScreen', 'KitsProcessComplexInputScreen'],
  ConfirmPropertyNavigator: ['ConfirmPropertyScreen', 'ConfirmSignatureScreen'],
}

/** The properties of a screen whose opener passes `Params`; each of them may be missing. */
export type ScreenProps<Params extends object = object> = {
  navigation: NativeStackScreenProps<ParamListBase>['navigation']
  route: { key: string; name: string; params?: Partial<Params> }
}

/** Any screen, whatever parameters it takes. */
export type ScreenComponent = (props: never) => ReactNode
