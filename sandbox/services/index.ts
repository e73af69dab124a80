import type { Route } from '../router'
import { configurationRoutes } from './configuration'
import { cloudRoutes } from './custody'
import { cateringRoutes, posRoutes } from './events'
import { flowOrderRoutes } from './flowOrders'
import { flowStockCheckRoutes } from './flowStockChecks'
import { itemRoutes } from './items'
import { kitRoutes } from './kits'
import { labelRoutes } from './labels'
import { locationRoutes } from './locations'
import { operationRoutes } from './operations'
import { orderRoutes } from './orders'
import { ordersInRoutes } from './ordersIn'
import { pictureRoutes } from './pictures'
import { printingRoutes } from './printing'
import { productRoutes } from './products'
import { stockCheckRoutes } from './stockChecks'
import { tagAssociationRoutes } from './tagAssociation'
import { forgotPasswordRoutes, userRoutes } from './user'

/** Every service under its address segment; of several fitting routes the first one answers. */
export const services: Record<string, Route[]> = {
  user: userRoutes,
  inventory: [
    ...configurationRoutes,
    ...itemRoutes,
    ...productRoutes,
    ...locationRoutes,
    ...pictureRoutes,
    ...labelRoutes,
    ...printingRoutes,
    ...kitRoutes,
    ...tagAssociationRoutes,
    ...operationRoutes,
    ...flowOrderRoutes,
    ...flowStockCheckRoutes,
    ...orderRoutes,
  ],
  stockcheck: stockCheckRoutes,
  pos: posRoutes,
  catering: cateringRoutes,
  'orders-in': ordersInRoutes,
  cloud: cloudRoutes,
  'forgot-password': forgotPasswordRoutes,
}
