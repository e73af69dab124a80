import type { RouteTable } from '@/navigation/routes'
import { Home } from './Home'

export const homeRoutes = {
  Home: { screen: () => Home, ownHeader: true },
} satisfies RouteTable
