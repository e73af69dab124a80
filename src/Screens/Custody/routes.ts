/*
 * Maps route names to the custody screens, grouped into three navigators with a stack each. The
 * keys are what navigateTo and returnScreen name as strings, for example 'ChangeBagOwnerScreen' or
 * 'ScanBagScreen', so a renamed key has to be changed there too.
 */
import type { RouteTable } from '@/navigation/routes'
import { ChangeBagOwnerScreen } from './ChangeBagOwner/ChangeBagOwnerScreen'
import { ConfirmPropertyScreen } from './ConfirmProperty/ConfirmPropertyScreen'
import { ConfirmSignatureScreen } from './ConfirmSignature/ConfirmSignatureScreen'
import { ExitProcessOrderDetails } from './ExitProcessOrderDetails/ExitProcessOrderDetails'
import { OrdersDepartureScreen } from './ExitProcessOrdersDeparture/OrdersDepartureScreen'
import { ExitProcessOrdersList } from './ExitProcessOrdersList/ExitProcessOrdersList'
import { OrdersReturnImpoundScreen } from './ExitProcessOrdersReturnImpound/OrdersReturnImpoundScreen'
import { ScanBagScreen } from './ScanBag/ScanBagScreen'

/**
 * A key need not match its component's name: ExitProcessOrdersReturnImpoundScreen opens
 * OrdersReturnImpoundScreen. Screens are given as functions that return the component, and
 * "satisfies" checks the table while keeping its exact keys in the type.
 */
export const custodyRoutes = {
  ChangeBagOwnerNavigator: {
    stack: {
      ScanBagScreen: { screen: () => ScanBagScreen },
      ChangeBagOwnerScreen: { screen: () => ChangeBagOwnerScreen },
    },
  },
  ConfirmPropertyNavigator: {
    stack: {
      ConfirmPropertyScreen: { screen: () => ConfirmPropertyScreen },
      ConfirmSignatureScreen: { screen: () => ConfirmSignatureScreen },
    },
  },
  OrdersExitProcessNavigator: {
    stack: {
      ExitProcessOrdersList: { screen: () => ExitProcessOrdersList },
      ExitProcessOrderDetails: { screen: () => ExitProcessOrderDetails },
      ExitProcessOrdersReturnImpoundScreen: { screen: () => OrdersReturnImpoundScreen },
      ExitProcessOrdersDepartureScreen: { screen: () => OrdersDepartureScreen },
    },
  },
} satisfies RouteTable
