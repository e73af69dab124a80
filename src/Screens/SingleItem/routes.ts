/*
 * Ties the single-item route names to their screens; satisfies checks the table yet keeps its
 * exact keys.
 */
import type { RouteTable } from '@/navigation/routes'
import { Confirmation } from './Confirmation/Confirmation'
import { ProductInfo } from './ProductInfo/ProductInfo'

export const singleItemRoutes = {
  ProductInfo: { screen: () => ProductInfo, ownHeader: true },
  Confirmation: { screen: () => Confirmation },
} satisfies RouteTable
