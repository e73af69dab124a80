import type { RouteTable } from '@/navigation/routes'
import { FlowOrderDetailsScreen } from './FlowOrderDetails/FlowOrderDetailsScreen'
import { FlowOrdersScreen } from './FlowOrders/FlowOrdersScreen'
import { FlowScanScreen } from './FlowScan/FlowScanScreen'
import { FlowStockCheckScreen } from './FlowStockCheck/FlowStockCheckScreen'
import { FlowStockCheckJobDetailsScreen } from './FlowStockCheckJobDetails/FlowStockCheckJobDetailsScreen'
import { PODScreen } from './POD/PODScreen'

export const flowRoutes = {
  FlowOrdersScreen: { screen: () => FlowOrdersScreen, ownHeader: true },
  FlowOrderDetailsScreen: { screen: () => FlowOrderDetailsScreen, ownHeader: true },
  FlowScanScreen: { screen: () => FlowScanScreen, ownHeader: true },
  PODScreen: { screen: () => PODScreen, ownHeader: true },
  FlowStockCheckScreen: { screen: () => FlowStockCheckScreen, ownHeader: true },
  FlowStockCheckJobDetailsScreen: { screen: () => FlowStockCheckJobDetailsScreen, ownHeader: true },
} satisfies RouteTable
