/*
 * Registers the tag association screen, which draws its own header.
 */
import type { RouteTable } from '@/navigation/routes'
import { AssociateTag } from './AssociateTag'

export const tagAssociationRoutes = {
  AssociateTag: { screen: () => AssociateTag, ownHeader: true },
} satisfies RouteTable
