/*
 * Makes the data-sync screen reachable as the single route of its own stack.
 */
import type { RouteTable } from '@/navigation/routes'
import { DataSyncScreen } from './DataSyncScreen'

const DataSyncNavigator = { stack: { DataSyncHome: { screen: () => DataSyncScreen } } }

export const dataSyncRoutes = { DataSync: DataSyncNavigator } satisfies RouteTable
