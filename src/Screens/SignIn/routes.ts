import type { RouteTable } from '@/navigation/routes'
import { Login } from './Login/Login'
import { MultiFactor } from './MultiFactor/MultiFactor'

export const signInRoutes = {
  Login: { screen: () => Login },
  // Nothing opens it: the first factor signs in.
  MultiFactor: { screen: () => MultiFactor },
} satisfies RouteTable
