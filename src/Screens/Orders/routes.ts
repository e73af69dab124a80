/*
 * Ties the route names of the order, receiving and put-away screens to their components, for the
 * navigator to read. Plain entries are single screens, while `OrdersInNavigator` and
 * `PutAwayNavigator` each hold a `stack` with screens of its own.
 */
import type { RouteTable } from '@/navigation/routes'
import { OrderDetails } from './OrderDetails/OrderDetails'
import { OrderDetailsScanHistory } from './OrderDetailsScanHistory/OrderDetailsScanHistory'
import { OrderKitDetails } from './OrderKitDetails/OrderKitDetails'
import { Orders } from './Orders/Orders'
import { OrdersInDeliveries } from './OrdersInDeliveries/OrdersInDeliveries'
import { OrdersInList } from './OrdersInList/OrdersInList'
import { OrdersInPallets } from './OrdersInPallets/OrdersInPallets'
import { OrdersInPalletsScanHistory } from './OrdersInPalletsScanHistory/OrdersInPalletsScanHistory'
import { OrdersInPrintScreen } from './PalletLabels/OrdersInPrintScreen'
import { OrdersPrintScreen } from './PalletLabels/OrdersPrintScreen'
import { PutAwayScreen } from './PutAway/PutAwayScreen'

/**
 * Each screen is given through a function, so its import is read when the function is called, not
 * while this table is built. `satisfies` checks the shape and keeps the exact route names in the
 * type, which an annotation as `RouteTable` could widen.
 */
export const ordersRoutes = {
  Orders: { screen: () => Orders },
  OrderDetails: { screen: () => OrderDetails },
  OrderDetailsScanHistory: { screen: () => OrderDetailsScanHistory },
  OrderKitDetails: { screen: () => OrderKitDetails },
  OrdersPrintScreen: { screen: () => OrdersPrintScreen },
  OrdersInNavigator: {
    stack: {
      OrdersInList: { screen: () => OrdersInList },
      OrdersInDeliveries: { screen: () => OrdersInDeliveries },
      OrdersInPallets: { screen: () => OrdersInPallets },
      OrdersInPalletsScanHistory: { screen: () => OrdersInPalletsScanHistory },
      OrdersInPrintScreen: { screen: () => OrdersInPrintScreen },
    },
  },
  PutAwayNavigator: { stack: { PutAwayScreen: { screen: () => PutAwayScreen } } },
} satisfies RouteTable
