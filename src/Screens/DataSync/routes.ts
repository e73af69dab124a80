import type { RouteTable } from '@/navigation/routes'
import { DataSyncScreen } from './DataSyncScreen'

export const dataSyncRoutes = {
  DataSync: { stack: { DataSyncHome: { screen: () => DataSyncScreen } } },
} satisfies RouteTable
