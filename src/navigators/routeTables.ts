/*
 * Joins the route tables of the feature folders into one for the home stack and one for the
 * drawer, then joins both with the sign-in routes. Names must differ between tables, because in a
 * spread the later entry replaces an earlier one of the same name. `satisfies` checks each table
 * yet keeps its exact names, which the typing of navigation rests on.
 */
import type { ParamsByRoute, RouteTable } from '@/navigation/routes'
import { batchRoutes } from '@/Screens/Batch/routes'
import { cateringRoutes } from '@/Screens/Catering/routes'
import { custodyRoutes } from '@/Screens/Custody/routes'
import { dataSyncRoutes } from '@/Screens/DataSync/routes'
import { flowRoutes } from '@/Screens/Flows/routes'
import { homeRoutes } from '@/Screens/Home/routes'
import { inventoryRoutes } from '@/Screens/InventoryItem/routes'
import { itemEntryRoutes } from '@/Screens/ItemEntry/routes'
import { kitsRoutes } from '@/Screens/Kits/routes'
import { locationRoutes } from '@/Screens/Location/routes'
import { ordersRoutes } from '@/Screens/Orders/routes'
import { posRoutes } from '@/Screens/Pos/routes'
import { scanRoutes } from '@/Screens/Scan/routes'
import { settingsRoutes } from '@/Screens/Settings/routes'
import { signInRoutes } from '@/Screens/SignIn/routes'
import { singleItemRoutes } from '@/Screens/SingleItem/routes'
import { stockCheckRoutes } from '@/Screens/StockCheck/routes'
import { tagAssociationRoutes } from '@/Screens/TagAssociation/routes'

/** The stack behind the drawer's first entry. It starts at Home. */
export const homeStackRoutes = {
  ...homeRoutes,
  ...scanRoutes,
  ...locationRoutes,
  ...itemEntryRoutes,
  ...batchRoutes,
  ...singleItemRoutes,
  ...inventoryRoutes,
  ...flowRoutes,
  ...ordersRoutes,
  ...stockCheckRoutes,
  ...posRoutes,
  ...cateringRoutes,
  ...custodyRoutes,
  ...kitsRoutes,
  ...tagAssociationRoutes,
} satisfies RouteTable

/** The drawer's other entries. */
export const drawerRoutes = { ...settingsRoutes, ...dataSyncRoutes } satisfies RouteTable

export const allRoutes = { ...signInRoutes, ...homeStackRoutes, ...drawerRoutes } satisfies RouteTable

/**
 * Merges the parameters of all the tables into the navigation module's own interface. That is how
 * a misspelt route or parameter in a `navigateTo` call fails the type check, and a route added to
 * a table is known there at once.
 */
declare module '@/navigation/routes' {
  interface RouteParams extends ParamsByRoute<typeof allRoutes> {}
}
