import type { Route } from '../router'
import { configurationRoutes } from './configuration'
import { printingRoutes } from './printing'
import { stockCheckRoutes } from './stockChecks'
import { forgotPasswordRoutes, userRoutes } from './user'

/** Every service under its address segment; of several fitting routes the first one answers. */
export const services: Record<string, Route[]> = {
  user: userRoutes,
  inventory: [...configurationRoutes, ...printingRoutes],
  stockcheck: stockCheckRoutes,
  pos: [],
  catering: [],
  'orders-in': [],
  cloud: [],
  'forgot-password': forgotPasswordRoutes,
}
