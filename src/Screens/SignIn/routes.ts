import type { RouteTable } from '@/navigation/routes'
import { Login } from './Login/Login'
import { MultiFactor } from './MultiFactor/MultiFactor'

export const signInRoutes = {
  Login: { screen: () => Login },
  MultiFactor: { screen: () => MultiFactor },
} satisfies RouteTable
